#include "slots/collecting/glass/SlotCollectingModuleSymbolWidget.h"

#include "engine/scene/Node.h"
#include "framework/animation/CallbackCommand.h"
#include "framework/animation/DelayAnimationCommand.h"
#include "framework/animation/SequenceAnimationCommand.h"

namespace velmora {
namespace {

using Command = std::shared_ptr<AnimationCommand>;

// Lets the coin leave after so many seconds, from where the target stood when the reel stopped.
class SlotCollectingSymbolAnimationItem final : public engine::Object, public IAnimationItem {
  ENGINE_TYPE(SlotCollectingSymbolAnimationItem)
  Command GetAnimationTask(const AnimationContext& context) const override {
    const auto* symbol = dynamic_cast<const SlotCollectingSymbolContext*>(&context);
    if (!symbol || !m_TargetTransform) return AnimationCommand::Empty();
    return InTurn({engine::Make<DelayAnimationCommand>(m_Time),
                   engine::Make<CallbackCommand>(
                       *this, [leave = symbol->onLeave,
                               from = m_TargetTransform->GetWorldPosition()] { leave(from); })});
  }
  float m_Time = 0;
  engine::Ref<engine::Node> m_TargetTransform;
};
ENGINE_DESCRIBE(SlotCollectingSymbolAnimationItem) {
  fields.Add("Time", m_Time);
  fields.Add("TargetTransform", m_TargetTransform);
}

}  // namespace

ENGINE_DESCRIBE(SlotCollectingModuleSymbolWidget) {
  fields.Add("Coin", m_Coin);
  fields.Add("ValueText", m_ValueText);
  fields.Add("FormatType", m_FormatType);
  fields.Add("Animation", m_Animation);
}

void SlotCollectingModuleSymbolWidget::TryProcessData(const std::any& data) {
  const auto* value = std::any_cast<CurrencyValue>(&data);
  m_Coin->SetActive(true);
  m_ValueText->SetText(value ? value->FormatValue(m_FormatType) : "");
}

bool SlotCollectingModuleSymbolWidget::IsContext(const SlotAnimationContext& context) const {
  return dynamic_cast<const SlotCollectingSymbolContext*>(&context);
}

Command SlotCollectingModuleSymbolWidget::GetAnimationTask(const SlotAnimationContext& context) {
  auto symbol = static_cast<const SlotCollectingSymbolContext&>(context);
  m_OnLeave = std::exchange(symbol.onLeave, [this](engine::Vec3 from) { Leave(from); });
  m_Place = m_Coin->GetWorldPosition();
  // A coin that nothing has let go leaves at the end.
  return m_Leaving = InTurn({m_Animation.GetAnimationTask(symbol),
                             engine::Make<CallbackCommand>(*this, [this] { Leave(m_Place); })});
}

void SlotCollectingModuleSymbolWidget::Leave(engine::Vec3 from) {
  const auto onLeave = std::exchange(m_OnLeave, nullptr);
  if (!onLeave) return;
  m_Coin->SetActive(false);
  onLeave(from);
}

// At once: when the animation has ended, the symbol may hold another coin.
void SlotCollectingModuleSymbolWidget::ResetComponent() {
  Leave(m_Place);
  if (const auto leaving = std::exchange(m_Leaving, nullptr)) leaving->ForceComplete();
}

}  // namespace velmora
