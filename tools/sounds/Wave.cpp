/*
 * Measures, adjusts and stores finished waves. FindGain works out the factor that brings a wave to
 * a wanted loudness, and Amplify applies it. EndSoftly fades the end of a sound, while FindCut and
 * CutLoop move the seam of a loop to a quiet place. WriteOgg encodes the result. Samples of the
 * channels alternate throughout, so positions counted for one channel are multiplied by the number
 * of channels.
 */
#include "sounds/Wave.h"

#include <algorithm>
#include <cmath>
#include <stdexcept>

#include <sndfile.h>

namespace velmora {

namespace {

constexpr size_t kHundredth = kRate / 100;

// How the ear weighs a wave: treble more, deep bass hardly. The two filters of ITU-R BS.1770, for
// this rate.
class Ear final {
 public:
  double Hear(double sample) { return m_Bass.Pass(m_Head.Pass(sample)); }

 private:
  // Carries two values from sample to sample, so samples must pass in order and each channel needs
  // its own Ear.
  struct Filter {
    double b0, b1, b2, a1, a2;
    double first = 0, second = 0;

    double Pass(double in) {
      const double out = b0 * in + first;
      first = b1 * in - a1 * out + second;
      second = b2 * in - a2 * out;
      return out;
    }
  };
  // The factors below hold for this rate only; another rate needs others.
  static_assert(kRate == 44100);
  Filter m_Head = {1.53084123005, -2.650979995155, 1.169079079922, -1.663655113256, 0.712595428073};
  Filter m_Bass = {1, -2, 1, -1.98916967363, 0.989199035787};
};

}  // namespace

double FindGain(const Wave& wave, double level) {
  constexpr size_t kStep = kRate / 20;
  // The four extra steps hold the unfinished last one and give even the shortest sound a full
  // window. Such a sound is measured as if silence followed it.
  std::vector<double> steps(wave.Length() / kStep + 4);  // the energy of each twentieth
  double peak = 0;
  for (int channel = 0; channel < wave.channels; ++channel) {
    Ear ear;
    for (size_t i = 0; i < wave.Length(); ++i) {
      const double sample = wave.samples[i * wave.channels + channel];
      steps[i / kStep] += std::pow(ear.Hear(sample), 2) / wave.channels;
      peak = std::max(peak, std::abs(sample));
    }
  }
  double loudest = 0;
  // Takes the loudest fifth of a second, moving on by a twentieth, so pauses and a long fading end
  // do not count.
  for (size_t i = 0; i + 4 <= steps.size(); ++i) {
    const double sum = steps[i] + steps[i + 1] + steps[i + 2] + steps[i + 3];
    loudest = std::max(loudest, std::sqrt(sum / (4 * kStep)));
  }
  // Also keeps the divisions below from meeting a zero.
  if (!(loudest > 1e-4)) throw std::runtime_error("it is silent");
  // The peak may not pass 0.89, even if the sound stays softer than asked. At level -20 the aim is
  // 0.1: a loudness of 0.05 asks for a gain of 2, but a peak of 0.6 allows only 1.48.
  return std::min(std::pow(10, level / 20) / loudest, 0.89 / peak);
}

void Amplify(Wave& wave, double gain) {
  for (float& sample : wave.samples) sample = float(sample * gain);
}

void EndSoftly(Wave& wave) {
  // A hundredth of a second, or the whole of a shorter wave. The very last sample becomes 0.
  const size_t count = std::min(wave.samples.size(), kHundredth * wave.channels);
  for (size_t i = 0; i < count; ++i) wave.samples[wave.samples.size() - 1 - i] *= float(i) / count;
}

size_t FindCut(const Wave& wave) {
  const size_t channels = wave.channels;
  double largestStep = 0;
  for (size_t i = channels; i < wave.samples.size(); ++i) {
    largestStep =
        std::max(largestStep, std::abs(double(wave.samples[i]) - wave.samples[i - channels]));
  }
  for (size_t channel = 0; channel < channels; ++channel) {
    const double last = wave.samples[wave.samples.size() - channels + channel];
    // The step from the end to the start may be at most half the largest step within the wave, so
    // that it does not stand out as a click.
    if (std::abs(wave.samples[channel] - last) > largestStep / 2) {
      throw std::runtime_error("its end does not lead on to its start");
    }
  }

  // Of the samples around a cut, the loudest: a mere crossing of zero may lie in the midst of a
  // beat.
  constexpr size_t kAround = 4;
  const auto loudness = [&](size_t cut) {
    double loudest = 0;
    for (size_t i = (cut - kAround) * channels; i < (cut + kAround) * channels; ++i) {
      loudest = std::max(loudest, std::abs(double(wave.samples[i])));
    }
    return loudest;
  };
  // Starts four samples in, so that the span around a cut never reaches before the wave. Of
  // equally quiet places the first is kept.
  size_t quietest = kAround;
  for (size_t cut = kAround; cut < kHundredth; ++cut) {
    if (loudness(cut) < loudness(quietest)) quietest = cut;
  }
  return quietest;
}

void CutLoop(Wave& loop, size_t cut) {
  // What lay before the cut moves to the end, so nothing is lost. Loops that are to play in step
  // must be cut at the same place.
  std::rotate(loop.samples.begin(), loop.samples.begin() + cut * loop.channels, loop.samples.end());
}

void WriteOgg(const Wave& wave, const std::filesystem::path& file) {
  SF_INFO info = {};
  info.samplerate = kRate;
  info.channels = wave.channels;
  info.format = SF_FORMAT_OGG | SF_FORMAT_VORBIS;
  SNDFILE* out = sf_open(file.c_str(), SFM_WRITE, &info);
  if (!out) throw std::runtime_error("can't write " + file.string() + ": " + sf_strerror(nullptr));
  if (wave.tempo > 0) {
    const std::string comment =
        "tempo " + std::to_string(wave.tempo) + " key " + std::to_string(wave.key);
    // Set before any samples, because the comments of a Vorbis stream stand ahead of its sound.
    sf_set_string(out, SF_STR_COMMENT, comment.c_str());
  }
  // The encoder keeps each piece on the stack.
  constexpr size_t kPiece = 4096;
  size_t written = 0;
  while (written < wave.samples.size()) {
    // Counts single samples, not pairs, so a piece must hold a whole number of pairs in stereo, as
    // 4096 does.
    const size_t count = std::min(kPiece, wave.samples.size() - written);
    if (sf_write_float(out, wave.samples.data() + written, sf_count_t(count)) == 0) break;
    written += count;
  }
  // The file is closed even after a failed write, and only then is the error thrown.
  if (sf_close(out) != 0 || written < wave.samples.size()) {
    throw std::runtime_error("can't write " + file.string());
  }
}

}  // namespace velmora
