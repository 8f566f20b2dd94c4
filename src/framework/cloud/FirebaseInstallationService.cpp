/*
 * Fetches the installation's id and token from the platform and offers debug keys that put them on
 * the clipboard. The job at the end registers the service during start-up if the dependency check
 * has succeeded.
 */
#include "framework/cloud/FirebaseInstallationService.h"

#include "platform/IDevice.h"
#include "platform/IInstallations.h"

namespace velmora {

using engine::Task;

namespace {

constexpr const char* kGroup = "Account";
constexpr const char* kCopyId = "Copy Install Id";
constexpr const char* kGenerateToken = "Generate Install Token";
constexpr const char* kCopyToken = "Copy Install Token";

// The task is taken by value, so the coroutine itself holds it while it waits for the text.
Task<> Copy(Task<std::string> text) { Device()->CopyToClipboard(co_await text); }

}  // namespace

Task<std::string> FirebaseInstallationService::GetInstallationId() {
  return Installations()->GetId();
}
Task<std::string> FirebaseInstallationService::GetCachedInstallationToken() {
  // False accepts a token that is already held; true, below, asks for a new one.
  return Installations()->GetToken(false);
}
Task<std::string> FirebaseInstallationService::GenerateNewInstallationToken() {
  return Installations()->GetToken(true);
}

void FirebaseInstallationService::RegisterDebugCommands(IDebugService& debugService) {
  // A key's callback can't await, so the copying runs on by itself. The callbacks hold `this`: the
  // keys must go before the service does.
  debugService.RegisterGenericKey(kGroup, kCopyId, [this] { Forget(Copy(GetInstallationId())); });
  debugService.RegisterGenericKey(kGroup, kGenerateToken,
                                  [this] { Forget(Copy(GenerateNewInstallationToken())); });
  debugService.RegisterGenericKey(kGroup, kCopyToken,
                                  [this] { Forget(Copy(GetCachedInstallationToken())); });
}

void FirebaseInstallationService::UnregisterDebugCommands(IDebugService& debugService) {
  // Must list the same keys as the registration above.
  for (const char* key : {kCopyId, kGenerateToken, kCopyToken}) {
    debugService.UnregisterGenericKey(kGroup, key);
  }
}

Task<> LogFirebaseInstallationTokenJob::OnExecute() {
  if (m_Context->checkAndFixDependenciesSuccessful) {
    m_DependencyManager->Register(engine::Make<FirebaseInstallationService>());
  }
  return {};
}

}  // namespace velmora
