#pragma once

#include "framework/screens/ScreenHolder.h"
#include "services/ads/IAdsService.h"
#include "slots/runtime/SlotContext.h"

namespace velmora {

class SimpleSlotScreen;

// The screens of a slot: its own at the bottom, popups above it. The back key leaves the slot from
// there.
class SimpleSlotScreenHolder final : public ScreenHolder,
                                     public IInitializeWithContext<ISlotContext>,
                                     public IBannerSizeListener {
  ENGINE_TYPE(SimpleSlotScreenHolder)
 public:
  void Initialize(engine::Ref<ISlotContext> context) override;
  void DeInitialize() override;
  void ProcessBannerHeight(float heightPixels) override;

  // Makes the slot's own screen before its services need it.
  engine::Task<engine::Ref<SimpleSlotScreen>> PreInitSlotScreen();

 private:
  void OnBackAction() override;
  void OnTopScreenChanged(ScreenType fromScreen, ScreenType newTopScreen) override;

  engine::Ref<ISlotContext> m_SlotContext;
  engine::Ref<IAdsService> m_AdsService;
};

}  // namespace velmora
