#pragma once

#include "engine/canvas/Label.h"
#include "framework/animation/SimpleFullAnimationSetup.h"
#include "framework/screens/ScreenWidget.h"
#include "slots/runtime/ISlot.h"
#include "slots/runtime/ISlotWidgetComponent.h"
#include "slots/runtime/SlotContext.h"

namespace velmora {

// Tells how many free spins are left. It comes and goes with them, or whenever its owner says.
class SlotFreeSpinWidget final : public ScreenWidget,
                                 public ISlotWidgetComponent,
                                 public IInitializeWithContext<ISlotContext>,
                                 public IFreeSpinSourceChangeListener {
  ENGINE_TYPE(SlotFreeSpinWidget)
 public:
  void Initialize(engine::Ref<ISlotContext> context) override;
  void DeInitialize() override;
  void FreeSpinSourceChanged(engine::Ref<IFreeSpinSource> current) override;

  // Ends with its animation.
  engine::Task<> SetActive(bool active, bool instant);

 private:
  engine::Ref<engine::Label> m_SpinsRemaining;  // may be missing
  SimpleFullAnimationSetup m_ShowAnim;
  SimpleFullAnimationSetup m_HideAnim;
  bool m_HookForSlotAutomatically = false;  // follow the slot's free spins

  engine::Ref<ISlot> m_Slot;
  bool m_IsShown = false;
  std::shared_ptr<IAnimationTask> m_Animation;
};

}  // namespace velmora
