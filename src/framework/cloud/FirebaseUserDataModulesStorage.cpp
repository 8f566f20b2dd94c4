/*
 * Chooses at the start between the device's files and the cloud's copy by their save counters, and
 * afterwards passes saves to both. m_CloudCopy steers this: only while it is Follows does Save
 * raise the counter and send modules. When the database service reports another device's write, it
 * falls back to Unknown, and a later Save asks for the cloud's counter again.
 */
#include "framework/cloud/FirebaseUserDataModulesStorage.h"

#include <algorithm>

#include "engine/log/Log.h"
#include "engine/task/Waits.h"

namespace velmora {

using engine::Ref;
using engine::Task;

namespace {

constexpr std::string_view kCounter = UserDataLocalModulesStorage::kSaveCounter;
constexpr double kSecondsBetweenQuestions = 120;

}  // namespace

Task<> FirebaseUserDataModulesStorage::CompareCounters() {
  const auto metadata = co_await m_Database->LoadProfileMetaDataAsync(m_Profile);
  // Without an answer the state stays as it was, which callers see as Unknown.
  if (!metadata) co_return;
  engine::LogInfo("FirebaseStorage: local c: {}, server c: {}", m_Counter, metadata->counter);
  // With 5 here, a 6 in the cloud is Newer, while 5 or 4 is Follows.
  m_CloudCopy = metadata->counter > m_Counter ? CloudCopy::Newer : CloudCopy::Follows;
  // After each answer the next save that goes to the cloud is whole and forced, as saves made
  // meanwhile may have reached the files alone.
  m_ForceWriteData = true;
}

Task<> FirebaseUserDataModulesStorage::AskAgain() {
  co_await CompareCounters();
  // The delay is part of the task: m_Question stays unfinished for it, which keeps Save from
  // asking again sooner.
  if (m_CloudCopy == CloudCopy::Unknown) co_await engine::Delay(kSecondsBetweenQuestions);
}

Task<> FirebaseUserDataModulesStorage::Load(Ref<IUserDataSave> userData) {
  m_Counter = m_Local->GetLong(kCounter, 0);
  co_await CompareCounters();
  if (m_CloudCopy == CloudCopy::Unknown) MissProfile();
  // If the newer copy can't be used, the device's files are loaded below. The state stays Newer,
  // so Save won't overwrite that copy.
  if (m_CloudCopy == CloudCopy::Newer && co_await LoadFromCloud(userData)) co_return;
  co_await m_Local->Load(userData);
  if (m_CloudCopy == CloudCopy::Follows && !m_Local->LostModules().empty()) {
    co_await RestoreLostModules(userData);
  }
}

void FirebaseUserDataModulesStorage::MissProfile() const {
  const bool hasAccount = m_Profile.authenticationType != SignInServiceType::Default;
  // Without an account, or with files on the device, the game can go on from what is here.
  if (hasAccount && m_Local->IsEmpty()) throw ProfileOutOfReach();
}

// Whether the player plays from the cloud's copy now.
Task<bool> FirebaseUserDataModulesStorage::LoadFromCloud(Ref<IUserDataSave> userData) {
  const auto profile = co_await m_Database->LoadProfileAsync(m_Profile);
  if (!profile) {
    MissProfile();
    co_return false;
  }
  try {
    // Thrown to share the path below: an empty copy is treated like an unreadable one.
    if (profile->modules.empty()) throw std::runtime_error("it holds nothing that is known");
    userData->Load(profile->modules);
  } catch (const std::exception& error) {
    engine::LogError("The cloud's copy of the profile can't be read: {}", error.what());
    co_return false;
  }
  // Only after userData has taken the modules. Both members must be set before Keep, which stores
  // m_Counter with the files.
  m_CloudCopy = CloudCopy::Follows;
  m_Counter = profile->metadata.counter;
  try {
    Keep(userData->SaveChanged(true), *userData);
  } catch (const std::exception& error) {
    // The player goes on from the cloud's copy all the same; Keep has marked the modules unsaved,
    // so a later save can write them.
    engine::LogError("The cloud's copy of the profile can't be kept yet: {}", error.what());
  }
  co_return true;
}

// What the device has lost the cloud may still have.
Task<> FirebaseUserDataModulesStorage::RestoreLostModules(Ref<IUserDataSave> userData) {
  auto profile = co_await m_Database->LoadProfileAsync(m_Profile);
  if (!profile) co_return;
  // Only the lost modules are kept, so the files that are intact are not overwritten.
  std::erase_if(profile->modules, [&](const StoredModule& module) {
    return std::ranges::count(m_Local->LostModules(), module.id) == 0;
  });
  try {
    m_Local->SaveRawData(profile->modules);
  } catch (const std::exception& error) {
    engine::LogError("Lost modules can't be restored: {}", error.what());
    co_return;
  }
  // Loaded a second time, so that userData gets the restored modules as well.
  co_await m_Local->Load(userData);
}

void FirebaseUserDataModulesStorage::Save(IUserDataSave& userData, bool force) {
  if (m_CloudCopy == CloudCopy::Unknown && m_Question.IsFinished()) m_Question = AskAgain();
  if (m_CloudCopy != CloudCopy::Follows) {
    m_Local->Save(userData, force);
    return;
  }
  const bool isWhole = force || m_ForceWriteData;
  const StoredModules modules = userData.SaveChanged(isWhole);
  // A save without modules must not raise the counter.
  if (modules.empty()) return;
  m_ForceWriteData = false;
  // Raised before Send and Keep, as both use it.
  ++m_Counter;
  // Ahead of Keep, which throws when the files can't be written; the cloud is to get the modules
  // even then.
  engine::Forget(Send(isWhole, modules));
  Keep(modules, userData);
}

// One that was written on the device alone goes to the cloud with the next.
int64_t FirebaseUserDataModulesStorage::LastSave() const {
  // With the counter at 7 and the cloud's state unknown this gives 8, the number of the next save
  // that is sent. DoesCount confirms it once the cloud's counter is 8 or more.
  return m_CloudCopy == CloudCopy::Follows ? m_Counter : m_Counter + 1;
}

bool FirebaseUserDataModulesStorage::DoesCount(int64_t save) const {
  return m_CloudCopy == CloudCopy::Follows && m_Database->CloudCounter() >= save;
}

Task<> FirebaseUserDataModulesStorage::Send(bool force, StoredModules modules) {
  // Modules not marked as changed are for the files alone. If none is left, the database service
  // answers true at once.
  std::erase_if(modules, [](const StoredModule& module) { return !module.isChanged; });
  const bool isOurs =
      co_await m_Database->WriteDataToProfileAsync(force, m_Profile, m_Counter, std::move(modules));
  if (!isOurs) m_CloudCopy = CloudCopy::Unknown;
}

void FirebaseUserDataModulesStorage::Keep(const StoredModules& modules, IUserDataSave& userData) {
  try {
    m_Local->SaveRawData(modules);
    // Last: files that are newer than their counter do no harm, older ones would count as complete.
    m_Local->SetLong(kCounter, m_Counter);
  } catch (const std::exception&) {
    // Marked so that a later save takes them again, then thrown on so that the caller learns of
    // the failure.
    userData.MarkUnsaved(modules);
    throw;
  }
}

Task<> FirebaseUserDataModulesStorage::Clear() {
  // The files stay if the cloud's copy does: half a wipe would bring back old progress.
  co_await m_Database->Clear(m_Profile.profileDataId);
  co_await m_Local->Clear();
}

}  // namespace velmora
