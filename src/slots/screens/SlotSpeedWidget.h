#pragma once

#include "engine/canvas/Button.h"
#include "engine/canvas/Label.h"
#include "framework/app/Context.h"
#include "framework/screens/ScreenWidget.h"
#include "slots/runtime/ISlotAnimationsProvider.h"
#include "slots/runtime/scripted/SlotUserData.h"

namespace velmora {

// The button that chooses how fast the slots spin. The choice holds for all of them.
class SlotSpeedWidget final : public ScreenWidget, public IInitializeWithContext<IContext> {
  ENGINE_TYPE(SlotSpeedWidget)
 public:
  void Initialize(engine::Ref<IContext> context) override;
  void DeInitialize() override {}

 private:
  void OnShow(bool isOnTop) override;
  void OnClick();
  void SetSpeed(int index);

  std::vector<std::int32_t> m_Speeds = {1, 2, 3};
  engine::Ref<engine::Label> m_SpeedValue;

  engine::Ref<engine::Button> m_Button;
  engine::Ref<SlotUserData> m_SlotData;
  engine::Ref<ISlotAnimationsProvider> m_AnimationsProvider;
};

}  // namespace velmora
