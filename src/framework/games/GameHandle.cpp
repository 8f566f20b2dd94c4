/*
 * Carries a game from its settings to a running scene and back. Initialize must come before
 * LoadGame and UnloadGame, because both work through the scene service that it fetches from the
 * context.
 */
#include "framework/games/GameHandle.h"

#include <stdexcept>

#include "framework/scenes/SceneService.h"
#include "framework/services/Locator.h"

namespace velmora {

using engine::Ref;
using engine::Task;

void GameModuleSetting::DescribeTo(engine::Fields& fields) {
  SettingsCollection::DescribeTo(fields);
  fields.Add("IconTemplate", IconTemplate);
  fields.Add("MainGameScene", MainGameScene);
  fields.Add("LoadingType", Loading);
}

void BaseGameHandle::Initialize(Ref<IContext> context) {
  m_Context = context;
  // Only a provider that also implements the context interface takes part; for others, or for
  // none, the cast gives null and the step is skipped.
  if (auto* provider = dynamic_cast<IInitializeWithContext<IContext>*>(m_AssetProvider.get())) {
    provider->Initialize(context);
  }
  m_SceneService = context->Services().Get<ISceneService>();
}

void BaseGameHandle::DeInitialize() {
  if (auto* provider = dynamic_cast<IInitializeWithContext<IContext>*>(m_AssetProvider.get())) {
    provider->DeInitialize();
  }
}

Task<Ref<IGame>> BaseGameHandle::LoadGame() {
  // The setting tells the scene's services which game they belong to.
  const auto operation = m_SceneService->LoadScene(m_Settings->MainGameScene, m_Settings->Loading,
                                                   {m_Settings->shared_from_this()});
  const Ref<IScene> scene = co_await operation->WaitForSceneActivate();
  // The game is whatever active scene implements IGame, so the cast decides at run time whether
  // the setting names a playable scene.
  if (auto* game = dynamic_cast<IGame*>(scene.Get())) co_return game;
  throw std::invalid_argument(m_Settings->MainGameScene->GetName() +
                              " is not GameScene and we have no IGame Implementation");
}

Task<> BaseGameHandle::UnloadGame() {
  co_await m_SceneService->CloseScene(m_Settings->MainGameScene);
  // The provider is let go only after the wait for the scene's closing has ended.
  DeInitialize();
}

}  // namespace velmora
