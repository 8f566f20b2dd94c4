#pragma once

#include "framework/cloud/FirebaseContext.h"
#include "framework/jobs/JobQueueLoader.h"
#include "framework/services/DependencyManager.h"

namespace velmora {

// Tells services whether the cloud can be used.
class FirebaseInitService final : public engine::Object {
 public:
  explicit FirebaseInitService(bool isInitialized) : m_Initialized(isInitialized) {}
  bool Initialized() const { return m_Initialized; }

 private:
  bool m_Initialized;
};

// Asks once whether this device can use the cloud. If not, or if the question fails, the game goes
// on without.
class InitialiseFirebaseJob final : public Job {
 public:
  InitialiseFirebaseJob(engine::Ref<IDependencyManager> serviceManager,
                        std::shared_ptr<FirebaseContext> context, float weight)
      : Job(weight), m_ServiceManager(std::move(serviceManager)), m_Context(std::move(context)) {}

 private:
  engine::Task<> OnExecute() override;
  void OnCleanup() override { m_Context = nullptr; }

  engine::Ref<IDependencyManager> m_ServiceManager;
  std::shared_ptr<FirebaseContext> m_Context;
};

}  // namespace velmora
