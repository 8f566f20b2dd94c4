#include "hub/GamesService.h"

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
  try {
    co_await PlayGame(game);
  } catch (const std::exception& error) {
    engine::LogError("Game {} has failed: {}", game->Settings().GetName(), error.what());
    failure = error.what();
  }
  m_RunningGame = nullptr;
  co_return failure;
}

Task<> GamesService::PlayGame(std::shared_ptr<IGameHandle> game) {
  // When this fails the scene service has already gone back.
  const Ref<IGame> running = co_await game->LoadGame();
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
}

}  // namespace velmora
