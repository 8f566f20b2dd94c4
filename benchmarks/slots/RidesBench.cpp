// Feature games: deciding a whole ride, which the tap that begins it waits for, and the worst frame
// from that tap to the next one that the player can make.

#include <benchmark/benchmark.h>

#include "app/RunningGame.h"
#include "Effort.h"
#include "engine/data/Files.h"
#include "hub/MainScene.h"
#include "slots/features/DrawRides.h"
#include "slots/features/wheel/WheelFeatureGameScreen.h"
#include "TestFolder.h"

namespace velmora {
namespace {

// The game and the slot are made once and serve all passes, so only the drawing of one ride is
// timed.
void DrawRide(benchmark::State& state, const char* name) {
  HeadlessGame game;
  HeadlessSlot slot(game, name);
  for (auto _ : state) DrawRides(slot, 1, RideStart::Any);
}
BENCHMARK_CAPTURE(DrawRide, FreeSpins, "GoldenOrchard")->Unit(benchmark::kMicrosecond);
BENCHMARK_CAPTURE(DrawRide, Wheel, "CrownJewels")->Unit(benchmark::kMicrosecond);
BENCHMARK_CAPTURE(DrawRide, SymbolFlip, "LuckyTiger")->Unit(benchmark::kMicrosecond);
BENCHMARK_CAPTURE(DrawRide, Ladder, "DragonRiver")->Unit(benchmark::kMicrosecond);
BENCHMARK_CAPTURE(DrawRide, Cascade, "FireMountain")->Unit(benchmark::kMicrosecond);

void WorstFrameOfRide(benchmark::State& state, const char* name) {
  TestFolder folder;
  // Set before the game is made, so that it starts with the test folder. `folder` is declared
  // first and so outlives the game.
  engine::SetDataFolder(folder.Path());
  RunningGame game(1920, 1080);
  game.SetLevel(49);
  game.EnterSlot(name);
  game.program.TakePicture();  // as whoever plays has seen some by now
  FeatureSlotModule& module = *game.Get<FeatureSlotModule>();
  for (auto _ : state) {
    module.StartFeatureGame();
    game.Get<MessageBroker>()->Publish(SlotChannelChannelId::Input::SPIN);
    double worst = 0;
    do {
      // Pool work is finished before the clock starts, so that the length of a step doesn't hinge
      // on how far other threads have come.
      engine::FinishPoolWork();
      const double start = ThreadSeconds();
      game.program.Step(1.0 / 60);
      worst = std::max(worst, ThreadSeconds() - start);
      // Spin stands in for the player. The screen is looked up after each step, since it needn't
      // be there throughout, and rides without a wheel find null.
      if (auto* wheel = engine::Scenes().FindComponent<WheelFeatureGameScreen>()) wheel->Spin();
    } while (!module.CanStartFeatureGame());
    state.SetIterationTime(worst);
  }
}
// The passes are fixed at two because each reports just one frame's time but plays a whole ride.
// Left to itself, the library would add rides until those single frames filled its minimum time.
BENCHMARK_CAPTURE(WorstFrameOfRide, FreeSpins, "GoldenOrchard")
    ->UseManualTime()
    ->Iterations(2)
    ->Unit(benchmark::kMillisecond);
BENCHMARK_CAPTURE(WorstFrameOfRide, Wheel, "CrownJewels")
    ->UseManualTime()
    ->Iterations(2)
    ->Unit(benchmark::kMillisecond);
BENCHMARK_CAPTURE(WorstFrameOfRide, SymbolFlip, "LuckyTiger")
    ->UseManualTime()
    ->Iterations(2)
    ->Unit(benchmark::kMillisecond);
BENCHMARK_CAPTURE(WorstFrameOfRide, Ladder, "DragonRiver")
    ->UseManualTime()
    ->Iterations(2)
    ->Unit(benchmark::kMillisecond);
BENCHMARK_CAPTURE(WorstFrameOfRide, Cascade, "FireMountain")
    ->UseManualTime()
    ->Iterations(2)
    ->Unit(benchmark::kMillisecond);
BENCHMARK_CAPTURE(WorstFrameOfRide, Flooding, "CloverField")
    ->UseManualTime()
    ->Iterations(2)
    ->Unit(benchmark::kMillisecond);

}  // namespace
}  // namespace velmora
