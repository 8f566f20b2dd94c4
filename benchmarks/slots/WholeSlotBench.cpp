// The real slot with its screen, sounds and animations: what it takes to open it, and what its
// frames cost the main thread without drawing.

#include <benchmark/benchmark.h>

#include "app/RunningGame.h"
#include "Effort.h"
#include "engine/canvas/CanvasView.h"
#include "engine/data/Files.h"
#include "engine/time/FrameLoop.h"
#include "slots/collecting/city/DuskarrowCityScreen.h"
#include "slots/collecting/MultiRiskCollectingGameModule.h"
#include "slots/runtime/SlotChannels.h"
#include "slots/screens/SimpleSlotScreenHolder.h"
#include "TestFolder.h"

namespace velmora {
namespace {

using Input = SlotChannelChannelId::Input;

constexpr int kFrames = 20 * 60;  // a whole spin with the largest win
constexpr int kRunning = 30;      // frames in which all reels run

struct Slot {
  Slot() {
    engine::SetDataFolder(folder.Path());
    game.emplace(1920, 1080);
  }
  void Enter(WinMultiplier wins) {
    game->EnterSlot("GoldenOrchard");
    game->program.TakePicture();  // as whoever plays has seen some by now
    game->SetWins(wins);
  }
  void Tell(const MessageChannel<>& input) { game->Get<MessageBroker>()->Publish(input); }

  TestFolder folder;
  std::optional<RunningGame> game;
};

// From the tap in the lobby to the spin button: the processor time of all threads.
void OpenGoldenOrchard(benchmark::State& state) {
  for (auto _ : state) {
    Slot slot;
    const double start = ProgramSeconds();
    slot.game->Do("tap GoldenOrchard\nuntil Spin");
    state.SetIterationTime(ProgramSeconds() - start);
  }
}
BENCHMARK(OpenGoldenOrchard)->UseManualTime()->Iterations(3)->Unit(benchmark::kMillisecond);

// The worst frame from the tap on, with a win of so many percent of the bet. First uses count.
void WorstFrameOfAWholeSpin(benchmark::State& state) {
  Slot slot;
  slot.Enter(WinMultiplier(int(state.range(0))));
  for (auto _ : state) {
    double worst = 0;
    for (int frame = 0; frame < kFrames; ++frame) {
      engine::FinishPoolWork();
      const double start = ThreadSeconds();
      if (frame == 0) slot.Tell(Input::SPIN);
      // To idle, from the lines that would go round for ever.
      if (frame == kFrames - 60) slot.game->Get<MessageBroker>()->Publish(Input::AUTO_SPIN, false);
      slot.game->program.Step(1.0 / 60);
      worst = std::max(worst, ThreadSeconds() - start);
    }
    state.SetIterationTime(worst);
  }
}
BENCHMARK(WorstFrameOfAWholeSpin)
    ->Arg(0)
    ->Arg(200)
    ->Arg(2000)
    ->Arg(10000)
    ->UseManualTime()
    ->Iterations(3)
    ->Unit(benchmark::kMillisecond);

// The worst frame from the tap that leads into the city of a full glass to the second choice there.
void WorstFrameOfTheCity(benchmark::State& state) {
  Slot slot;
  slot.game->SetLevel(49);
  slot.game->EnterSlot("CityAtNight");
  slot.game->program.TakePicture();
  auto& glass = slot.game->Get<MultiRiskCollectingGameModule>()->Game();
  const std::vector<SymbolValue> coins(glass.Settings.TotalCollectingCount,
                                       {CurrencyValue::Coins(1000), SymbolCoordinates::None});
  const auto screen = [&] { return slot.game->Get<SimpleSlotScreenHolder>()->GetTopOnStack(); };
  for (auto _ : state) {
    glass.AddCollectedSymbolValues(coins);
    slot.game->Do("until Go\nwait 1");
    double worst = 0;
    for (int frame = 0; frame < 9 * 60; ++frame) {
      engine::FinishPoolWork();
      const double start = ThreadSeconds();
      if (frame == 0) screen()->CloseScreen();
      if (frame == 4 * 60) dynamic_cast<DuskarrowCityScreen&>(*screen()).OnRiskButtonClicked();
      slot.game->program.Step(1.0 / 60);
      const double seconds = ThreadSeconds() - start;
      if (seconds > worst) state.counters["at frame"] = frame;
      worst = std::max(worst, seconds);
    }
    state.SetIterationTime(worst);
    slot.game->Do("until Collect\ntap Collect\nwait 8");
  }
}
BENCHMARK(WorstFrameOfTheCity)->UseManualTime()->Iterations(1)->Unit(benchmark::kMillisecond);

// While all reels run, with what the slot's picture is made of.
void FrameOfARunningSlot(benchmark::State& state) {
  Slot slot;
  slot.Enter(WinMultiplier::ZERO);
  std::int64_t allocations = 0;
  for (auto _ : state) {
    slot.Tell(Input::SPIN);
    slot.game->Do("wait 0.6");
    const std::int64_t before = AllocationCount();
    const double start = ThreadSeconds();
    for (int frame = 0; frame < kRunning; ++frame) engine::Frames().Step(1.0 / 60);
    state.SetIterationTime((ThreadSeconds() - start) / kRunning);
    allocations += AllocationCount() - before;
    engine::DrawList list;
    list.Begin({1920, 1080});
    engine::Canvases().Draw(list);
    state.counters["draw calls"] = double(list.Batches().size());
    slot.game->Do("wait 3");
  }
  state.counters["allocations"] = double(allocations) / (kRunning * double(state.iterations()));
}
BENCHMARK(FrameOfARunningSlot)->UseManualTime()->Iterations(20)->Unit(benchmark::kMicrosecond);

}  // namespace
}  // namespace velmora
