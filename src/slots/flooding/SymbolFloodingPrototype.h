#pragma once

#include "slots/outcome/SpinResult.h"

namespace velmora {

// A symbol that has filled every reel on which it stood.
struct FloodingPrototype {
  std::int32_t FloodingSymbol = SymbolGrid::EMPTY_SYMBOL;
  std::shared_ptr<SpinResult> Result;    // pays that symbol alone
  SymbolCoordinatesSet FeaturedSymbols;  // cells that showed it before
  SymbolCoordinatesSet FloodedSymbols;   // those that it takes
};

// A free spin that was decided when its ride began: what the reels stop on, and what floods them
// then, one after the other.
struct SymbolFloodingPrototype {
  std::shared_ptr<SpinResult> CleanResult;
  std::vector<FloodingPrototype> FloodedPrototypes;
  bool Trigger = false;  // brings another run

  // As the slot pays it: the clean grid and each flood are wins of their own.
  std::shared_ptr<SpinResult> ToResult() const;
};

}  // namespace velmora
