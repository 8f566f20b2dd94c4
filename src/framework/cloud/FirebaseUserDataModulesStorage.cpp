#include "framework/cloud/FirebaseUserDataModulesStorage.h"

#include "engine/log/Log.h"
#include "engine/task/Waits.h"

namespace velmora {

using engine::Ref;
using engine::Task;

namespace {

// Files beside those of the modules.
constexpr const char* kCounter = "firebaseDataCounter_gvMygD";
constexpr const char* kHasUnsent = "firebaseDataUnsent_gvMygD";

constexpr double kSecondsBetweenQuestions = 120;

}  // namespace

void FirebaseUserDataModulesStorage::ExpectUnsentChanges(UserDataLocalModulesStorage& local) {
  try {
    local.SetLong(kHasUnsent, 1);
  } catch (const std::exception& error) {
    engine::LogError("The cloud's copy of the profile may stay behind. {}", error.what());
  }
}

int64_t FirebaseUserDataModulesStorage::LocalDataCounter() const {
  return m_Local->GetLong(kCounter, 0);
}

void FirebaseUserDataModulesStorage::Compare(const FirebaseProfileMetadata& metadata) {
  const int64_t local = LocalDataCounter();
  engine::LogInfo("FirebaseStorage: local c: {}, server c: {}", local, metadata.counter);
  if (metadata.counter > local) {
    m_CloudCopy = CloudCopy::Newer;
    return;
  }
  m_CloudCopy = CloudCopy::Follows;
  constexpr int kOldVersion = 2;
  m_ForceWriteData = metadata.counter < local || metadata.version == kOldVersion ||
                     m_Local->GetLong(kHasUnsent, 0) != 0;
}

Task<> FirebaseUserDataModulesStorage::Load(Ref<IUserDataSave> userData) {
  const auto metadata = co_await m_Database->LoadProfileMetaDataAsync(m_Profile);
  if (metadata) Compare(*metadata);
  if (m_CloudCopy == CloudCopy::Newer && co_await LoadFromCloud(userData)) co_return;
  if (m_CloudCopy != CloudCopy::Follows) ExpectUnsentChanges(*m_Local);
  co_await m_Local->Load(userData);
}

// Whether the player plays from the cloud's copy now.
Task<bool> FirebaseUserDataModulesStorage::LoadFromCloud(Ref<IUserDataSave> userData) {
  const auto profile = co_await m_Database->LoadProfileAsync(m_Profile);
  if (!profile) co_return false;
  try {
    if (profile->modules.empty()) throw std::runtime_error("it holds nothing that is known");
    userData->Load(profile->modules);
  } catch (const std::exception& error) {
    engine::LogError("The cloud's copy of the profile can't be read: {}", error.what());
    co_return false;
  }
  try {
    // The counter last: a run that ends before that finds the cloud's copy newer again.
    m_Local->SaveRawData(userData->SaveChanged(true), *userData);
    ForgetUnsentChanges();
    m_Local->SetLong(kCounter, profile->metadata.counter);
    Compare(profile->metadata);
  } catch (const std::exception& error) {
    engine::LogError("The cloud's copy of the profile can't be kept: {}", error.what());
  }
  co_return true;
}

void FirebaseUserDataModulesStorage::ForgetUnsentChanges() {
  if (m_Local->GetLong(kHasUnsent, 0) != 0) m_Local->SetLong(kHasUnsent, 0);
}

Task<> FirebaseUserDataModulesStorage::AskAgain() {
  if (const auto metadata = co_await m_Database->LoadProfileMetaDataAsync(m_Profile)) {
    Compare(*metadata);
  } else {
    co_await engine::Delay(kSecondsBetweenQuestions);
  }
}

void FirebaseUserDataModulesStorage::Save(IUserDataSave& userData, bool force) {
  if (m_CloudCopy == CloudCopy::Unknown && m_Question.IsFinished()) m_Question = AskAgain();
  if (m_CloudCopy != CloudCopy::Follows) {
    m_Local->Save(userData, force);
    return;
  }
  const bool isWhole = force || m_ForceWriteData;
  StoredModules modules = userData.SaveChanged(isWhole);
  if (modules.empty()) return;
  // What fails from here on comes again with the next save, as a whole.
  m_ForceWriteData = true;
  // The counter first: one that is too high makes the next run send everything, one that is too low
  // would leave the cloud's copy incomplete.
  const int64_t counter = LocalDataCounter() + 1;
  m_Local->SetLong(kCounter, counter);
  m_Local->SaveRawData(modules, userData);
  if (isWhole) ForgetUnsentChanges();
  m_ForceWriteData = false;
  std::erase_if(modules, [](const StoredModule& module) { return !module.isChanged; });
  engine::Forget(
      m_Database->WriteDataToProfileAsync(isWhole, m_Profile, counter, std::move(modules)));
}

Task<> FirebaseUserDataModulesStorage::Clear() {
  // The files stay if the cloud's copy does: half a wipe would bring back old progress.
  co_await m_Database->Clear(m_Profile.profileDataId);
  co_await m_Local->Clear();
}

}  // namespace velmora
