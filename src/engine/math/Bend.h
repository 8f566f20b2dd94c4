#pragma once

#include "engine/math/Math.h"

namespace engine {

// A place on the way that leaves `from` towards `bend` and comes to `to` from there; `part` is 0
// to 1.
inline Vec3 OnBend(Vec3 from, Vec3 bend, Vec3 to, float part) {
  const float rest = 1 - part;
  return from * (rest * rest) + bend * (2 * part * rest) + to * (part * part);
}

}  // namespace engine
