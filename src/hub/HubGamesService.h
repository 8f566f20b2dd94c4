#pragma once

#include <vector>

#include "framework/app/Context.h"
#include "framework/games/GameHandle.h"

namespace velmora {

// The games of the lobby. One is played at a time.
class HubGamesService final : public engine::Object, public IInitializeWithContext<IContext> {
 public:
  void Initialize(engine::Ref<IContext> context) override;
  void DeInitialize() override {}

  // In the order in which the lobby shows them.
  const std::vector<std::shared_ptr<IGameHandle>>& ActiveGames() const { return m_ActiveGames; }

  // Fetches what the game needs; whether it can be played then.
  engine::Task<bool> DownloadGame(std::shared_ptr<IGameHandle> game);
  // Opens the game and ends when the player has left it; at once while one is being played or when
  // the game has to be downloaded first. Throws when it can't be opened; the lobby is back then.
  engine::Task<> RunGame(std::shared_ptr<IGameHandle> game);

 private:
  engine::Task<> PlayGame(std::shared_ptr<IGameHandle> game);

  std::vector<std::shared_ptr<IGameHandle>> m_ActiveGames;
  std::shared_ptr<IGameHandle> m_RunningGame;
};

}  // namespace velmora
