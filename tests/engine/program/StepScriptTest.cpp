#include "engine/program/StepScript.h"

#include <gmock/gmock.h>

#include "engine/canvas/Button.h"
#include "engine/canvas/Image.h"
#include "engine/data/Files.h"
#include "engine/program/Program.h"
#include "engine/scene/SceneManager.h"
#include "engine/scene/Template.h"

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

TEST(StepScriptTest, TapsWhatCanBeTappedAndTellsLineAndReasonOfAFault) {
  if (!exists(GameFolder() / "build/content")) GTEST_SKIP() << "tools/content has not run";
  Program program({.window = {.width = 640, .height = 360, .offscreen = true}, .isScripted = true});
  Scenes().Add("Test",
               *Template::FromJson(R"({"Children": [{"Canvas": {}, "Children": [
                   {"Name": "Below", "Size": 90, "Image": {}, "Button": {}},
                   {"Name": "Play", "Size": 90, "Image": {}, "Button": {}}]}]})",
                                   "test"),
               SceneMode::Single);
  int taps = 0;
  Scenes().FindNode("Play")->Find<Button>()->clicked.Connect([&] { ++taps; });

  EXPECT_EQ(Play(program, "# twice\n\nuntil Play\ntap Play\nwait 0.1\ndrag 320 180 322 180"), "");
  EXPECT_EQ(taps, 2);

  const std::pair<const char*, const char*> faults[] = {
      {"wait 1\ntap Below", "Line 2 (tap): Below can't be tapped"},
      {"wait long", "Line 1 (wait): long is no number"},
      {"drag 1 2 3", "Line 1 (drag): needs 4 values, not 3"},
      {"fly 1", "Line 1 (fly): there is no such step"},
      {"quit\nwait 1", "Line 2 (wait): the program has ended before"},
  };
  for (const auto& [steps, fault] : faults) EXPECT_EQ(Play(program, steps), fault);
}

}  // namespace
}  // namespace engine
