#pragma once

#include <memory>
#include <vector>

#include "framework/jobs/JobQueueLoader.h"
#include "framework/jobs/RequestQueue.h"
#include "framework/scenes/LoadedSceneContext.h"
#include "framework/scenes/SceneOperation.h"
#include "framework/scenes/SceneSetting.h"

namespace velmora {

class ISceneService {
 public:
  virtual ~ISceneService() = default;
  // Returns at once; what keeps the scene from being loaded ends the operation. The parameters
  // reach the scene's services when it is activated.
  virtual std::shared_ptr<ISceneOperation> LoadScene(
      SceneSettingId sceneId, LoadingType type,
      std::vector<std::shared_ptr<engine::Object>> sceneParams = {}) = 0;
  virtual engine::Task<> CloseScene(SceneSettingId closeSceneId) = 0;
  // The next scene may be awake already, behind the loading scene.
  virtual bool IsChanging() const = 0;
  virtual void RegisterSceneLoadListener(engine::Ref<ISceneLoadListener> listener) = 0;
  virtual void UnRegisterSceneLoadListener(engine::Ref<ISceneLoadListener> listener) = 0;
};

// Keeps the loaded scenes and the stack of those that the player is in. Every change is a queue of
// jobs, behind the loading scene that the target's setting names. Changes run one after another:
// each begins with the scenes that the one before has left.
class SceneService : public engine::Object,
                     public ISceneService,
                     public IInitializeWithContext<IContext> {
 public:
  void Initialize(engine::Ref<IContext> context) override { m_Context = std::move(context); }
  void DeInitialize() override { m_Changes->Cancel(); }

  std::shared_ptr<ISceneOperation> LoadScene(
      SceneSettingId sceneId, LoadingType type,
      std::vector<std::shared_ptr<engine::Object>> sceneParams = {}) override;
  engine::Task<> CloseScene(SceneSettingId closeSceneId) override;
  bool IsChanging() const override { return m_Changes->IsWorking(); }
  void RegisterSceneLoadListener(engine::Ref<ISceneLoadListener> listener) override;
  void UnRegisterSceneLoadListener(engine::Ref<ISceneLoadListener> listener) override;

  // Ends when all changes that were asked for have ended.
  engine::Task<> WaitForChanges();
  // Leaves every scene, whether it is on the stack or only kept.
  engine::Task<> UnloadAllCachedScenes();
  // Takes over a scene that the engine has loaded already, as the lowest of the stack.
  engine::Task<> AdoptScene(SceneSettingId sceneId, engine::Ref<engine::Scene> scene);

 private:
  using Context = std::shared_ptr<LoadedSceneContext>;
  // The jobs of one change and what its scenes are given when they are activated.
  struct Change {
    std::shared_ptr<JobQueueLoader> loader = engine::Make<JobQueueLoader>();
    std::shared_ptr<RuntimeDataDelivery> delivery = engine::Make<RuntimeDataDelivery>();
    std::shared_ptr<SceneOperation> operation;  // who asked for it, null if nobody waits
    Context loading;                            // the scene shown meanwhile, null if there is none
    Context deactivated;                        // the player goes back to it when the change fails
  };

  Context FindLoaded(const SceneSettingId& id) const;
  bool IsOnStack(const SceneSettingId& id) const;
  void ShowLoadingScene(const SceneSettingId& loadingSceneId, Change& change);
  void HideLoadingScene(Change& change);
  void AddOpening(const Context& target, Change& change);

  engine::Task<> RunLoad(SceneSettingId id, LoadingType type, Change change);
  engine::Task<> Open(SceneSettingId id, LoadingType type, Change change);
  engine::Task<> Close(SceneSettingId id);
  engine::Task<> CloseAll();
  engine::Task<> Execute(Change change, Context scene);
  engine::Task<> GoBack(Change change, Context scene);
  engine::Task<> Leave(Context scene);

  engine::Ref<IContext> m_Context;
  std::vector<Context> m_LoadedScenes;
  std::vector<SceneSettingId> m_SceneStack;  // the lowest first
  std::shared_ptr<SceneListeners> m_Listeners = engine::Make<SceneListeners>();
  std::shared_ptr<RequestQueue> m_Changes = engine::Make<RequestQueue>();
};

}  // namespace velmora
