// One cascade of Fire Mountain beside one spin of stored grids (see SlotOutcomeBench.cpp).

#include <benchmark/benchmark.h>

#include "slots/runtime/HeadlessSlot.h"

namespace velmora {
namespace {

void Cascade(benchmark::State& state) {
  BrainService::Reset(1);
  HeadlessGame game;
  HeadlessSlot slot(game, "FireMountain");
  const SlotSeats& seats = slot.slot->Seats();
  const auto& wins = seats.winListProvider->GetWinList();
  for (std::size_t i = 0; auto _ : state) {
    benchmark::DoNotOptimize(seats.winProcessor->ProcessWinnings(
        seats.prototypeProvider->GetPrototype(wins[i++ % wins.size()])));
  }
}
BENCHMARK(Cascade)->Unit(benchmark::kMicrosecond);

}  // namespace
}  // namespace velmora
