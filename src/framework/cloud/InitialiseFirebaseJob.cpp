/*
 * Waits a limited time for the dependency check and registers a FirebaseInitService with the
 * outcome in any case. After an error or a timeout the flag in the shared context keeps its
 * earlier value.
 */
#include "framework/cloud/InitialiseFirebaseJob.h"

#include "engine/log/Log.h"
#include "framework/cloud/TimeLimit.h"
#include "platform/ICloudSdk.h"

namespace velmora {

engine::Task<> InitialiseFirebaseJob::OnExecute() {
  try {
    m_Context->checkAndFixDependenciesSuccessful =
        co_await Within(kAnswerSeconds, CloudSdk()->CheckDependencies());
  } catch (const std::exception& error) {
    engine::LogError("The cloud can't be used: {}", error.what());
  }
  m_ServiceManager->Register(
      engine::Make<FirebaseInitService>(m_Context->checkAndFixDependenciesSuccessful));
}

}  // namespace velmora
