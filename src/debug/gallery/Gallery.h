#pragma once

#include "framework/app/Context.h"
#include "framework/screens/ScreenHolder.h"
#include "framework/screens/ScreenView.h"
#include "framework/screens/ScreenWidget.h"

namespace velmora {

// Runs the scene "gallery", in which a developer sees every widget alive, without the rest of the
// game. Its templates are in content/templates/gallery.
class Gallery final : public ScreenHolder, public IScreenSettingsAssetBundleLoader {
  ENGINE_TYPE(Gallery)
 public:
  std::string GetScreenAsset(ScreenType type, const std::string& prefabKey) override;

 private:
  void OnStart() override;
  void OnFrame() override { OnUpdate(); }

  std::shared_ptr<AppContext> m_Context = engine::Make<AppContext>();
};

// All widgets, in sections beside each other.
class GalleryScreen final : public ScreenView<GalleryScreen> {
  ENGINE_TYPE(GalleryScreen)
 public:
  void ShowMessage();
  void ShowQuestion();
  void ShowSlowOne();
};

// A popup for each key: "message", "question", "slow".
class GalleryPopup final : public ScreenView<GalleryPopup> {
  ENGINE_TYPE(GalleryPopup)
 private:
  engine::Task<> OnFadeIn() override;
  engine::Task<> OnFadeOut() override;
};

// Keeps its screen waiting, to show what is seen meanwhile.
class SlowWidget final : public ScreenWidget, public IInitializeAsync {
  ENGINE_TYPE(SlowWidget)
  engine::Task<> InitializeAsync() override;
  void DeInitialize() override {}
};

}  // namespace velmora
