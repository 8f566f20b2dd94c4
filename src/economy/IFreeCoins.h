#pragma once

#include "engine/time/TimeSpan.h"

namespace velmora {

// Coins that come again and again without paying, as those know it who tell a player that there are
// none left.
class IFreeCoins {
 public:
  virtual ~IFreeCoins() = default;
  // Zero when there are some now.
  virtual engine::TimeSpan GetTimeToFreeCoins() = 0;
};

}  // namespace velmora
