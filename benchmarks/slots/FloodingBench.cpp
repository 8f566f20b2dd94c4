// A ride of Clover Field with 5000 grids to choose from. It is made on another thread, which has
// the seconds in which the player reads what the ride promises.

#include <benchmark/benchmark.h>

#include "slots/flooding/SymbolFloodingFeatureGameModule.h"
#include "slots/runtime/HeadlessSlot.h"

namespace velmora {
namespace {

void FloodingRide(benchmark::State& state) {
  HeadlessGame game;
  HeadlessSlot slot(game, "CloverField");
  const auto& settings = slot.services->Get<SymbolFloodingFeatureGameModule>()->Ride().Settings;
  FloodingRidePlan plan{
      .win = {5000}, .spinsPerRun = settings.FeatureSpins, .runs = int(state.range(0))};
  for (int i = 0; i < plan.runs; ++i) {
    plan.symbols.push_back(settings.FeatureSymbolSelector.GetItems()[i]->SymbolIndex);
  }
  for (auto _ : state) {
    ++plan.seed;
    benchmark::DoNotOptimize(FloodingRideBuilder(settings, *slot.settings, plan).Build());
  }
}
BENCHMARK(FloodingRide)->ArgName("runs")->Arg(1)->Arg(3)->Unit(benchmark::kMillisecond);

}  // namespace
}  // namespace velmora
