#pragma once

#include "engine/canvas/Button.h"
#include "framework/app/Context.h"
#include "framework/screens/ScreenWidget.h"
#include "slots/runtime/risk/RedBlackRiskGame.h"

namespace velmora {

// Offers the gamble while a win may be risked.
class RiskGameTriggerWidget final : public ScreenWidget, public IInitializeWithContext<IContext> {
  ENGINE_TYPE(RiskGameTriggerWidget)
 public:
  void Initialize(engine::Ref<IContext> context) override;
  void DeInitialize() override;

 private:
  engine::Task<> OnSetupBeforeShow() override;
  void OnRiskActive(bool active) { m_RiskButton->GetNode().SetActive(active); }
  void OnRisk() { m_Messages->Publish(RiskGameChannelChannelId::TRIGGER_RISK); }

  engine::Ref<engine::Button> m_RiskButton;
  engine::Ref<MessageBroker> m_Messages;
};

}  // namespace velmora
