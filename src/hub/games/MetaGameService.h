#pragma once

#include <map>

#include "framework/app/Context.h"
#include "hub/games/GamesService.h"

namespace velmora {

// The games around the slots. They can also be opened from a slot, so it lives as long as the
// application.
class MetaGameService final : public GamesService {
 public:
  void Initialize(engine::Ref<IContext> context) override;

  // By the id of their settings.
  const std::map<engine::Guid, std::shared_ptr<IGameHandle>>& ActiveMetaGames() const {
    return m_ActiveMetaGames;
  }

 private:
  std::map<engine::Guid, std::shared_ptr<IGameHandle>> m_ActiveMetaGames;
};

}  // namespace velmora
