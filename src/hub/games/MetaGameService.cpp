#include "hub/games/MetaGameService.h"

#include "framework/settings/SettingsManager.h"
#include "hub/games/HubGameModuleSettingsCollection.h"

namespace velmora {

void MetaGameService::Initialize(engine::Ref<IContext> context) {
  for (const HubActiveGame& game :
       context->Settings().Get<MetaGameModuleSettingsCollection>()->ActiveGames) {
    auto handle = game.ConstructGameHandle(context);
    if (handle && !m_ActiveMetaGames.emplace(game.Game.GetID(), std::move(handle)).second) {
      throw std::invalid_argument(game.Game.ToText() + " is listed twice");
    }
  }
}

}  // namespace velmora
