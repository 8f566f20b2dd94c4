#include "hub/games/GamesService.h"

#include "engine/log/Log.h"

namespace velmora {

using engine::Ref;
using engine::Task;

Task<bool> GamesService::DownloadGame(std::shared_ptr<IGameHandle> game) {
  return game->PrepareGameForLoad();
}

Task<std::optional<std::string>> GamesService::RunGame(std::shared_ptr<IGameHandle> game) {
  if (m_RunningGame || !game->IsReadyToLoad()) co_return std::nullopt;
  m_RunningGame = game;
  std::optional<std::string> failure;
  std::string_view what = "Game Loading failed";
  try {
    // When this fails the scene service has already gone back.
    const Ref<IGame> running = co_await game->LoadGame();
    what = "Game failed";
    co_await PlayGame(game, running);
  } catch (const std::exception& error) {
    engine::LogError("{} : {}: {}", what, game->Settings().GetName(), error.what());
    failure = error.what();
  }
  m_RunningGame = nullptr;
  co_return failure;
}

Task<> GamesService::PlayGame(std::shared_ptr<IGameHandle> game, Ref<IGame> running) {
  engine::LogInfo("Run game: {}", game->Settings().GetName());
  std::exception_ptr error;
  try {
    GameStarting.Emit();
    co_await running->Play();
  } catch (const std::exception&) {
    error = std::current_exception();
  }
  try {
    GameFinished.Emit();
  } catch (const std::exception&) {
    engine::KeepFirstFailure(error);
  }
  co_await game->UnloadGame();
  if (error) std::rethrow_exception(error);
  engine::LogInfo("Game result: {} was left", game->Settings().GetName());
}

}  // namespace velmora
