#include "slots/reels/SimpleSlotWidget.h"

namespace velmora {

ENGINE_DESCRIBE(SimpleSlotWidget) {}

void SimpleSlotWidget::Initialize(engine::Ref<ISlotContext> context) { m_Context = context; }

void SimpleSlotWidget::SetSymbols(std::shared_ptr<const SymbolGrid>) {}

void SimpleSlotWidget::ApplyWidgetsToInnerCells() {}

std::map<SymbolCoordinates, engine::Ref<SymbolWidget>> SimpleSlotWidget::GetCoordSymbolsWidgets(
    const SymbolCoordinatesSet&) const {
  return {};
}

engine::Ref<SymbolWidget> SimpleSlotWidget::GetSymbolVisual(const SlotSymbolSettingId&, int) {
  return {};
}

void SimpleSlotWidget::SetSymbolVariant(const SlotSymbolSettingId&, int) {}

engine::Rect SimpleSlotWidget::GetWorldRect(SymbolCoordinates, float) const { return {}; }

engine::Ref<SymbolWidget> SimpleSlotWidget::GetSymbolWidget(SymbolCoordinates) const { return {}; }

std::vector<engine::Ref<SymbolWidget>> SimpleSlotWidget::GetSymbolsWidgets(
    const SymbolCoordinatesSet&) const {
  return {};
}

SymbolCoordinatesSet SimpleSlotWidget::GetSupplementCoordinates(
    const SymbolCoordinatesSet& cells) const {
  return cells;
}

void SimpleSlotWidget::ResetSymbols() {}

void SimpleSlotWidget::OnPointerClick(const engine::PointerEvent&) {}

}  // namespace velmora
