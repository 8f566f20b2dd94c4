/*
 * Compares 1000 running tweens, moved on by the frame loop, with the same number of plain
 * interpolations in a loop, and also measures starting and stopping a single tween.
 */
#include <benchmark/benchmark.h>

#include "engine/motion/ValueTween.h"
#include "engine/time/FrameLoop.h"

namespace engine {
namespace {

constexpr int kCount = 1000;

class Owner final : public Object {};

void RunningTweens(benchmark::State& state) {
  const auto owner = Make<Owner>();
  std::vector<float> values(kCount);
  for (float& value : values) {
    // So long a duration that no tween ends during the measurement; each step has all of them to
    // update.
    TweenValue(*owner, 0, 1, {.duration = 1e9f}, [&value](float now) { value = now; });
  }
  for (auto _ : state) {
    Frames().Step(1.0 / 60);
    benchmark::DoNotOptimize(values.data());
  }
}
BENCHMARK(RunningTweens);

void PlainLerps(benchmark::State& state) {
  struct Plain {
    float from = 0, to = 1, time = 0, duration = 1e9f;
    std::function<void(float)> apply;
  };
  std::vector<float> values(kCount);
  std::vector<Plain> plain(kCount);
  for (int i = 0; i < kCount; ++i) {
    plain[i].apply = [&value = values[i]](float now) { value = now; };
  }
  for (auto _ : state) {
    for (Plain& tween : plain) {
      tween.time += 1.0f / 60;
      // Eases out: t is the share of time left. Halfway t is 0.5, so the value has already reached
      // 1 - 0.25 = 0.75 of the way.
      const float t = 1 - tween.time / tween.duration;
      tween.apply(Lerp(tween.from, tween.to, 1 - t * t));
    }
    benchmark::DoNotOptimize(values.data());
  }
}
BENCHMARK(PlainLerps);

void MakingATween(benchmark::State& state) {
  const auto owner = Make<Owner>();
  float value = 0;
  for (auto _ : state) {
    TweenValue(*owner, 0, 1, {0.3f}, [&value](float now) { value = now; }).Stop();
    if (state.iterations() % kCount == 0) Frames().Step(0);
  }
}
BENCHMARK(MakingATween);

}  // namespace
}  // namespace engine
