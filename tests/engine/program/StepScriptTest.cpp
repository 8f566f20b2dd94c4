#include "engine/program/StepScript.h"

#include <gmock/gmock.h>
#include <sndfile.h>

#include "engine/canvas/Button.h"
#include "engine/canvas/Image.h"
#include "engine/data/Files.h"
#include "engine/input/Input.h"
#include "engine/program/Program.h"
#include "engine/scene/SceneManager.h"
#include "engine/scene/Template.h"
#include "engine/sound/SoundSource.h"
#include "engine/time/FrameLoop.h"
#include "TestFolder.h"

namespace engine {
namespace {

// What went wrong, or nothing.
std::string Play(Program& program, std::string_view steps) {
  try {
    StepScript(program, steps).Run();
  } catch (const std::exception& error) {
    return error.what();
  }
  return "";
}

class StepScriptTest : public testing::Test {
 protected:
  void SetUp() override {
    if (!exists(GameFolder() / "build/content")) GTEST_SKIP() << "tools/content has not run";
  }
  void Show(const char* children) {
    Scenes().Add(
        "Test",
        *Template::FromJson(
            fmt::format(R"({{"Children": [{{"Canvas": {{}}, "Children": [{}]}}]}})", children),
            "test"),
        SceneMode::Single);
  }

  TestFolder m_Folder;
  Program::Options m_Options = {.window = {.width = 640, .height = 360, .offscreen = true},
                                .isScripted = true,
                                .soundFile = m_Folder / "run.wav"};
};

TEST_F(StepScriptTest, TapsWhatCanBeTappedAndTellsLineAndReasonOfAFault) {
  Program program(m_Options);
  Show(R"({"Name": "Below", "Size": 90, "Image": {}, "Button": {}},
          {"Name": "Play", "Size": 90, "Image": {}, "Button": {}})");
  int taps = 0;
  Scenes().FindNode("Play")->Find<Button>()->clicked.Connect([&] { ++taps; });

  EXPECT_EQ(Play(program, "# twice\n\nuntil Play\ntap Play\nwait 0.1\ndrag 320 180 322 180"), "");
  EXPECT_EQ(taps, 2);

  int held = 0, together = 0;
  Connection frames = Frames().On(FramePhase::Components).Connect([&] {
    held += GameInput().GetPointer().isDown;
    together += GameInput().IsDown("Left Ctrl") && GameInput().WentDown("X");
  });
  EXPECT_EQ(Play(program, "hold Play 0.5\nkey Left Ctrl+X"), "");
  frames.Disconnect();
  EXPECT_EQ(held, 30);
  EXPECT_EQ(together, 1);

  const std::pair<const char*, const char*> faults[] = {
      {"wait 1\ntap Below", "Line 2 (tap): Below can't be tapped"},
      {"wait long", "Line 1 (wait): long is no number"},
      {"drag 1 2 3", "Line 1 (drag): needs 4 values, not 3"},
      {"fly 1", "Line 1 (fly): there is no such step"},
      {"quit\nwait 1", "Line 2 (wait): the program has ended before"},
  };
  for (const auto& [steps, fault] : faults) EXPECT_EQ(Play(program, steps), fault);
}

TEST_F(StepScriptTest, FilmsAndRecordsByOneClock) {
  {
    Program program(m_Options);
    Show(R"({"Name": "Lamp", "Size": [32, 36], "Image": {}})");
    Image& lamp = *Scenes().FindNode("Lamp")->Find<Image>();
    lamp.SetColor({0, 0, 0, 1});
    SoundSource source;
    source.SetClip(Make<SoundClip>(std::vector<int16_t>(100, 9999), 1, Mixer::kRate));
    int frame = 0;
    Connection frames = Frames().On(FramePhase::Components).Connect([&] {
      if (++frame != 12) return;
      lamp.SetColor({});
      source.Play();
    });
    EXPECT_EQ(
        Play(program, fmt::format("film 1 {} Lamp\nwait 0.1", (m_Folder / "film.png").string())),
        "");
    frames.Disconnect();
    EXPECT_EQ(frame, 60);
  }
  // Eight pictures in a row, of which the fifth is the first with light.
  const Bitmap film = Bitmap::Decode(ReadFile(m_Folder / "film.png"));
  ASSERT_EQ(film.width, 1920);
  EXPECT_EQ(film.At(3 * 244 + 120, 150)[0], 0);
  EXPECT_EQ(film.At(4 * 244 + 120, 150)[0], 255);

  SF_INFO info = {};
  const std::unique_ptr<SNDFILE, decltype(&sf_close)> file(
      sf_open(m_Options.soundFile.c_str(), SFM_READ, &info), &sf_close);
  std::vector<short> sound(size_t(info.frames) * 2);
  sf_readf_short(file.get(), sound.data(), info.frames);
  const auto begin = std::ranges::find_if(sound, [](short sample) { return sample != 0; });
  EXPECT_EQ((begin - sound.begin()) / 2, 12 * Mixer::kRate / 60);
}

}  // namespace
}  // namespace engine
