// A whole spin of a running slot without presentation (states, bet, outcome, experience, win)
// beside the outcome alone.

#include <benchmark/benchmark.h>

#include "Effort.h"
#include "slots/runtime/HeadlessSlot.h"
#include "slots/runtime/states/IdleSlotState.h"

namespace velmora {
namespace {

struct Visit {
  Visit() : slot(game, "GoldenOrchard") {
    game.Get<CurrencyInventoryService>().Add({game.CoinID(), 1'000'000'000'000'000});
    while (!slot.IsIn<IdleSlotState>()) slot.Step();
  }

  HeadlessGame game;
  HeadlessSlot slot;
};

template <typename Spin>
void Measure(benchmark::State& state, Spin spin) {
  const std::int64_t before = AllocationCount();
  for (auto _ : state) spin();
  state.counters["allocations per spin"] =
      static_cast<double>(AllocationCount() - before) / static_cast<double>(state.iterations());
  state.SetItemsProcessed(state.iterations());
}

void RunningSlotSpin(benchmark::State& state) {
  Visit visit;
  Measure(state, [&] {
    visit.slot.Send(SlotChannelChannelId::Input::SPIN);
    visit.slot.StepUntilIn<IdleSlotState>();
  });
}
BENCHMARK(RunningSlotSpin);

void RunningSlotSpinBareOutcome(benchmark::State& state) {
  Visit visit;
  Measure(state, [&] { benchmark::DoNotOptimize(visit.slot.slot->GetSpinResult()); });
}
BENCHMARK(RunningSlotSpinBareOutcome);

// A frame of a slot that waits for the player.
void IdleSlotFrame(benchmark::State& state) {
  Visit visit;
  Measure(state, [&] { visit.slot.slot->OnUpdate(1.0f / 60); });
}
BENCHMARK(IdleSlotFrame);

}  // namespace
}  // namespace velmora
