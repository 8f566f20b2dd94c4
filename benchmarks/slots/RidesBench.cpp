// Feature games: deciding a whole ride, which the tap that begins it waits for.

#include <benchmark/benchmark.h>

#include "slots/features/DrawRides.h"

namespace velmora {
namespace {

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

}  // namespace
}  // namespace velmora
