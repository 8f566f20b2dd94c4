#include "slots/screens/risk/RiskGameTriggerWidget.h"

#include "engine/scene/Node.h"
#include "framework/services/Locator.h"

namespace velmora {

ENGINE_DESCRIBE(RiskGameTriggerWidget) { fields.Add("RiskButton", m_RiskButton); }

void RiskGameTriggerWidget::Initialize(engine::Ref<IContext> context) {
  m_Messages = context->Services().Get<MessageBroker>();
  m_Messages->Subscribe(RiskGameChannelChannelId::RISK_ACTIVE, *this,
                        &RiskGameTriggerWidget::OnRiskActive);
  m_RiskButton->clicked.Connect(*this, &RiskGameTriggerWidget::OnRisk);
}

void RiskGameTriggerWidget::DeInitialize() {
  m_Messages->Unsubscribe(RiskGameChannelChannelId::RISK_ACTIVE, *this,
                          &RiskGameTriggerWidget::OnRiskActive);
  m_RiskButton->clicked.Disconnect(*this, &RiskGameTriggerWidget::OnRisk);
}

engine::Task<> RiskGameTriggerWidget::OnSetupBeforeShow() {
  OnRiskActive(false);
  return {};
}

}  // namespace velmora
