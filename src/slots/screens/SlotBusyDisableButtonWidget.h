#pragma once

#include "engine/canvas/Button.h"
#include "framework/app/Context.h"
#include "framework/screens/ScreenWidget.h"
#include "slots/runtime/ISlotView.h"

namespace velmora {

// Greys the button on its node while the player can't leave the slot.
class SlotBusyDisableButtonWidget final : public ScreenWidget,
                                          public IInitializeWithContext<IContext> {
  ENGINE_TYPE(SlotBusyDisableButtonWidget)
 public:
  void Initialize(engine::Ref<IContext> context) override { m_Context = std::move(context); }
  void DeInitialize() override;

 private:
  engine::Task<> OnSetupBeforeShow() override;
  void OnExitBlockerChanged(bool locked) { m_Button->SetInteractable(!locked); }

  engine::Ref<IContext> m_Context;
  engine::Ref<ISlotView> m_SlotView;
  engine::Ref<engine::Button> m_Button;
};

}  // namespace velmora
