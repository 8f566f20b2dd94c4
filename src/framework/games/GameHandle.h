#pragma once

#include "framework/app/Context.h"
#include "framework/scenes/SceneSetting.h"
#include "framework/settings/SettingsCollection.h"

namespace velmora {

class ISceneService;

// What a game returns when the player leaves it.
struct GameResult {};

// A scene that can be played.
class IGame {
 public:
  virtual ~IGame() = default;
  virtual engine::Task<GameResult> Play() = 0;
};

// Where the content of a game comes from.
class IGameBundleAssetProvider {
 public:
  virtual ~IGameBundleAssetProvider() = default;
  virtual bool IsReady() const = 0;  // on the device
  virtual bool IsLoading() const = 0;
  // Fetches it if need be; whether it is ready then.
  virtual engine::Task<bool> LoadAssetBundle() = 0;
};

// Content that comes with the game itself.
class BuiltInAssetProvider final : public engine::Object, public IGameBundleAssetProvider {
 public:
  bool IsReady() const override { return true; }
  bool IsLoading() const override { return false; }
  engine::Task<bool> LoadAssetBundle() override { co_return true; }
};

class IGameHandle;

// One game of the hub: a slot machine, the city. Its own settings may stand below it.
class GameModuleSetting : public SettingsCollection {
 public:
  void DescribeTo(engine::Fields& fields);

  std::string IconTemplate;  // the template of its thumbnail
  SceneSettingId MainGameScene;
  LoadingType Loading = LoadingType::Additive;

  virtual std::shared_ptr<IGameHandle> ConstructGameHandle(
      std::shared_ptr<IGameBundleAssetProvider> assetProvider) = 0;
};
using GameModuleSettingsId = SettingsID<GameModuleSetting>;

// Opens and closes a game:
//
//   if (!handle->IsReadyToLoad()) co_await handle->PrepareGameForLoad();
//   const auto game = co_await handle->LoadGame();
//   co_await game->Play();
//   co_await handle->UnloadGame();
class IGameHandle : public IInitializeWithContext<IContext> {
 public:
  virtual bool IsReadyToLoad() const = 0;
  virtual GameModuleSetting& Settings() const = 0;
  virtual IGameBundleAssetProvider& AssetProvider() const = 0;
  virtual engine::Task<bool> PrepareGameForLoad() = 0;
  virtual engine::Task<engine::Ref<IGame>> LoadGame() = 0;
  virtual engine::Task<> UnloadGame() = 0;
};

class BaseGameHandle : public engine::Object, public IGameHandle {
 public:
  BaseGameHandle(engine::Ref<GameModuleSetting> settings,
                 std::shared_ptr<IGameBundleAssetProvider> assetProvider)
      : m_Settings(std::move(settings)), m_AssetProvider(std::move(assetProvider)) {}

  void Initialize(engine::Ref<IContext> context) override;
  void DeInitialize() override;

  bool IsReadyToLoad() const override { return m_AssetProvider->IsReady(); }
  GameModuleSetting& Settings() const override { return *m_Settings; }
  IGameBundleAssetProvider& AssetProvider() const override { return *m_AssetProvider; }
  engine::Task<bool> PrepareGameForLoad() override { return m_AssetProvider->LoadAssetBundle(); }
  engine::Task<engine::Ref<IGame>> LoadGame() override;
  engine::Task<> UnloadGame() override;

 private:
  engine::Ref<GameModuleSetting> m_Settings;
  std::shared_ptr<IGameBundleAssetProvider> m_AssetProvider;
  engine::Ref<IContext> m_Context;
  engine::Ref<ISceneService> m_SceneService;
};

}  // namespace velmora
