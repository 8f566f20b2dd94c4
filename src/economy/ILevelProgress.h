#pragma once

#include "engine/object/Signal.h"

namespace velmora {

// The player's level, as far as wins, prices and rewards depend on it.
class ILevelProgress {
 public:
  virtual ~ILevelProgress() = default;
  virtual int GetLevel() const = 0;
  // Emitted once per gain of experience that raised the level.
  virtual engine::Signal<>& LevelChanged() = 0;
};

}  // namespace velmora
