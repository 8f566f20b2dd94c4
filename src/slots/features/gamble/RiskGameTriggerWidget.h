#pragma once

#include "engine/canvas/Button.h"
#include "framework/app/Context.h"
#include "framework/messages/Messages.h"
#include "framework/screens/ScreenWidget.h"

namespace velmora {

// The button that begins a gamble, there while one is offered.
class RiskGameTriggerWidget final : public ScreenWidget, public IInitializeWithContext<IContext> {
  ENGINE_TYPE(RiskGameTriggerWidget)
 public:
  void Initialize(engine::Ref<IContext> context) override;
  void DeInitialize() override;

 private:
  void OnRiskActive(bool active);
  void OnClick();

  engine::Ref<engine::Button> m_RiskButton;
  engine::Ref<MessageBroker> m_Messages;
};

}  // namespace velmora
