#include "hub/HubGamesService.h"

#include "engine/log/Log.h"
#include "framework/services/Locator.h"
#include "framework/settings/SettingsManager.h"
#include "hub/HubGameModuleSettingsCollection.h"
#include "services/delivery/AssetDeliveryGameBundleAssetProvider.h"

namespace velmora {

using engine::Make;
using engine::Ref;
using engine::Task;

namespace {

std::shared_ptr<IGameBundleAssetProvider> CreateGameBundleProvider(
    const HubActiveGame& game, const Ref<IAssetDeliveryService>& delivery) {
  if (game.DeliveryType == GameDeliveryType::NonAddressable) return Make<BuiltInAssetProvider>();
  return Make<AssetDeliveryGameBundleAssetProvider>(game.AssetPack, delivery);
}

}  // namespace

void HubGamesService::Initialize(Ref<IContext> context) {
  const auto delivery = context->Services().Get<IAssetDeliveryService>();
  for (const HubActiveGame& game :
       context->Settings().Get<HubGameModuleSettingsCollection>()->ActiveGames) {
    if (!game.Game.IsValid()) continue;
    auto handle = game.Game->ConstructGameHandle(CreateGameBundleProvider(game, delivery));
    handle->Initialize(context);
    m_ActiveGames.push_back(std::move(handle));
  }
}

Task<bool> HubGamesService::DownloadGame(std::shared_ptr<IGameHandle> game) {
  return game->PrepareGameForLoad();
}

Task<> HubGamesService::RunGame(std::shared_ptr<IGameHandle> game) {
  if (m_RunningGame || !game->IsReadyToLoad()) co_return;
  m_RunningGame = game;
  std::exception_ptr error;
  try {
    co_await PlayGame(game);
  } catch (const std::exception& failure) {
    engine::LogError("Game {} has failed: {}", game->Settings().GetName(), failure.what());
    error = std::current_exception();
  }
  m_RunningGame = nullptr;
  if (error) std::rethrow_exception(error);
}

Task<> HubGamesService::PlayGame(std::shared_ptr<IGameHandle> game) {
  // When this fails the scene service has already gone back.
  const Ref<IGame> running = co_await game->LoadGame();
  engine::LogInfo("Run game: {}", game->Settings().GetName());
  std::exception_ptr error;
  try {
    co_await running->Play();
  } catch (const std::exception&) {
    error = std::current_exception();
  }
  co_await game->UnloadGame();
  if (error) std::rethrow_exception(error);
}

}  // namespace velmora
