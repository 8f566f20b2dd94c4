#pragma once

#include <map>

#include "framework/animation/AnimationCommand.h"
#include "slots/reels/AnimationContexts.h"

namespace velmora {

class SymbolWidget;

// A part of a slot that animates symbols when reels have stopped, such as coins that it collects.
// A service of the slot's scene.
class ISlotModuleAnimationProvider {
 public:
  using Symbols = std::map<SymbolCoordinates, engine::Ref<SymbolWidget>>;

  virtual ~ISlotModuleAnimationProvider() = default;
  // Beside everything else.
  virtual std::shared_ptr<AnimationCommand> OnCylinderSpinEnd(
      const CylinderSlotAnimationContext& context, const Symbols& symbols) = 0;
  // As the last part of the spin, with all symbols.
  virtual std::shared_ptr<AnimationCommand> OnSlotSpinEnd(const SlotAnimationContext& context,
                                                          const Symbols& symbols) = 0;
};

}  // namespace velmora
