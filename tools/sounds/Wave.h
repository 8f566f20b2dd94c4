#pragma once

#include <filesystem>
#include <vector>

namespace velmora {

constexpr int kRate = 44100;

// Samples between -1 and 1; those of several channels alternate.
struct Wave {
  int channels = 1;
  std::vector<float> samples;

  size_t Length() const { return samples.size() / channels; }
};

// Scales the wave so that its loudest twentieth of a second has `level` decibels, or less where a
// peak would clip. A silent wave is an error.
void SetLevel(Wave& wave, double level);

// Throws if the end does not lead on to the start, which would click at each turn.
void CheckLoop(const Wave& wave);

void WriteWave(const Wave& wave, const std::filesystem::path& file);

}  // namespace velmora
