#pragma once

#include "framework/animation/AnimatedScreenView.h"
#include "framework/app/Context.h"
#include "framework/audio/AudioManager.h"
#include "framework/screens/ScreenHolder.h"
#include "framework/screens/ScreenWidget.h"
#include "framework/services/Locator.h"
#include "services/ads/OfferwallRewardScreen.h"
#include "services/delivery/DebugAssetDeliveryCoreService.h"
#include "services/delivery/ThumbnailAssetDeliveryWidget.h"

namespace velmora {

// Runs the scene "gallery", in which a developer sees every widget alive, without the rest of the
// game. Its templates are in content/templates/gallery.
class Gallery final : public ScreenHolder, public IScreenSettingsAssetBundleLoader {
  ENGINE_TYPE(Gallery)
 public:
  ~Gallery() override;
  std::string GetScreenAsset(ScreenType type, const std::string& prefabKey) override;

 private:
  void OnStart() override;
  void OnFrame() override;

  std::shared_ptr<AppContext> m_Context = engine::Make<AppContext>();
  std::shared_ptr<DependencyLocator> m_Services = engine::Make<DependencyLocator>(nullptr);
  std::shared_ptr<AudioManager> m_Audio = engine::Make<AudioManager>();
};

// All widgets, in sections beside each other.
class GalleryScreen final : public ScreenView<GalleryScreen> {
  ENGINE_TYPE(GalleryScreen)
 public:
  void ShowMessage();
  void ShowQuestion();
  void ShowSlowOne();
  void ShowCredits();
  void ShowOffline() { Forget(ShowOfflineScreens()); }
  // Of the whole game: slow, fast, and back.
  void ChangeSpeed();
  // Pictures come up one after another and hop; called meanwhile, it skips that.
  void PlayOrSkipParade();

 private:
  engine::Task<> ShowOfflineScreens();

  std::shared_ptr<IAnimationTask> m_Parade;
  size_t m_Speed = 0;
};

// Has earned some credits.
class GalleryOfferwall final : public engine::Object, public IAdsOfferwallCreditsService {
  ENGINE_TYPE(GalleryOfferwall)
 public:
  int GetOfferwallCredits() const override { return m_Credits; }
  void CreditsConsumed() override { m_Credits = 0; }

 private:
  int m_Credits = 250;
};

// A popup for each key: "message", "slow".
class GalleryPopup final : public AnimatedScreenView<GalleryPopup> {
  ENGINE_TYPE(GalleryPopup)
};

// Downloads nothing, to show what is seen meanwhile.
class GalleryDownload final : public ScreenWidget {
  ENGINE_TYPE(GalleryDownload)
 public:
  void Succeed();
  void Fail();

 private:
  void OnShow(bool isOnTop) override { m_Badges->Reset(); }

  engine::Ref<ThumbnailAssetDeliveryWidget> m_Badges;
  std::shared_ptr<DebugAssetDeliveryCoreService> m_Downloads =
      engine::Make<DebugAssetDeliveryCoreService>(nullptr);
};

// Keeps its screen waiting, to show what is seen meanwhile.
class SlowWidget final : public ScreenWidget, public IInitializeAsync {
  ENGINE_TYPE(SlowWidget)
  engine::Task<> InitializeAsync() override;
  void DeInitialize() override {}
};

}  // namespace velmora
