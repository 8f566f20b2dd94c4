#include "framework/scenes/SceneService.h"

#include <fmt/format.h>

#include <algorithm>
#include <stdexcept>

#include "engine/log/Log.h"
#include "engine/scene/SceneManager.h"
#include "framework/jobs/FunctionJob.h"

namespace velmora {

using engine::Ref;
using engine::Task;

void SceneService::RegisterSceneLoadListener(Ref<ISceneLoadListener> listener) {
  m_Listeners->Add(std::move(listener));
}

void SceneService::UnRegisterSceneLoadListener(Ref<ISceneLoadListener> listener) {
  m_Listeners->Remove(listener);
}

SceneService::Context SceneService::FindLoaded(const SceneSettingId& id) const {
  for (const Context& scene : m_LoadedScenes) {
    if (scene->SceneId() == id) return scene;
  }
  return nullptr;
}

bool SceneService::IsOnStack(const SceneSettingId& id) const {
  return std::find(m_SceneStack.begin(), m_SceneStack.end(), id) != m_SceneStack.end();
}

void SceneService::ShowLoadingScene(const SceneSettingId& loadingSceneId, Change& change) {
  if (!loadingSceneId.IsValid()) return;
  change.loading = FindLoaded(loadingSceneId);
  // While the program starts its own loading scene is there already, and stays to the end.
  if (!change.loading && engine::Scenes().Find(loadingSceneId->SceneName)) return;
  if (!change.loading) {
    change.loading = engine::Make<LoadedSceneContext>(loadingSceneId);
    change.loader->RegisterJob(LoadSceneJob(change.loading, 0));
    change.loader->RegisterJob(InitializeSceneJob(change.loading, m_Context, 0));
    change.loader->RegisterJob(
        MakeJob([this, scene = change.loading] { m_LoadedScenes.push_back(scene); }));
    change.loader->RegisterJob(StartSceneJob(change.loading, 1));
  }
  change.loader->RegisterJob(ActivateSceneJob(change.loading, change.delivery, 1));
}

void SceneService::HideLoadingScene(Change& change) {
  if (!change.loading) return;
  change.loader->RegisterJob(DeActivateSceneJob(change.loading, 0));
  if (change.loading->SceneId()->KeepLoadedInCache) return;
  change.loader->RegisterJob(FinishSceneJob(change.loading, 0));
  change.loader->RegisterJob(DeInitializeSceneJob(change.loading, 0));
  change.loader->RegisterJob(
      MakeJob([this, scene = change.loading] { std::erase(m_LoadedScenes, scene); }));
  change.loader->RegisterJob(LoadCleanupJob(0));
  change.loader->RegisterJob(UnloadSceneJob(change.loading, 0));
}

void SceneService::AddOpening(const Context& target, Change& change) {
  const bool isNew = !FindLoaded(target->SceneId());
  if (isNew) {
    change.loader->RegisterJob(LoadSceneJob(target, 3));
    change.loader->RegisterJob(MakeJob([=, this] { m_LoadedScenes.push_back(target); }));
    change.loader->RegisterJob(InitializeSceneJob(target, m_Context, 1));
  }
  change.loader->RegisterJob(MakeJob([=, this] { m_SceneStack.push_back(target->SceneId()); }));
  change.loader->RegisterJob(ActivateSceneJob(target, change.delivery, 1));
  if (isNew) change.loader->RegisterJob(StartSceneJob(target, 1));
}

void SceneService::AddClosing(const Context& scene, Change& change, float endWeight) {
  change.loader->RegisterJob(FinishSceneJob(scene, 0));
  change.loader->RegisterJob(DeInitializeSceneJob(scene, endWeight));
  change.loader->RegisterJob(UnloadSceneJob(scene, 1));
  change.loader->RegisterJob(MakeJob([=, this] { std::erase(m_LoadedScenes, scene); }));
}

std::shared_ptr<ISceneOperation> SceneService::LoadScene(
    SceneSettingId sceneId, LoadingType type,
    std::vector<std::shared_ptr<engine::Object>> sceneParams) {
  if (IsOnStack(sceneId)) {
    throw std::logic_error(fmt::format("Scene {} is already loaded on stack!", sceneId.ToText()));
  }
  if (!sceneId.IsValid()) throw InvalidSettingIdException(engine::ClassName<SceneSetting>());
  const bool replacesOthers = type == LoadingType::Single && !m_SceneStack.empty();
  if (replacesOthers && !sceneId->LoadingScene.IsValid()) {
    throw std::invalid_argument(
        "Trying to load scene without loading, please provide transition scene");
  }

  Change change;
  for (auto& parameter : sceneParams) change.delivery->Register(std::move(parameter));
  // A scene that shows the progress finds the queue here.
  change.delivery->Register(change.loader);

  ShowLoadingScene(sceneId->LoadingScene, change);
  if (type != LoadingType::Overlay && !m_SceneStack.empty()) {
    change.deactivated = FindLoaded(m_SceneStack.back());
    change.loader->RegisterJob(DeActivateSceneJob(change.deactivated, 0));
  }
  if (replacesOthers) {
    for (auto id = m_SceneStack.rbegin(); id != m_SceneStack.rend(); ++id) {
      const Context scene = FindLoaded(*id);
      if (scene == change.loading) continue;
      change.loader->RegisterJob(MakeJob([this, id = *id] { std::erase(m_SceneStack, id); }));
      AddClosing(scene, change, 1);
    }
    change.deactivated = nullptr;
  }
  Context target = FindLoaded(sceneId);
  if (!target) target = engine::Make<LoadedSceneContext>(sceneId, m_Listeners);
  AddOpening(target, change);
  HideLoadingScene(change);
  change.loader->RegisterJob(FinishLoadingSceneJob(target));
  engine::Forget(RunLoad(std::move(change), target));
  return target;
}

Task<> SceneService::RunLoad(Change change, Context target) {
  std::exception_ptr error;
  try {
    co_await change.loader->Execute();
  } catch (const std::exception& exception) {
    engine::LogError("Scene {} can't be loaded: {}", target->SceneId().ToText(), exception.what());
    error = std::current_exception();
  } catch (const engine::Cancelled&) {
    // The program ends. Who waits for the scene would keep it, and so wait for ever.
    target->Finish(std::current_exception());
    throw;
  }
  if (error) co_await GoBack(std::move(change), target);
  target->Finish(error);
}

// After a failed change: ends its scene and wakes the one below, as far as that is still loaded.
Task<> SceneService::GoBack(Change change, Context target) {
  std::erase(m_SceneStack, target->SceneId());
  std::erase(m_LoadedScenes, target);
  try {
    co_await target->Unload({});
    if (change.deactivated && !change.deactivated->IsActive()) {
      co_await change.deactivated->Activate(Ref<ITypeLocator>(change.delivery));
    }
    if (change.loading) {
      if (change.loading->IsActive()) co_await change.loading->DeActivate();
      std::erase(m_LoadedScenes, change.loading);
      co_await change.loading->Unload({});
    }
  } catch (const std::exception& exception) {
    engine::LogError("Going back fails too: {}", exception.what());
  } catch (const engine::Cancelled&) {
    // The program ends: the caller still has to tell those who wait.
  }
}

Task<> SceneService::CloseScene(SceneSettingId closeSceneId) {
  if (!IsOnStack(closeSceneId)) {
    throw std::logic_error(fmt::format("Scene {} is not on stack!!!", closeSceneId.ToText()));
  }
  Change change;
  change.delivery->Register(change.loader);
  const Context closed = FindLoaded(closeSceneId);
  const bool isTop = m_SceneStack.back() == closeSceneId;
  Context below;
  if (isTop) {
    if (m_SceneStack.size() == 1) {
      throw std::logic_error("There is no scene is not on stack!!!");
    }
    below = FindLoaded(m_SceneStack[m_SceneStack.size() - 2]);
    change.deactivated = below;
    ShowLoadingScene(below->SceneId()->LoadingScene, change);
    change.loader->RegisterJob(DeActivateSceneJob(closed, 0));
  }
  change.loader->RegisterJob(MakeJob([=, this] { std::erase(m_SceneStack, closeSceneId); }));
  if (!closeSceneId->KeepLoadedInCache) AddClosing(closed, change);
  if (isTop) {
    change.loader->RegisterJob(ActivateSceneJob(below, change.delivery, 1));
    HideLoadingScene(change);
  }
  std::exception_ptr error;
  try {
    co_await change.loader->Execute();
  } catch (const std::exception&) {
    error = std::current_exception();
  }
  if (!error) co_return;
  // A scene that fails to end must not keep the player behind the loading scene.
  co_await GoBack(std::move(change), closed);
  std::rethrow_exception(error);
}

Task<> SceneService::UnloadAllCachedScenes() {
  Change change;
  for (const Context& scene : m_LoadedScenes) {
    change.loader->RegisterJob(
        MakeJob([this, id = scene->SceneId()] { std::erase(m_SceneStack, id); }));
    if (scene->IsActive()) change.loader->RegisterJob(DeActivateSceneJob(scene, 0));
    AddClosing(scene, change);
  }
  co_await change.loader->Execute();
}

Task<> SceneService::AdoptScene(SceneSettingId sceneId, Ref<engine::Scene> scene) {
  Change change;
  const Context adopted = engine::Make<LoadedSceneContext>(sceneId, m_Listeners);
  adopted->Adopt(std::move(scene));
  AddOpening(adopted, change);
  co_await change.loader->Execute();
}

}  // namespace velmora
