#include "hub/MainScreenHolder.h"

#include "engine/canvas/Canvas.h"
#include "framework/services/Locator.h"
#include "framework/settings/SettingsManager.h"
#include "hub/SlotExitScreen.h"

namespace velmora {

ENGINE_DESCRIBE(MainScreenHolder) {
  ScreenHolder::DescribeTo(fields);
  fields.Add("BannerBackground", m_BannerBackground);
}

void MainScreenHolder::Initialize(engine::Ref<IContext> context) {
  ScreenHolder::Initialize(
      context,
      engine::Make<ScreenLoader>(context->Settings().GetAll<IScreenSettingsAssetBundleLoader>()));
  m_AdsService = context->Services().Get<IAdsService>();
  m_AdsService->RegisterBannerSizeListener(engine::Ref<IBannerSizeListener>(this), true);
}

void MainScreenHolder::DeInitialize() {
  ScreenHolder::DeInitialize();
  if (m_AdsService) m_AdsService->UnregisterBannerSizeListener(this);
}

void MainScreenHolder::ProcessBannerHeight(float heightPixels) {
  const float height = heightPixels / GetNode().FindInParents<engine::Canvas>()->GetScaleFactor();
  GetNode().SetOffsets({0, height}, {0, 0});
  m_BannerBackground->SetHeight(height);
}

void MainScreenHolder::OnCloseLastScreen() { Show(SlotExitScreen::ID); }

}  // namespace velmora
