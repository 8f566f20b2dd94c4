#include "engine/math/EffectRandom.h"

namespace engine {

std::minstd_rand& EffectRandom() {
  static std::minstd_rand random{std::random_device()()};
  return random;
}

float EffectFraction() { return std::generate_canonical<float, 24>(EffectRandom()); }

}  // namespace engine
