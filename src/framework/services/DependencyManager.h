#pragma once

#include <memory>
#include <string>
#include <vector>

#include "framework/services/ContextInitializers.h"
#include "framework/services/Lifecycle.h"
#include "framework/services/Locator.h"

namespace velmora {

class IVeylEvents;

// Leads the services of a scope through their life. What is registered here is findable through the
// scope's locator at once, and initialised, started and torn down with the others.
class IDependencyManager {
 public:
  virtual ~IDependencyManager() = default;
  virtual void Register(std::shared_ptr<engine::Object> dependency, std::string name = {}) = 0;
  virtual void Register(std::vector<std::shared_ptr<engine::Object>> dependencies) = 0;
  virtual engine::Task<> Initialize() = 0;
  virtual void DeInitialize() = 0;
  virtual engine::Task<> Start(engine::Ref<IVeylEvents> eventsHandler) = 0;
  virtual engine::Task<> Activate(engine::Ref<ITypeLocator> dataDelivery) = 0;
  virtual void DeActivate() = 0;
};

// A scope's locator with the lifecycle. Every step walks the services in order of registration:
//
//   Register ... , Initialize, Start, then Activate and DeActivate with the scene, DeInitialize
//
// Asynchronous initialisers are started in that walk and awaited together at its end.
class DependencyManager final : public DependencyLocator, public IDependencyManager {
 public:
  // `context` initialises the services that ask for one.
  DependencyManager(ContextInitializers context, engine::Ref<ILocator> parent);

  void Register(std::shared_ptr<engine::Object> dependency, std::string name = {}) override;
  void Register(std::vector<std::shared_ptr<engine::Object>> dependencies) override;
  engine::Task<> Initialize() override;
  void DeInitialize() override;
  engine::Task<> Start(engine::Ref<IVeylEvents> eventsHandler) override;
  engine::Task<> Activate(engine::Ref<ITypeLocator> dataDelivery) override;
  void DeActivate() override;

 private:
  engine::Task<> InitializeAll();
  void InitializeDependency(engine::Object& dependency, std::vector<engine::Task<>>& pending);
  void ProcessActionsHandling(engine::Object& dependency);

  ContextInitializers m_Context;
  std::vector<std::shared_ptr<engine::Object>> m_Dependencies;
  std::vector<IDeInitialize*> m_DeInitializable;
  std::vector<IUpdateable*> m_Updateable;
  std::vector<IStarteable*> m_Starteable;
  std::vector<IStarteableAsync*> m_StarteableAsync;
  std::vector<IApplicationState*> m_ApplicationState;
  std::vector<IActivate*> m_Activate;
  engine::Ref<IVeylEvents> m_VeylEventsHandler;
  engine::Task<> m_Initialization;
  bool m_Initialized = false;
};

}  // namespace velmora
