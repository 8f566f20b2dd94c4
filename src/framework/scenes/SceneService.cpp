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

namespace {

// For steps of leaving a scene: the next ones must be taken whatever fails.
Task<> Attempt(std::function<Task<>()> step) {
  try {
    co_await step();
  } catch (const std::exception& exception) {
    engine::LogError("A scene is not left as it should be: {}", exception.what());
  }
}

}  // namespace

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
  if (change.operation) {
    change.loader->RegisterJob(
        MakeJob([=, operation = change.operation] { operation->SetActive(target->MainScene()); }));
  }
  if (isNew) change.loader->RegisterJob(StartSceneJob(target, 1));
}

std::shared_ptr<ISceneOperation> SceneService::LoadScene(
    SceneSettingId sceneId, LoadingType type,
    std::vector<std::shared_ptr<engine::Object>> sceneParams) {
  Change change;
  change.operation = engine::Make<SceneOperation>();
  for (auto& parameter : sceneParams) change.delivery->Register(std::move(parameter));
  engine::Forget(RunLoad(std::move(sceneId), type, change));
  return change.operation;
}

Task<> SceneService::RunLoad(SceneSettingId id, LoadingType type, Change change) {
  std::exception_ptr error;
  try {
    co_await m_Changes->Add([=, this] { return Open(id, type, change); });
  } catch (const std::exception& exception) {
    engine::LogError("Scene {} can't be loaded: {}", id.ToText(), exception.what());
    error = std::current_exception();
  } catch (const engine::Cancelled&) {
    // The program ends. Who waits for the scene would keep it, and so wait for ever.
    change.operation->Finish(std::current_exception());
    throw;
  }
  change.operation->Finish(error);
}

Task<> SceneService::Open(SceneSettingId id, LoadingType type, Change change) {
  if (IsOnStack(id)) {
    throw std::logic_error(fmt::format("Scene {} is already loaded on stack!", id.ToText()));
  }
  if (!id.IsValid()) throw InvalidSettingIdException(engine::ClassName<SceneSetting>());
  const bool replacesOthers = type == LoadingType::Single && !m_SceneStack.empty();
  if (replacesOthers && !id->LoadingScene.IsValid()) {
    throw std::invalid_argument(
        "Trying to load scene without loading, please provide transition scene");
  }

  // A scene that shows the progress finds the queue here.
  change.delivery->Register(change.loader);
  ShowLoadingScene(id->LoadingScene, change);
  if (replacesOthers) {
    for (auto other = m_SceneStack.rbegin(); other != m_SceneStack.rend(); ++other) {
      const Context scene = FindLoaded(*other);
      if (scene == change.loading) continue;
      change.loader->RegisterJob(
          engine::Make<FunctionJob>([=, this](const auto&) { return Leave(scene); }, 2));
    }
  } else if (type == LoadingType::Additive && !m_SceneStack.empty()) {
    change.deactivated = FindLoaded(m_SceneStack.back());
    change.loader->RegisterJob(DeActivateSceneJob(change.deactivated, 0));
  }
  Context target = FindLoaded(id);
  if (!target) target = engine::Make<LoadedSceneContext>(id, m_Listeners);
  AddOpening(target, change);
  HideLoadingScene(change);
  change.loader->RegisterJob(FinishLoadingSceneJob(target));
  co_await Execute(change, target);
}

// A change that fails must not keep the player behind the loading scene.
Task<> SceneService::Execute(Change change, Context scene) {
  std::exception_ptr error;
  try {
    co_await change.loader->Execute();
  } catch (const std::exception&) {
    error = std::current_exception();
  }
  if (!error) co_return;
  co_await GoBack(std::move(change), std::move(scene));
  std::rethrow_exception(error);
}

// After a failed change: ends its scene and wakes the one below, as far as that is still loaded.
Task<> SceneService::GoBack(Change change, Context scene) {
  co_await Leave(std::move(scene));
  if (change.deactivated && !change.deactivated->IsActive()) {
    co_await Attempt(
        [=] { return change.deactivated->Activate(Ref<ITypeLocator>(change.delivery)); });
  }
  if (change.loading) co_await Leave(change.loading);
}

// It is gone afterwards even if it fails to end.
Task<> SceneService::Leave(Context scene) {
  std::erase(m_SceneStack, scene->SceneId());
  std::erase(m_LoadedScenes, scene);
  if (scene->IsActive()) co_await Attempt([=] { return scene->DeActivate(); });
  co_await Attempt([=] { return scene->Finish(), Task<>(); });
  co_await Attempt([=] { return scene->DeInitialize(), Task<>(); });
  co_await Attempt([=] { return scene->Unload({}); });
}

Task<> SceneService::CloseScene(SceneSettingId closeSceneId) {
  co_await m_Changes->Add([=, this] { return Close(closeSceneId); });
}

Task<> SceneService::Close(SceneSettingId id) {
  if (!IsOnStack(id)) {
    throw std::logic_error(fmt::format("Scene {} is not on stack!!!", id.ToText()));
  }
  Change change;
  change.delivery->Register(change.loader);
  const Context closed = FindLoaded(id);
  const bool isTop = m_SceneStack.back() == id;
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
  change.loader->RegisterJob(MakeJob([=, this] { std::erase(m_SceneStack, id); }));
  if (!id->KeepLoadedInCache) {
    change.loader->RegisterJob(FinishSceneJob(closed, 0));
    change.loader->RegisterJob(DeInitializeSceneJob(closed, 0));
    change.loader->RegisterJob(UnloadSceneJob(closed, 1));
    change.loader->RegisterJob(MakeJob([=, this] { std::erase(m_LoadedScenes, closed); }));
  }
  if (isTop) {
    change.loader->RegisterJob(ActivateSceneJob(below, change.delivery, 1));
    HideLoadingScene(change);
  }
  co_await Execute(change, closed);
}

Task<> SceneService::WaitForChanges() {
  return m_Changes->Add([] { return Task<>(); });
}

Task<> SceneService::UnloadAllCachedScenes() {
  co_await m_Changes->Add([this] { return CloseAll(); });
}

Task<> SceneService::CloseAll() {
  while (!m_LoadedScenes.empty()) co_await Leave(m_LoadedScenes.front());
}

Task<> SceneService::AdoptScene(SceneSettingId sceneId, Ref<engine::Scene> scene) {
  Change change;
  const Context adopted = engine::Make<LoadedSceneContext>(sceneId, m_Listeners);
  adopted->Adopt(std::move(scene));
  AddOpening(adopted, change);
  co_await change.loader->Execute();
}

}  // namespace velmora
