#pragma once

#include "framework/cloud/FirebaseContext.h"
#include "framework/cloud/FirebaseDatabaseService.h"
#include "framework/jobs/JobQueueLoader.h"
#include "framework/services/DependencyManager.h"

namespace velmora {

// Signs the player in to the cloud and decides where the player's data lives: registers the one
// IUserDataStorage, with a copy in the cloud if the sign-in succeeds, else with files alone. Files
// of an account have a copy only while that is signed in.
class CoreInitializeFirebaseDatabaseJob final : public Job {
 public:
  CoreInitializeFirebaseDatabaseJob(engine::Ref<IDependencyManager> serviceManager,
                                    std::shared_ptr<FirebaseContext> context, float weight)
      : Job(weight), m_ServiceManager(std::move(serviceManager)), m_Context(std::move(context)) {}

 private:
  engine::Task<> OnExecute() override;
  void OnCleanup() override { m_Context = nullptr; }
  engine::Task<std::shared_ptr<FirebaseDatabaseService>> SignIn() const;

  engine::Ref<IDependencyManager> m_ServiceManager;
  std::shared_ptr<FirebaseContext> m_Context;
};

}  // namespace velmora
