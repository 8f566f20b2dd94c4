#include "framework/cloud/CoreInitializeFirebaseDatabaseJob.h"

#include "engine/data/EnumNames.h"
#include "engine/log/Log.h"
#include "framework/cloud/FirebaseUserDataModulesStorage.h"
#include "framework/core/IdService.h"
#include "framework/core/StartupConfiguration.h"

namespace velmora {

using engine::Task;

Task<> CoreInitializeFirebaseDatabaseJob::OnExecute() {
  const auto ids = m_Context->gameContext->Services().Get<IIdService>();
  const SignInResult* account = m_Context->dataChannel->TryRead<SignInResult>();
  const auto profile = FirebaseProfile::Of(ids->QeltId(), account, Startup().profileSalt);
  const auto files = engine::Make<UserDataLocalModulesStorage>();
  if (account) files->SwitchTo(profile.profileDataId);

  const bool mayUseCloud = account || files->Account().empty();
  const auto database = mayUseCloud ? co_await SignIn() : nullptr;
  if (!database) {
    if (m_Context->checkAndFixDependenciesSuccessful) {
      if (account && files->IsEmpty()) throw ProfileOutOfReach();
      files->ExpectOtherCopy();
    }
    m_ServiceManager->Register(files);
    co_return;
  }
  m_ServiceManager->Register(database);
  m_ServiceManager->Register(
      engine::Make<FirebaseUserDataModulesStorage>(database, profile, files));
  engine::LogInfo("FirebaseDatabase operational, login {}",
                  engine::EnumName(profile.authenticationType));
}

// Null when the player has to do without the cloud.
Task<std::shared_ptr<FirebaseDatabaseService>> CoreInitializeFirebaseDatabaseJob::SignIn() const {
  if (!m_Context->checkAndFixDependenciesSuccessful) co_return nullptr;
  const auto database = engine::Make<FirebaseDatabaseService>();
  const SignInResult* account = m_Context->dataChannel->TryRead<SignInResult>();
  try {
    const bool isSignedIn = account ? co_await database->SignInWithCredentialAsync(
                                          {engine::EnumName(account->type), account->authToken})
                                    : co_await database->SignInAnonymouslyAsync();
    if (isSignedIn) co_return database;
  } catch (const std::exception& error) {
    engine::LogError("The sign-in to the cloud failed: {}", error.what());
  }
  co_return nullptr;
}

}  // namespace velmora
