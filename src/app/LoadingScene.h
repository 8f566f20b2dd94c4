#pragma once

#include <vector>

#include "app/LoadingBlankScreen.h"
#include "engine/canvas/Label.h"
#include "framework/animation/PlayableAnimation.h"
#include "framework/app/Context.h"
#include "framework/scenes/BaseScene.h"
#include "framework/screens/ProgressBarWidget.h"
#include "framework/screens/ScreenHolder.h"
#include "framework/visuals/IconLocker.h"
#include "services/ads/IAdsService.h"
#include "services/delivery/AssetDeliveryLaunchPacksProgress.h"

namespace velmora {

class ScreenSettings;

// Shows the screens of start-up. The settings are not there yet, so it brings its own list.
class LoadingScreenHolder final : public ScreenHolder, public IInitializeWithContext<IContext> {
  ENGINE_TYPE(LoadingScreenHolder)
 public:
  void Initialize(engine::Ref<IContext> context) override;
  void DeInitialize() override { ScreenHolder::DeInitialize(); }
  void ShowBlankScreen() { Show(LoadingBlankScreen::ID); }

 private:
  bool CanBeEmpty() const override { return true; }

  std::shared_ptr<ScreenSettings> m_HolderSetup;
};

// Stands before the player while the game starts and while scenes change. It shows the progress of
// the queue that it finds in its activation data, and lends the start-up jobs its screen holder.
class LoadingScene final : public BaseScene, public IJobProgressInfo, public IBannerSizeListener {
  ENGINE_TYPE(LoadingScene)
 public:
  void OnProgressChange(float progress) override { m_Progress = progress; }
  void ProcessBannerHeight(float heightPixels) override;

 private:
  void OnAwake() override;
  void OnFrame() override;
  void ShowProgress();
  void DarkenCards();
  void FlyToLobby();
  void RegisterDependencies(IDependencyManager& manager) override;
  engine::Task<> OnActivate(engine::Ref<ITypeLocator> dataDelivery) override;
  engine::Task<> OnDeActivate() override;

  engine::Ref<engine::AlphaGroup> m_View;
  engine::Ref<engine::Node> m_CanvasRoot;  // of all that must not lie under the ad banner
  engine::Ref<ProgressBarWidget> m_ProgressBar;
  engine::Ref<engine::Label> m_LoadingProgressText;
  engine::Ref<LoadingScreenHolder> m_LoadingScreenHolder;
  std::vector<engine::Ref<IconLocker>> m_Cards;  // one after another lights up
  size_t m_LitCards = 0;
  engine::Ref<PlayableAnimation> m_WayToLobby;  // how the start ends
  bool m_IsStart = false;
  engine::Ref<AssetDeliveryLaunchPacksProgress> m_AssetDeliveryLaunchPacksProgress;

  engine::Ref<IJobQueueProgressInfo> m_ProgressProvider;
  std::string m_Pattern;  // the text as the scene has it, with the place of the percentage
  float m_Progress = 0;
  float m_ShownProgress = 0;
};

}  // namespace velmora
