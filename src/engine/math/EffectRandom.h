#pragma once

#include <random>

namespace engine {

// Draws what only has to look random, such as sparks; nothing that counts. For the main thread.
std::minstd_rand& EffectRandom();
float EffectFraction();  // of 0 to below 1

}  // namespace engine
