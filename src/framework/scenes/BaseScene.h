#pragma once

#include "engine/data/Fields.h"
#include "engine/scene/Component.h"
#include "framework/jobs/RuntimeData.h"
#include "framework/scenes/SceneContext.h"
#include "framework/services/DependencyManager.h"

namespace velmora {

// A scene as the scene service leads it:
//
//   Initialize, Activate, StartScene, then DeActivate and Activate in turn, FinishScene,
//   DeInitialize
class IScene {
 public:
  virtual ~IScene() = default;
  virtual engine::Task<> Initialize(engine::Ref<IContext> gameContext) = 0;
  virtual void DeInitialize() = 0;
  virtual engine::Task<> StartScene() = 0;
  virtual void FinishScene() = 0;
  virtual engine::Task<> Activate(engine::Ref<ITypeLocator> dataDelivery) = 0;
  virtual engine::Task<> DeActivate() = 0;
  // The change to this scene is over and the loading scene gone.
  virtual void OnLoadingSceneFinished() = 0;
};

// The entry point of a scene, a component on one of its topmost nodes. It builds the scene's scope
// with its services and leads them along. A scene that is IUpdateable gets frames while it is
// active.
class BaseScene : public engine::Component, public IScene {
 public:
  engine::Ref<SceneContext> GetSceneContext() const { return m_SceneContext; }

  engine::Task<> Initialize(engine::Ref<IContext> gameContext) override;
  void DeInitialize() override;
  engine::Task<> StartScene() override { return {}; }
  void FinishScene() override {}
  engine::Task<> Activate(engine::Ref<ITypeLocator> dataDelivery) override;
  engine::Task<> DeActivate() override;
  void OnLoadingSceneFinished() override {}

 protected:
  virtual engine::Task<> OnActivate(engine::Ref<ITypeLocator> dataDelivery) { return {}; }
  virtual engine::Task<> OnDeActivate() { return {}; }
  // For the scene's own services.
  virtual void RegisterDependencies(IDependencyManager& manager) {}
  // For those that take time to make, or need the ones above, such as a screen and its parts: the
  // last step before all are initialised.
  virtual engine::Task<> RegisterLateDependencies(IDependencyManager& manager) { return {}; }
  // All services are initialised, and not yet started.
  virtual engine::Task<> OnServicesInitialized() { return {}; }

  // The context with what initialises services with it; a scene with a context of its own overrides
  // it: return UseContext(Make<SlotSceneContext>(gameContext)).
  virtual ContextInitializers CreateContext(engine::Ref<IContext> gameContext);
  template <typename C>
  ContextInitializers UseContext(std::shared_ptr<C> context) {
    m_SceneContext = context;
    return ContextInitializers::For<C>(context);
  }

  std::shared_ptr<DependencyManager> m_ServiceManager;

 private:
  std::shared_ptr<SceneContext> m_SceneContext;
  bool m_GetsFrames = false;
  size_t m_SoundsBefore = 0;  // that were heard before it
};

}  // namespace velmora
