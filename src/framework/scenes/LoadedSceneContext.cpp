#include "framework/scenes/LoadedSceneContext.h"

#include <stdexcept>

#include "engine/log/LogFailure.h"
#include "engine/scene/SceneManager.h"
#include "framework/jobs/FunctionJob.h"

namespace velmora {

using engine::Ref;
using engine::Task;

void LoadedSceneContext::Tell(void (ISceneLoadListener::*event)(IScene&, engine::Scene&)) const {
  if (!m_Listeners) return;
  m_Listeners->ForEach([&](ISceneLoadListener& listener) {
    engine::LogFailure([&] { (listener.*event)(*m_MainScene, *m_Scene); }, "A listener of {} fails",
                       m_Scene->GetName());
  });
}

Task<> LoadedSceneContext::Load(Progress progress) {
  if (!m_Scene) {
    m_Scene = co_await engine::Scenes().LoadAsync(m_SceneId->SceneName, engine::SceneMode::Additive,
                                                  progress);
  }
  // Of several the last one counts.
  for (const auto& node : m_Scene->GetRoot().GetChildren()) {
    if (auto* scene = node->Find<IScene>()) m_MainScene = scene;
  }
  if (!m_MainScene) {
    throw std::invalid_argument(m_Scene->GetName() + " does not have a main IScene component");
  }
  Tell(&ISceneLoadListener::OnSceneLoaded);
}

Task<> LoadedSceneContext::Initialize(Ref<IContext> context) {
  co_await m_MainScene->Initialize(std::move(context));
  m_IsInitialized = true;
}

Task<> LoadedSceneContext::Start() {
  m_IsStarted = true;
  return m_MainScene->StartScene();
}

void LoadedSceneContext::Finish() {
  if (std::exchange(m_IsStarted, false)) m_MainScene->FinishScene();
}

void LoadedSceneContext::DeInitialize() {
  if (std::exchange(m_IsInitialized, false)) m_MainScene->DeInitialize();
}

Task<> LoadedSceneContext::Activate(Ref<ITypeLocator> dataDelivery) {
  m_Scene->GetRoot().SetActive(true);
  engine::Scenes().SetActive(*m_Scene);
  co_await m_MainScene->Activate(std::move(dataDelivery));
  m_IsActive = true;
  Tell(&ISceneLoadListener::OnSceneActivated);
}

Task<> LoadedSceneContext::DeActivate() {
  m_IsActive = false;
  co_await m_MainScene->DeActivate();
  m_Scene->GetRoot().SetActive(false);
  Tell(&ISceneLoadListener::OnSceneDeactivated);
}

Task<> LoadedSceneContext::Unload(Progress progress) {
  if (!m_Scene) co_return;
  if (m_MainScene) Tell(&ISceneLoadListener::OnSceneUnloaded);
  m_MainScene = nullptr;
  co_await engine::Scenes().UnloadAsync(std::exchange(m_Scene, nullptr), progress);
}

std::shared_ptr<Job> LoadSceneJob(LoadedScene scene, float weight) {
  return engine::Make<FunctionJob>(
      [scene](FunctionJob::Progress progress) { return scene->Load(std::move(progress)); }, weight);
}

std::shared_ptr<Job> UnloadSceneJob(LoadedScene scene, float weight) {
  return engine::Make<FunctionJob>(
      [scene](FunctionJob::Progress progress) { return scene->Unload(std::move(progress)); },
      weight);
}

std::shared_ptr<Job> InitializeSceneJob(LoadedScene scene, Ref<IContext> context, float weight) {
  return engine::Make<FunctionJob>([=](const auto&) { return scene->Initialize(context); }, weight);
}

std::shared_ptr<Job> StartSceneJob(LoadedScene scene, float weight) {
  return engine::Make<FunctionJob>([=](const auto&) { return scene->Start(); }, weight);
}

std::shared_ptr<Job> ActivateSceneJob(LoadedScene scene, std::shared_ptr<RuntimeDataDelivery> data,
                                      float weight) {
  return engine::Make<FunctionJob>(
      [=](const auto&) { return scene->Activate(Ref<ITypeLocator>(data)); }, weight);
}

std::shared_ptr<Job> DeActivateSceneJob(LoadedScene scene, float weight) {
  return engine::Make<FunctionJob>([=](const auto&) { return scene->DeActivate(); }, weight);
}

std::shared_ptr<Job> FinishSceneJob(LoadedScene scene, float weight) {
  return MakeJob([scene] { scene->Finish(); }, weight);
}

std::shared_ptr<Job> DeInitializeSceneJob(LoadedScene scene, float weight) {
  return MakeJob([scene] { scene->DeInitialize(); }, weight);
}

std::shared_ptr<Job> FinishLoadingSceneJob(LoadedScene scene) {
  return MakeJob([scene] { scene->MainScene()->OnLoadingSceneFinished(); });
}

std::shared_ptr<Job> LoadCleanupJob(float weight) {
  return engine::Make<FunctionJob>(
      [](const auto&) { return engine::Scenes().UnloadUnusedAssets(); }, weight);
}

}  // namespace velmora
