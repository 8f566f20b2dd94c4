#include "engine/sound/SoundClip.h"

#include <gtest/gtest.h>
#include <sndfile.h>

#include "engine/log/Log.h"
#include "engine/time/FrameLoop.h"

namespace engine {
namespace {

TEST(SoundClipTest, AFileIsDecodedOnceAndAMissingOneIsReportedOnce) {
  const std::filesystem::path file =
      std::filesystem::path(testing::TempDir()) / "SoundClipTest.wav";
  SF_INFO info = {.samplerate = 22050, .channels = 2, .format = SF_FORMAT_WAV | SF_FORMAT_FLOAT};
  SNDFILE* out = sf_open(file.c_str(), SFM_WRITE, &info);
  const float samples[] = {0, 0.5f, 1.5f, -1.5f};  // too loud: must not wrap around
  sf_write_float(out, samples, 4);
  sf_close(out);

  auto clip = SoundClip::Load(file);
  ASSERT_TRUE(clip);
  EXPECT_EQ(SoundClip::Load(file), clip);
  EXPECT_EQ(clip->SampleCount(), 2);
  EXPECT_EQ(clip->Rate(), 22050);
  EXPECT_EQ(std::vector<int16_t>(clip->Samples(), clip->Samples() + 4),
            (std::vector<int16_t>{0, 16384, 32767, -32767}));
  clip.reset();
  {
    const auto loading = SoundClip::LoadAsync(file);
    while (!loading.IsFinished()) Frames().Step(0);
    EXPECT_EQ(loading.Result()->SampleCount(), 2);
  }
  EXPECT_EQ(LivingObjects().count("SoundClip"), 0u);
  std::filesystem::remove(file);

  int warnings = 0;
  const LogListener before = SetLogListener([&](LogLevel, std::string_view) { ++warnings; });
  EXPECT_FALSE(SoundClip::Load("no/such.wav"));
  EXPECT_FALSE(SoundClip::Load("no/such.wav"));
  SetLogListener(before);
  EXPECT_EQ(warnings, 1);
}

}  // namespace
}  // namespace engine
