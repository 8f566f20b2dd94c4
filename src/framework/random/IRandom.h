#pragma once

#include <cstdint>

namespace velmora {

// The source of all randomness that must replay from a seed. Each call takes one draw.
class IRandom {
 public:
  virtual ~IRandom() = default;

  // 0 to 1, both reachable: who makes an index of it must clamp.
  virtual float Value() = 0;
  // 0 to 2147483646.
  virtual std::int32_t Next() = 0;
  // From included, to excluded.
  virtual std::int32_t Range(std::int32_t from, std::int32_t to) = 0;
  // Both ends reachable.
  virtual float Range(float from, float to) = 0;
};

}  // namespace velmora
