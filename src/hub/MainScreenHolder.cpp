#include "hub/MainScreenHolder.h"

#include "framework/settings/SettingsManager.h"
#include "hub/SlotExitScreen.h"

namespace velmora {

ENGINE_DESCRIBE(MainScreenHolder) { ScreenHolder::DescribeTo(fields); }

void MainScreenHolder::Initialize(engine::Ref<IContext> context) {
  ScreenHolder::Initialize(
      context,
      engine::Make<ScreenLoader>(context->Settings().GetAll<IScreenSettingsAssetBundleLoader>()));
}

void MainScreenHolder::OnCloseLastScreen() { Show(SlotExitScreen::ID); }

}  // namespace velmora
