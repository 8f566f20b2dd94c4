#pragma once

namespace engine {

// Soft hills, from 0 to 1: the same at the same place for ever.
float PerlinNoise(float x, float y);

}  // namespace engine
