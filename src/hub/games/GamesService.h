#pragma once

#include <optional>
#include <string>

#include "engine/object/Signal.h"
#include "framework/games/GameHandle.h"

namespace velmora {

// Plays the games of a list, one at a time.
class GamesService : public engine::Object, public IInitializeWithContext<IContext> {
 public:
  void DeInitialize() override {}

  // Fetches what the game needs; whether it can be played then.
  engine::Task<bool> DownloadGame(std::shared_ptr<IGameHandle> game);
  // Opens the game and ends when the player has left it; with the reason when it failed, and the
  // lobby is back then. At once while another one is being played, or when the game has to be
  // downloaded first.
  engine::Task<std::optional<std::string>> RunGame(std::shared_ptr<IGameHandle> game);

  // Around the play itself.
  engine::Signal<> GameStarting;
  engine::Signal<> GameFinished;

 private:
  engine::Task<> PlayGame(std::shared_ptr<IGameHandle> game, engine::Ref<IGame> running);

  std::shared_ptr<IGameHandle> m_RunningGame;
};

}  // namespace velmora
