#include "sounds/Wave.h"

#include <algorithm>
#include <cmath>
#include <stdexcept>

#include <sndfile.h>

namespace velmora {

void SetLevel(Wave& wave, double level) {
  const size_t window = size_t(kRate) / 20 * wave.channels;
  double loudest = 0, peak = 0;
  for (size_t from = 0; from < wave.samples.size(); from += window) {
    const size_t to = std::min(from + window, wave.samples.size());
    double sum = 0;
    for (size_t i = from; i < to; ++i) {
      sum += double(wave.samples[i]) * wave.samples[i];
      peak = std::max(peak, std::abs(double(wave.samples[i])));
    }
    loudest = std::max(loudest, std::sqrt(sum / window));
  }
  if (!(loudest > 1e-4)) throw std::runtime_error("it is silent");
  const double gain = std::min(std::pow(10, level / 20) / loudest, 0.89 / peak);
  for (float& sample : wave.samples) sample = float(sample * gain);
}

void CheckLoop(const Wave& wave) {
  double largestStep = 0;
  const size_t channels = wave.channels;
  for (size_t i = channels; i < wave.samples.size(); ++i) {
    largestStep =
        std::max(largestStep, std::abs(double(wave.samples[i]) - wave.samples[i - channels]));
  }
  for (size_t channel = 0; channel < channels; ++channel) {
    const double last = wave.samples[wave.samples.size() - channels + channel];
    if (std::abs(wave.samples[channel] - last) > largestStep / 2) {
      throw std::runtime_error("its end does not lead on to its start");
    }
  }
}

void WriteWave(const Wave& wave, const std::filesystem::path& file) {
  SF_INFO info = {};
  info.samplerate = kRate;
  info.channels = wave.channels;
  info.format = SF_FORMAT_WAV | SF_FORMAT_PCM_16;
  SNDFILE* out = sf_open(file.c_str(), SFM_WRITE, &info);
  if (!out) throw std::runtime_error("can't write " + file.string() + ": " + sf_strerror(nullptr));
  const sf_count_t count = sf_count_t(wave.samples.size());
  const bool written = sf_write_float(out, wave.samples.data(), count) == count;
  if (sf_close(out) != 0 || !written) throw std::runtime_error("can't write " + file.string());
}

}  // namespace velmora
