#pragma once

#include "engine/canvas/PointerHandlers.h"
#include "engine/scene/Component.h"
#include "framework/services/Lifecycle.h"
#include "slots/reels/SymbolWidget.h"
#include "slots/runtime/ISlotVisual.h"
#include "slots/runtime/SlotContext.h"

namespace velmora {

// The reels of a slot, left to right. A tap on them is one on the spin button.
class SimpleSlotWidget final : public engine::Component,
                               public ISlotVisual,
                               public IInitializeWithContext<ISlotContext>,
                               public engine::IPointerClick {
  ENGINE_TYPE(SimpleSlotWidget)
 public:
  void Initialize(engine::Ref<ISlotContext> context) override;
  void DeInitialize() override {}

  void SetSymbols(std::shared_ptr<const SymbolGrid> grid) override;
  void ApplyWidgetsToInnerCells() override;
  std::map<SymbolCoordinates, engine::Ref<SymbolWidget>> GetCoordSymbolsWidgets(
      const SymbolCoordinatesSet& cells) const override;
  engine::Ref<SymbolWidget> GetSymbolVisual(const SlotSymbolSettingId& symbol,
                                            int variant = -1) override;
  void SetSymbolVariant(const SlotSymbolSettingId& symbol, int variant) override;
  engine::Rect GetWorldRect(SymbolCoordinates cell, float scaleFactor = 1) const override;

  // What stands in a cell; empty while its reel runs.
  engine::Ref<SymbolWidget> GetSymbolWidget(SymbolCoordinates cell) const;
  // Those of the cells that have one.
  std::vector<engine::Ref<SymbolWidget>> GetSymbolsWidgets(const SymbolCoordinatesSet& cells) const;
  // All other cells.
  SymbolCoordinatesSet GetSupplementCoordinates(const SymbolCoordinatesSet& cells) const;
  void ResetSymbols();

 private:
  void OnPointerClick(const engine::PointerEvent& event) override;

  engine::Ref<ISlotContext> m_Context;
};

}  // namespace velmora
