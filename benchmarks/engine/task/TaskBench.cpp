/*
 * Times a finished coroutine task against plain yardsticks: awaiting one that has already ended,
 * and making one and taking its result, beside a call kept out of line and one shared allocation.
 */
#include <benchmark/benchmark.h>

#include "engine/task/Task.h"

namespace engine {
namespace {

[[gnu::noinline]] int Price(int coins) { return coins + 1; }
Task<int> PriceTask(int coins) { co_return coins + 1; }

void CallAFunction(benchmark::State& state) {
  int price = 0;
  for (auto _ : state) benchmark::DoNotOptimize(price = Price(price));
}
BENCHMARK(CallAFunction);

Task<> AwaitIn(benchmark::State* state) {
  // Made once and awaited again in every pass, so the loop times the await without the making.
  const Task<int> finished = PriceTask(1);
  for (auto _ : *state) benchmark::DoNotOptimize(co_await finished);
}
void AwaitAFinishedTask(benchmark::State& state) { Forget(AwaitIn(&state)); }
BENCHMARK(AwaitAFinishedTask);

void MakeASharedInt(benchmark::State& state) {
  for (auto _ : state) benchmark::DoNotOptimize(std::make_shared<int>(1));
}
BENCHMARK(MakeASharedInt);

void RunATaskThatEndsAtOnce(benchmark::State& state) {
  for (auto _ : state) benchmark::DoNotOptimize(PriceTask(1).Result());
}
BENCHMARK(RunATaskThatEndsAtOnce);

}  // namespace
}  // namespace engine
