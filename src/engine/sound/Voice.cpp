#include "engine/sound/Voice.h"

#include <algorithm>
#include <cmath>

namespace engine {
namespace {

// Long enough to hide the step in the wave, short enough to sound like at once.
constexpr double kRampSeconds = 0.005;

}  // namespace

float Voice::WantedGain() const {
  if (paused || released) return 0;
  float gain = volume;
  for (const SoundGroup* branch = group; branch; branch = branch->parent) gain *= branch->gain;
  return gain;
}

void Voice::Mix(float* stereo, int frames, int64_t now, int rate) {
  if (!m_Begun) {
    if (released) ended = true;
    if (released || paused || start >= now + frames) return;
    m_Begun = true;
    // A clip's own beginning keeps its edge; elsewhere the wave would start with a step.
    if (position == 0) m_Gain = m_TargetGain = WantedGain();
  }
  if (const float wanted = WantedGain(); wanted != m_TargetGain) {
    m_TargetGain = wanted;
    m_RampLeft = int(kRampSeconds * rate);
    m_GainStep = (wanted - m_Gain) / float(m_RampLeft);
  }

  const bool isEnding = paused || released;
  const double step = pitch * clip->Rate() / rate;
  const auto length = double(clip->SampleCount());
  for (int i = int(std::max<int64_t>(start - now, 0)); i < frames; ++i) {
    if (m_RampLeft > 0) {
      m_Gain = --m_RampLeft > 0 ? m_Gain + m_GainStep : m_TargetGain;
    } else if (isEnding) {
      break;
    }
    if (position >= length) {
      if (!loop || length == 0) {
        ended = true;
        return;
      }
      position = std::fmod(position, length);
    }
    if (step == 1 && m_RampLeft == 0 && !isEnding && position == std::floor(position)) {
      const int run = int(std::min<double>(frames - i, length - position));
      MixRun(stereo + 2 * i, run);
      position += run;
      i += run - 1;
    } else {
      MixBetween(stereo + 2 * i);
      position += step;
    }
  }
  ended = released && m_RampLeft == 0;
}

void Voice::MixRun(float* stereo, int frames) const {
  const int channels = clip->Channels();
  const int16_t* samples = clip->Samples() + int64_t(position) * channels;
  const float gain = m_Gain / 32768;
  if (channels == 2) {
    for (int i = 0; i < 2 * frames; ++i) stereo[i] += gain * samples[i];
    return;
  }
  const int right = channels > 1 ? 1 : 0;
  for (int i = 0; i < frames; ++i, samples += channels) {
    stereo[2 * i] += gain * samples[0];
    stereo[2 * i + 1] += gain * samples[right];
  }
}

void Voice::MixBetween(float* pair) const {
  const auto index = int64_t(position);
  const auto t = float(position - double(index));
  for (int channel = 0; channel <= 1; ++channel) {
    const int from = std::min(channel, clip->Channels() - 1);
    const float a = SampleAt(index - 1, from), b = SampleAt(index, from);
    const float c = SampleAt(index + 1, from), d = SampleAt(index + 2, from);
    const float slope = (c - a) / 2, nextSlope = (d - b) / 2;
    const float bend = slope + nextSlope - 2 * (c - b);
    const float sample = b + t * (slope + t * ((c - b) - slope - bend + t * bend));
    pair[channel] += m_Gain / 32768 * sample;
  }
}

float Voice::SampleAt(int64_t index, int channel) const {
  const int64_t count = clip->SampleCount();
  if (index < 0 || index >= count) {
    if (!loop) return 0;
    index = (index + count) % count;
  }
  return clip->Samples()[index * clip->Channels() + channel];
}

}  // namespace engine
