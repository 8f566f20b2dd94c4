#pragma once

#include "engine/data/Fields.h"
#include "engine/scene/Node.h"
#include "framework/app/Context.h"
#include "services/ads/IAdsService.h"
#include "slots/runtime/ISlotResizeListener.h"
#include "slots/runtime/ISlotWidgetComponent.h"

namespace velmora {

// The canvas of the machine, below the screens of a slot. It leaves room for the ad banner.
class SlotCanvas final : public engine::Component,
                         public IInitializeWithContext<IContext>,
                         public IBannerSizeListener {
  ENGINE_TYPE(SlotCanvas)
 public:
  void Initialize(engine::Ref<IContext> context) override;
  void DeInitialize() override;
  void ProcessBannerHeight(float heightPixels) override;

  std::vector<ISlotWidgetComponent*> GetWidgetComponents() const {
    return GetNode().FindAllInChildren<ISlotWidgetComponent>();
  }

 private:
  void OnResized() override { TellListeners(); }
  void TellListeners();

  engine::Ref<engine::Node> m_SlotLayoutTransform;  // of all that must not lie under the banner

  std::vector<engine::Ref<ISlotResizeListener>> m_SlotResizeListener;
  engine::Ref<IAdsService> m_AdsService;
};

}  // namespace velmora
