#pragma once

#include "slots/reels/AnimationContexts.h"

namespace velmora {

enum class ZorvathAnimationPhase { None = 0, Win = 1, Pop = 2, Drop = 3 };

// A symbol of a cascade, which wins, bursts or lands.
struct ZorvathSymbolAnimationContext final : SymbolSlotAnimationContext {
  ZorvathSymbolAnimationContext(const SlotAnimationContext& slot, SymbolCoordinates cell,
                                std::shared_ptr<const SpinResult> result,
                                ZorvathAnimationPhase phase, const WinDefinition* active = nullptr)
      : SymbolSlotAnimationContext(slot, cell, std::move(result), active), zorvathPhase(phase) {}
  // One whose reel spins.
  ZorvathSymbolAnimationContext(const CylinderSlotAnimationContext& reel, SymbolCoordinates cell,
                                std::shared_ptr<const SpinResult> result)
      : SymbolSlotAnimationContext(reel, cell, std::move(result), nullptr, false, reel.spinPhase) {}

  std::string ToText() const;

  const ZorvathAnimationPhase zorvathPhase = ZorvathAnimationPhase::None;
};

}  // namespace velmora
