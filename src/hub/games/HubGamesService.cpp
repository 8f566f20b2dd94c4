#include "hub/games/HubGamesService.h"

#include "framework/services/Locator.h"
#include "framework/settings/SettingsManager.h"
#include "hub/games/HubGameModuleSettingsCollection.h"

namespace velmora {

void HubGamesService::Initialize(engine::Ref<IContext> context) {
  for (const HubActiveGame& game :
       context->Settings().Get<HubGameModuleSettingsCollection>()->ActiveGames) {
    if (auto handle = game.ConstructGameHandle(context)) m_ActiveGames.push_back(std::move(handle));
  }
}

}  // namespace velmora
