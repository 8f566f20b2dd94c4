#pragma once

#include <functional>
#include <vector>

#include "framework/jobs/JobQueueLoader.h"
#include "framework/services/DependencyManager.h"

// The steps of start-up that lead the services of a manager through their life.
namespace velmora {

class ConstructAndRegisterServicesJob final : public Job {
 public:
  using ConstructFunction = std::function<std::vector<std::shared_ptr<engine::Object>>()>;
  ConstructAndRegisterServicesJob(engine::Ref<IDependencyManager> manager,
                                  ConstructFunction construct, float weight)
      : Job(weight), m_Manager(std::move(manager)), m_Construct(std::move(construct)) {}

 private:
  engine::Task<> OnExecute() override;
  void OnCleanup() override { m_Construct = nullptr; }

  engine::Ref<IDependencyManager> m_Manager;
  ConstructFunction m_Construct;
};

class InitializeServicesJob final : public Job {
 public:
  InitializeServicesJob(engine::Ref<IDependencyManager> manager, float weight)
      : Job(weight), m_Manager(std::move(manager)) {}

 private:
  engine::Task<> OnExecute() override { return m_Manager->Initialize(); }

  engine::Ref<IDependencyManager> m_Manager;
};

class StartServicesJob final : public Job {
 public:
  StartServicesJob(engine::Ref<IVeylEvents> eventsHandler, engine::Ref<IDependencyManager> manager,
                   float weight)
      : Job(weight), m_EventsHandler(std::move(eventsHandler)), m_Manager(std::move(manager)) {}

 private:
  engine::Task<> OnExecute() override { return m_Manager->Start(m_EventsHandler); }

  engine::Ref<IVeylEvents> m_EventsHandler;
  engine::Ref<IDependencyManager> m_Manager;
};

// Tears a manager down for a restart. The services of the given types stay: they are registered
// again, first, to be initialised anew with the others.
class DeInitializeGameServicesJob final : public Job {
 public:
  DeInitializeGameServicesJob(std::shared_ptr<DependencyManager> manager,
                              std::vector<const ServiceType*> kept)
      : m_Manager(std::move(manager)), m_Kept(std::move(kept)) {}

 private:
  engine::Task<> OnExecute() override;

  std::shared_ptr<DependencyManager> m_Manager;
  std::vector<const ServiceType*> m_Kept;
};

// Starts all its jobs, then waits for them together. They report no progress of their own.
class RunMultipleJobsSimultaneouslyJob final : public Job {
 public:
  explicit RunMultipleJobsSimultaneouslyJob(std::vector<std::shared_ptr<Job>> jobs)
      : m_Jobs(std::move(jobs)) {}

 private:
  engine::Task<> OnExecute() override;
  void OnCleanup() override { m_Jobs.clear(); }

  std::vector<std::shared_ptr<Job>> m_Jobs;
};

}  // namespace velmora
