#pragma once

namespace engine {

// Turns the sum of many sounds down while it is too loud, so that it stays within -1 to 1 without
// being cut off. Quiet passages go through unchanged.
class Limiter final {
 public:
  void Apply(float* stereo, int frames);

 private:
  float m_Peak = 0;
};

}  // namespace engine
