#include "meta/city/scene/CityBlueprintsScene.h"

#include "engine/task/Waits.h"
#include "framework/screens/ScreenHolderStack.h"
#include "framework/services/Locator.h"
#include "meta/city/screens/CityBlueprintsCityScreen.h"
#include "services/ChannelId.h"
#include "services/VibrationService.h"

namespace velmora {

using engine::Task;

ENGINE_DESCRIBE(CityBlueprintsScene) { fields.Add("ScreenHolder", m_ScreenHolder); }

void CityBlueprintsScene::RegisterDependencies(IDependencyManager& manager) {
  manager.Register(engine::Make<VibrationService>());
  manager.Register(m_ScreenHolder->shared_from_this(), "CityScreenHolder");
}

Task<> CityBlueprintsScene::OnActivate(engine::Ref<ITypeLocator>) {
  GetSceneContext()->Services().Get<ScreenHolderStack>()->ActivateScreenHolder(
      engine::Ref<IScreenHolder>(m_ScreenHolder));
  co_await m_ScreenHolder->Show(CityBlueprintsCityScreen::ID).WaitForShow();
}

Task<GameResult> CityBlueprintsScene::Play() {
  co_await engine::Until([this] { return m_ScreenHolder->IsLeft(); });
  co_return GameResult();
}

Task<> CityBlueprintsScene::OnDeActivate() {
  Messages().Publish(ChannelId::ON_CITY_BLEUPRINTS_LEFT);
  return {};
}

void CityBlueprintsScene::OnPause(bool isPaused) {
  if (!isPaused) Messages().Publish(ChannelId::ON_APP_RESUME);
}

}  // namespace velmora
