#include "engine/math/EffectRandom.h"

namespace engine {

std::minstd_rand& EffectRandom() {
  static std::minstd_rand random{std::random_device()()};
  return random;
}

}  // namespace engine
