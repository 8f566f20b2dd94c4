#pragma once

#include <string_view>

#include "meta/packs/PackSettings.h"

namespace velmora {

// A game around the slots whose packs drop while one spins, as the slots' side bar knows it.
// Services derive from it.
class IPackGame {
 public:
  virtual ~IPackGame() = default;
  // By which the side bar's templates call it.
  virtual std::string_view GetPackGameName() const = 0;
  virtual bool IsEnabled() const = 0;
  // The first one has: until then the player doesn't know of the game.
  virtual bool HasPackDropped() const = 0;
  // The player needs no more packs, and none drop.
  virtual bool IsComplete() const = 0;
  // How the drops share out at that bet. `betDelta` is its place between the lowest and the highest
  // one, 0 to 1. Packs that it can't bring are left out.
  virtual PackChances GetPerPackDropChances(float betDelta, int betIndex) = 0;
};

}  // namespace velmora
