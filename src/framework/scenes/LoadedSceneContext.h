#pragma once

#include <memory>

#include "engine/scene/Scene.h"
#include "framework/core/Listeners.h"
#include "framework/jobs/JobQueueLoader.h"
#include "framework/scenes/BaseScene.h"
#include "framework/scenes/SceneSetting.h"

namespace velmora {

class ISceneLoadListener {
 public:
  virtual ~ISceneLoadListener() = default;
  virtual void OnSceneLoaded(IScene& scene, engine::Scene& engineScene) {}
  virtual void OnSceneUnloaded(IScene& scene, engine::Scene& engineScene) {}
  virtual void OnSceneActivated(IScene& scene, engine::Scene& engineScene) {}
  virtual void OnSceneDeactivated(IScene& scene, engine::Scene& engineScene) {}
};

class SceneListeners final : public engine::Object, public Listeners<ISceneLoadListener> {};

// The record of one scene while it is loaded. Its steps are the jobs of a scene change; each can
// fail, and then the change ends there.
class LoadedSceneContext final : public engine::Object {
 public:
  // Without listeners nobody hears of the scene: loading scenes.
  explicit LoadedSceneContext(SceneSettingId sceneId,
                              engine::Ref<SceneListeners> listeners = nullptr)
      : m_SceneId(std::move(sceneId)), m_Listeners(std::move(listeners)) {}
  // For a scene that the engine has loaded already: Load only finds its main component.
  void Adopt(engine::Ref<engine::Scene> scene) { m_Scene = std::move(scene); }

  const SceneSettingId& SceneId() const { return m_SceneId; }
  const engine::Ref<IScene>& MainScene() const { return m_MainScene; }
  bool IsActive() const { return m_IsActive; }

  using Progress = std::function<void(float)>;
  engine::Task<> Load(Progress progress);
  engine::Task<> Initialize(engine::Ref<IContext> context);
  engine::Task<> Start();
  // These do nothing unless the scene was started and initialised.
  void Finish();
  void DeInitialize();
  engine::Task<> Activate(engine::Ref<ITypeLocator> dataDelivery);
  engine::Task<> DeActivate();
  engine::Task<> Unload(Progress progress);

 private:
  void Tell(void (ISceneLoadListener::*event)(IScene&, engine::Scene&)) const;

  SceneSettingId m_SceneId;
  engine::Ref<SceneListeners> m_Listeners;
  engine::Ref<engine::Scene> m_Scene;
  engine::Ref<IScene> m_MainScene;
  bool m_IsInitialized = false;
  bool m_IsStarted = false;
  bool m_IsActive = false;
};

// The steps as jobs.
using LoadedScene = std::shared_ptr<LoadedSceneContext>;
std::shared_ptr<Job> LoadSceneJob(LoadedScene scene, float weight);
std::shared_ptr<Job> InitializeSceneJob(LoadedScene scene, engine::Ref<IContext> context,
                                        float weight);
std::shared_ptr<Job> StartSceneJob(LoadedScene scene, float weight);
std::shared_ptr<Job> ActivateSceneJob(LoadedScene scene, std::shared_ptr<RuntimeDataDelivery> data,
                                      float weight);
std::shared_ptr<Job> DeActivateSceneJob(LoadedScene scene, float weight);
std::shared_ptr<Job> FinishSceneJob(LoadedScene scene, float weight);
std::shared_ptr<Job> DeInitializeSceneJob(LoadedScene scene, float weight);
std::shared_ptr<Job> UnloadSceneJob(LoadedScene scene, float weight);
std::shared_ptr<Job> FinishLoadingSceneJob(LoadedScene scene);
// Lets the engine drop what nobody uses any more.
std::shared_ptr<Job> LoadCleanupJob(float weight);

}  // namespace velmora
