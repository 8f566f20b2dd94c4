/*
 * Shows the gamble button while RISK_ACTIVE says so, and turns a click into a TRIGGER_RISK
 * message.
 */
#include "slots/features/gamble/RiskGameTriggerWidget.h"

#include "engine/scene/Node.h"
#include "framework/services/Locator.h"
#include "slots/features/gamble/RedBlackRiskGame.h"

namespace velmora {

using Channels = RiskGameChannelChannelId;

ENGINE_DESCRIBE(RiskGameTriggerWidget) { fields.Add("RiskButton", m_RiskButton); }

void RiskGameTriggerWidget::Initialize(engine::Ref<IContext> context) {
  m_Messages = context->Services().Get<MessageBroker>();
  m_Messages->Subscribe(Channels::RISK_ACTIVE, *this, &RiskGameTriggerWidget::OnRiskActive);
  m_RiskButton->clicked.Connect(*this, &RiskGameTriggerWidget::OnClick);
  // Hidden until a first message offers a gamble, however the scene has left the button.
  OnRiskActive(false);
}

void RiskGameTriggerWidget::DeInitialize() {
  m_Messages->Unsubscribe(Channels::RISK_ACTIVE, *this, &RiskGameTriggerWidget::OnRiskActive);
}

void RiskGameTriggerWidget::OnRiskActive(bool active) { m_RiskButton->GetNode().SetActive(active); }

// Only asks: the button stays until the module withdraws the offer on leaving the win lines.
void RiskGameTriggerWidget::OnClick() { m_Messages->Publish(Channels::TRIGGER_RISK); }

}  // namespace velmora
