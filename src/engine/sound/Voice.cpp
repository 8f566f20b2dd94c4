#include "engine/sound/Voice.h"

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

  const double step = pitch * clip->Rate() / rate;
  const auto length = double(clip->SampleCount());
  for (int i = int(std::max<int64_t>(start - now, 0)); i < frames; ++i) {
    if (m_RampLeft > 0) {
      m_Gain = --m_RampLeft > 0 ? m_Gain + m_GainStep : m_TargetGain;
    } else if (paused || released) {
      break;
    }
    if (position >= length) {
      if (!loop || length == 0) {
        ended = true;
        return;
      }
      position = std::fmod(position, length);
    }
    MixOne(stereo + 2 * i);
    position += step;
  }
  ended = released && m_RampLeft == 0;
}

void Voice::MixOne(float* pair) {
  const auto index = int64_t(position);
  const auto t = float(position - double(index));
  const int right = clip->Channels() > 1 ? 1 : 0;
  const float gain = m_Gain / 32768;
  if (t == 0) {
    const int16_t* samples = clip->Samples() + index * clip->Channels();
    pair[0] += gain * samples[0];
    pair[1] += gain * samples[right];
    return;
  }
  // A cubic through the four samples around the position.
  for (int channel = 0; channel <= 1; ++channel) {
    const int from = channel == 0 ? 0 : right;
    const float a = SampleAt(index - 1, from), b = SampleAt(index, from);
    const float c = SampleAt(index + 1, from), d = SampleAt(index + 2, from);
    const float slope = (c - a) / 2, nextSlope = (d - b) / 2;
    const float bend = slope + nextSlope - 2 * (c - b);
    pair[channel] += gain * (b + t * (slope + t * ((c - b) - slope - bend + t * bend)));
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
