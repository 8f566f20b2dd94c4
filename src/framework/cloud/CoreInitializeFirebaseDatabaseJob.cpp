#include "framework/cloud/CoreInitializeFirebaseDatabaseJob.h"

#include "engine/data/EnumNames.h"
#include "engine/log/Log.h"
#include "framework/cloud/FirebaseUserDataModulesStorage.h"
#include "framework/core/IdService.h"
#include "framework/core/StartupConfiguration.h"

namespace velmora {

using engine::Task;

Task<> CoreInitializeFirebaseDatabaseJob::OnExecute() {
  bool usesCloud = false;
  if (m_Context->checkAndFixDependenciesSuccessful) {
    try {
      usesCloud = co_await UseCloud();
    } catch (const std::exception& error) {
      engine::LogError("The sign-in to the cloud failed: {}", error.what());
    }
  }
  if (!usesCloud) UseFiles();
}

Task<bool> CoreInitializeFirebaseDatabaseJob::UseCloud() {
  const auto ids = m_Context->gameContext->Services().Get<IIdService>();
  const SignInResult* signIn = m_Context->dataChannel->TryRead<SignInResult>();
  const FirebaseProfile profile = FirebaseProfile::Of(ids->QeltId(), signIn, Startup().profileSalt);
  const auto database = engine::Make<FirebaseDatabaseService>();
  const std::string service = engine::EnumName(profile.authenticationType);
  const bool isSignedIn =
      signIn ? co_await database->SignInWithCredentialAsync({service, signIn->authToken})
             : co_await database->SignInAnonymouslyAsync();
  if (!isSignedIn) co_return false;
  m_ServiceManager->Register(database);
  m_ServiceManager->Register(engine::Make<FirebaseUserDataModulesStorage>(database, profile));
  engine::LogInfo("FirebaseDatabase operational, login {}", service);
  co_return true;
}

void CoreInitializeFirebaseDatabaseJob::UseFiles() {
  const auto files = engine::Make<UserDataLocalModulesStorage>();
  FirebaseUserDataModulesStorage::ExpectUnsentChanges(*files);
  m_ServiceManager->Register(files);
}

}  // namespace velmora
