#include <fmt/format.h>

#include <cstdio>
#include <optional>

#include "app/Options.h"
#include "engine/data/Files.h"
#include "engine/program/Program.h"
#include "engine/program/StepScript.h"
#include "engine/scene/SceneManager.h"
#include "engine/scene/Template.h"
#include "engine/time/DeviceClock.h"
#include "platform/LocalWeb.h"

// What the places of the slots are painted for.
constexpr float kNarrowest = 4.0f / 3;
constexpr float kWidest = 2.4f;

int main(int argc, char** argv) {
  using velmora::Options;
  try {
    const Options options = Options::Parse({argv + 1, argv + argc});
    if (options.wantsHelp) {
      fmt::print("{}", Options::kHelp);
      return 0;
    }
    if (!options.dataFolder.empty()) engine::SetDataFolder(options.dataFolder);
    velmora::SetLocalWebSilent(options.isOffline);
    const bool isScripted = !options.stepsFile.empty();
    if (isScripted) engine::LetFramesMoveDeviceClock(engine::DateTime::DeviceUtcNow());
    const std::string steps = isScripted ? engine::ReadText(options.stepsFile) : "";
    engine::Program program({.window = {.width = options.width,
                                        .height = options.height,
                                        .fullScreen = options.fullScreen,
                                        .offscreen = isScripted,
                                        .narrowest = kNarrowest,
                                        .widest = kWidest},
                             .isScripted = isScripted,
                             .soundFile = options.soundFile});
    engine::Scenes().Load(options.scene);
    const auto statistics =
        options.showsStatistics ? engine::Template::FindByName("debug/performance") : nullptr;
    if (statistics) engine::Instantiate(*statistics, engine::Scenes().GetKept().GetRoot());
    if (isScripted) {
      engine::StepScript(program, steps).Run();
    } else {
      program.Run();
    }
    return 0;
  } catch (const std::exception& error) {
    fmt::print(stderr, "{}\n", error.what());
    return 1;
  }
}
