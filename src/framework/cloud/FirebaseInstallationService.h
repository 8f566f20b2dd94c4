/*
 * Pairs a provider of debug keys for the installation's id and token with the start-up job that
 * registers it. The job reads the result of the dependency check from the shared FirebaseContext,
 * so it has to run after the job that finds it out.
 */
#pragma once

#include "framework/cloud/FirebaseContext.h"
#include "framework/core/IDebugService.h"
#include "framework/jobs/JobQueueLoader.h"
#include "framework/services/DependencyManager.h"

namespace velmora {

// The id and the token of this installation, which testers can copy.
class FirebaseInstallationService final : public engine::Object, public IDebugCommandsProvider {
 public:
  engine::Task<std::string> GetInstallationId();
  // May give the token that is already held, unlike GenerateNewInstallationToken.
  engine::Task<std::string> GetCachedInstallationToken();
  engine::Task<std::string> GenerateNewInstallationToken();

  void RegisterDebugCommands(IDebugService& debugService) override;
  void UnregisterDebugCommands(IDebugService& debugService) override;
};

// Registers that service where the cloud can be used.
class LogFirebaseInstallationTokenJob final : public Job {
 public:
  LogFirebaseInstallationTokenJob(engine::Ref<IDependencyManager> dependencyManager,
                                  std::shared_ptr<FirebaseContext> context)
      : m_DependencyManager(std::move(dependencyManager)), m_Context(std::move(context)) {}

 private:
  engine::Task<> OnExecute() override;
  // Gives up the job's share of the context. OnExecute dereferences it, so it must not run after
  // this.
  void OnCleanup() override { m_Context = nullptr; }

  engine::Ref<IDependencyManager> m_DependencyManager;
  std::shared_ptr<FirebaseContext> m_Context;
};

}  // namespace velmora
