// One cascade of Fire Mountain beside one spin of stored grids (see SlotOutcomeBench.cpp), and all
// free spins of a ride, which are decided within the tap that starts them.

#include <benchmark/benchmark.h>

#include "slots/features/DrawRides.h"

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

void CascadeRide(benchmark::State& state) {
  BrainService::Reset(1);
  HeadlessGame game;
  HeadlessSlot slot(game, "FireMountain");
  for (auto _ : state) DrawRides(slot, 1, RideStart::Any);
}
BENCHMARK(CascadeRide)->Unit(benchmark::kMicrosecond);

}  // namespace
}  // namespace velmora
