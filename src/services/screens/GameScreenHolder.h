#pragma once

#include "framework/screens/ScreenHolder.h"
#include "framework/screens/ScreenListeners.h"
#include "framework/services/Locator.h"
#include "framework/settings/SettingsManager.h"
#include "services/ads/IAdsService.h"

namespace velmora {

// The screen holder of a scene that the player plays in: the lobby, a slot. Its screens are those
// that the settings name; they leave room for the ad banner. Services that listen hear of them, and
// analytics of each one that comes to the top.
class GameScreenHolder : public ScreenHolder, public IBannerSizeListener {
 public:
  void DescribeTo(engine::Fields& fields);
  void ProcessBannerHeight(float heightPixels) override;

 protected:
  template <typename C>
  void Initialize(engine::Ref<C> context) {
    ScreenHolder::Initialize(
        context, engine::Make<ScreenLoader>(
                     context->Settings().template GetAll<IScreenSettingsAssetBundleLoader>()));
    ListenTo(context->Services());
  }
  void DeInitialize();

  engine::Task<> OnActivateScene() override;
  void OnBeforeScreenShown(ScreenType fromScreen, ScreenType newTopScreen) override;
  void OnTopScreenChanged(ScreenType fromScreen, ScreenType newTopScreen) override;
  void OnScreenClosed(ScreenType closedScreen, ScreenType topScreen) override;
  // As analytics knows the screen.
  virtual std::string GetAnalyticsName(ScreenType screen) const { return screen.Name(); }

 private:
  void ListenTo(ILocator& services);
  void TellAnalytics(ScreenType topScreen);
  template <typename T>
  void Tell(const std::vector<engine::Ref<T>>& listeners, void (T::*event)(ScreenType, ScreenType),
            ScreenType from, ScreenType to);

  std::vector<engine::Ref<IScreenBeforeShowListener>> m_BeforeScreenShowListeners;
  std::vector<engine::Ref<IScreenTypeChangeListener>> m_ScreenChangeListeners;
  std::vector<engine::Ref<IScreenCloseListener>> m_ScreenCloseListeners;
  engine::Ref<engine::Node> m_BannerBackground;  // may be missing
  engine::Ref<IAdsService> m_AdsService;
};

}  // namespace velmora
