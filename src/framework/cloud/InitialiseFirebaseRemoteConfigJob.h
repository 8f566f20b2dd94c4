#pragma once

#include "framework/cloud/FirebaseContext.h"
#include "framework/cloud/FirebaseRemoteConfigService.h"
#include "framework/jobs/JobQueueLoader.h"
#include "framework/services/DependencyManager.h"

namespace velmora {

// Brings the remote configuration. For the settings, which load later, it leaves which variants to
// take and which values to patch. Without an answer the game goes on with what it has.
class InitialiseFirebaseRemoteConfigJob : public Job {
 public:
  InitialiseFirebaseRemoteConfigJob(engine::Ref<IDependencyManager> serviceManager,
                                    std::shared_ptr<FirebaseContext> context, float weight)
      : Job(weight), m_ServiceManager(std::move(serviceManager)), m_Context(std::move(context)) {}

 protected:
  // Asked when the job runs.
  virtual bool IsFetchForced() const { return false; }
  virtual void OnInitializationFailed(const std::exception& error) {}

 private:
  engine::Task<> OnExecute() override;
  void OnCleanup() override { m_Context = nullptr; }
  void OnDataActive(const FirebaseRemoteConfigService& service);

  engine::Ref<IDependencyManager> m_ServiceManager;
  std::shared_ptr<FirebaseContext> m_Context;
};

}  // namespace velmora
