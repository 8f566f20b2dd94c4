#pragma once

#include "framework/app/Context.h"
#include "framework/screens/ScreenHolder.h"
#include "services/ads/IAdsService.h"

namespace velmora {

// The hub's screen holder. Going back from the last screen asks whether to leave the game. Its
// screens leave room for the ad banner.
class MainScreenHolder final : public ScreenHolder,
                               public IInitializeWithContext<IContext>,
                               public IBannerSizeListener {
  ENGINE_TYPE(MainScreenHolder)
 public:
  void Initialize(engine::Ref<IContext> context) override;
  void DeInitialize() override;
  void ProcessBannerHeight(float heightPixels) override;

 private:
  void OnCloseLastScreen() override;

  engine::Ref<engine::Node> m_BannerBackground;
  engine::Ref<IAdsService> m_AdsService;
};

}  // namespace velmora
