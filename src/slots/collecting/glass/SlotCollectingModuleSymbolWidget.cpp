#include "slots/collecting/glass/SlotCollectingModuleSymbolWidget.h"

#include "engine/scene/Node.h"
#include "framework/animation/CallbackCommand.h"

namespace velmora {

ENGINE_DESCRIBE(SlotCollectingModuleSymbolWidget) {
  fields.Add("Coin", m_Coin);
  fields.Add("ValueText", m_ValueText);
  fields.Add("FormatType", m_FormatType);
}

void SlotCollectingModuleSymbolWidget::TryProcessData(const std::any& data) {
  const auto* value = std::any_cast<CurrencyValue>(&data);
  m_Coin->SetActive(true);
  m_ValueText->SetText(value ? value->FormatValue(m_FormatType) : "");
}

bool SlotCollectingModuleSymbolWidget::IsContext(const SlotAnimationContext& context) const {
  return dynamic_cast<const SlotCollectingSymbolContext*>(&context);
}

std::shared_ptr<AnimationCommand> SlotCollectingModuleSymbolWidget::GetAnimationTask(
    const SlotAnimationContext& context) {
  const auto& symbol = static_cast<const SlotCollectingSymbolContext&>(context);
  return engine::Make<CallbackCommand>(*this, [this, onLeave = symbol.onLeave] {
    m_Coin->SetActive(false);
    onLeave(m_Coin->GetWorldPosition());
  });
}

}  // namespace velmora
