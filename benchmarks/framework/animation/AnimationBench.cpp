#include <benchmark/benchmark.h>

#include "engine/task/Waits.h"
#include "engine/time/FrameLoop.h"
#include "framework/animation/DelayAnimationCommand.h"
#include "framework/animation/ParallelAnimationCommand.h"
#include "framework/animation/SequenceAnimationCommand.h"

namespace velmora {
namespace {

using engine::Make;

constexpr int kCount = 1000;

// The cost of a frame while so many commands run; beside it that of the waits alone.
void FrameOfRunningCommands(benchmark::State& state) {
  AnimationCommands delays;
  for (int i = 0; i < kCount; ++i) delays.push_back(Make<DelayAnimationCommand>(1e9));
  const auto parallel = Make<ParallelAnimationCommand>(std::move(delays));
  const engine::Task<> play = parallel->PlayAsync();
  for (auto _ : state) engine::Frames().Step(1.0 / 60);
  parallel->ForceComplete();
  engine::Frames().Step(0);
}
BENCHMARK(FrameOfRunningCommands);

void FrameOfPlainWaits(benchmark::State& state) {
  engine::CancellationSource end;
  std::vector<engine::Task<>> waits;
  for (int i = 0; i < kCount; ++i) waits.push_back(engine::Delay(1e9, end.Token()));
  for (auto _ : state) engine::Frames().Step(1.0 / 60);
  end.Cancel();
  engine::Frames().Step(0);
}
BENCHMARK(FrameOfPlainWaits);

// Makes and plays a tree of steps that end at once.
void TreeOfFinishedSteps(benchmark::State& state) {
  for (auto _ : state) {
    AnimationCommands steps;
    for (int i = 0; i < kCount; ++i) steps.push_back(Make<DelayAnimationCommand>(1));
    const auto sequence = Make<SequenceAnimationCommand>(std::move(steps));
    sequence->ForceComplete();
    benchmark::DoNotOptimize(sequence->PlayAsync().IsFinished());
  }
}
BENCHMARK(TreeOfFinishedSteps);

}  // namespace
}  // namespace velmora
