#pragma once

#include <vector>

#include "framework/app/Context.h"
#include "hub/games/GamesService.h"

namespace velmora {

// The slots of the lobby.
class HubGamesService final : public GamesService {
 public:
  void Initialize(engine::Ref<IContext> context) override;

  // In the order in which the lobby shows them.
  const std::vector<std::shared_ptr<IGameHandle>>& ActiveGames() const { return m_ActiveGames; }

 private:
  std::vector<std::shared_ptr<IGameHandle>> m_ActiveGames;
};

}  // namespace velmora
