/*
 * Measures mixing 32 looping stereo sounds into one buffer, at their recorded pitch and at a
 * changed one, beside a plain sum of the same samples as the lower bound.
 */
#include <benchmark/benchmark.h>

#include "engine/sound/SoundSource.h"

namespace engine {
namespace {

constexpr int kFrames = 1024;  // 23 ms of sound
constexpr int kSounds = 32;

std::shared_ptr<SoundClip> Noise() {
  std::vector<int16_t> samples(2 * Mixer::kRate);
  // Repeatable samples between 0 and 1999 without random numbers: the first three are 0, 1919 and
  // 1838.
  for (size_t i = 0; i < samples.size(); ++i) samples[i] = int16_t(i * 7919 % 2000);
  return Make<SoundClip>(std::move(samples), 2, Mixer::kRate);
}

void Mixing(benchmark::State& state, float pitch) {
  Mixer mixer;
  const auto clip = Noise();
  std::vector<std::unique_ptr<SoundSource>> sources;
  for (int i = 0; i < kSounds; ++i) {
    auto& source = *sources.emplace_back(std::make_unique<SoundSource>(mixer));
    source.SetClip(clip);
    // The clip lasts one second, so without looping the sources would fall silent during the
    // measurement.
    source.SetLooping(true);
    source.SetPitch(pitch);
    source.Play();
  }
  std::vector<float> stereo(2 * kFrames);
  for (auto _ : state) {
    mixer.Render(stereo.data(), kFrames);
    benchmark::DoNotOptimize(stereo.data());
  }
}
BENCHMARK_CAPTURE(Mixing, AsRecorded, 1.0f);
BENCHMARK_CAPTURE(Mixing, Pitched, 1.1f);

void PlainSum(benchmark::State& state) {
  const auto clip = Noise();
  std::vector<float> stereo(2 * kFrames);
  for (auto _ : state) {
    std::fill(stereo.begin(), stereo.end(), 0.0f);
    for (int i = 0; i < kSounds; ++i) {
      // Two values per frame, left and right. The fixed factor stands in for a volume.
      for (int k = 0; k < 2 * kFrames; ++k) stereo[k] += clip->Samples()[k] * 0.5f;
    }
    benchmark::DoNotOptimize(stereo.data());
  }
}
BENCHMARK(PlainSum);

}  // namespace
}  // namespace engine
