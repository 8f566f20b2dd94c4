#include "engine/sound/Limiter.h"

#include <algorithm>
#include <cmath>

namespace engine {
namespace {

constexpr float kKnee = 0.7f;  // nothing below is touched
// The loudness of a peak is forgotten by half within 70 ms: faster is heard as a flutter.
constexpr float kDecay = 0.9998f;

float Limit(float peak) { return kKnee + (1 - kKnee) * std::tanh((peak - kKnee) / (1 - kKnee)); }

}  // namespace

void Limiter::Apply(float* stereo, int frames) {
  for (float* pair = stereo; pair != stereo + 2 * frames; pair += 2) {
    m_Peak = std::max({m_Peak * kDecay, std::abs(pair[0]), std::abs(pair[1])});
    if (m_Peak <= kKnee) continue;
    const float gain = Limit(m_Peak) / m_Peak;
    pair[0] *= gain;
    pair[1] *= gain;
  }
}

}  // namespace engine
