#pragma once

#include <map>

#include "engine/math/Math.h"
#include "slots/outcome/SlotSymbolSettings.h"
#include "slots/outcome/SymbolGrid.h"

namespace velmora {

class SymbolWidget;

// The reels as the slot and the presentation of wins see them.
class ISlotVisual {
 public:
  virtual ~ISlotVisual() = default;
  // What the reels are to show next. The animation of a spin brings it in.
  virtual void SetSymbols(std::shared_ptr<const SymbolGrid> grid) = 0;
  // Shows it at once.
  virtual void ApplyWidgetsToInnerCells() = 0;

  // What stands in these cells now.
  virtual std::map<SymbolCoordinates, engine::Ref<SymbolWidget>> GetCoordSymbolsWidgets(
      const SymbolCoordinatesSet& cells) const = 0;
  // A widget from the pool; variant -1 is the one in use.
  virtual engine::Ref<SymbolWidget> GetSymbolVisual(const SlotSymbolSettingId& symbol,
                                                    int variant = -1) = 0;
  virtual void SetSymbolVariant(const SlotSymbolSettingId& symbol, int variant) = 0;
  // In pixels of the display.
  virtual engine::Rect GetWorldRect(SymbolCoordinates cell, float scaleFactor = 1) const = 0;
};

}  // namespace velmora
