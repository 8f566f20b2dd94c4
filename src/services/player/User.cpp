#include "services/player/User.h"

#include "engine/data/LostFolder.h"
#include "engine/data/Preferences.h"
#include "engine/log/Log.h"
#include "engine/time/Clock.h"

namespace velmora {
namespace {
constexpr double kSecondsBetweenTries = 5;
}  // namespace

User::User(std::shared_ptr<DataManager> dataModules, engine::Ref<IUserDataStorage> storage)
    : m_DataModules(std::move(dataModules)), m_UserDataStorage(std::move(storage)) {}

engine::Task<> User::Load() {
  m_DataModules->SetChangeListener(engine::Ref<IDataChangeListener>(this));
  m_DataModules->SetStorage(m_UserDataStorage);
  return m_UserDataStorage->Load(engine::Ref<IUserDataSave>(m_DataModules));
}

engine::Task<> User::ClearAllData() {
  co_await m_UserDataStorage->Clear();
  m_UserDataStorage = nullptr;
  engine::PlayerPreferences().DeleteAll();
  if (!engine::PlayerPreferences().Flush()) {
    throw std::runtime_error("The preferences are still there");
  }
}

void User::DeInitialize() {
  if (m_MustSave) Save(false);
}

void User::OnDataChanged(DataModule& module) {
  m_MustSave = true;
  dataModuleChanged.Emit(module);
}

void User::OnUpdate() {
  if (m_MustSave && engine::GameClock().RealNow() >= m_NextTry) Save(false);
}

std::optional<int64_t> User::ForceSave() {
  Save(true);
  if (m_MustSave || !m_UserDataStorage) return std::nullopt;
  return m_UserDataStorage->LastSave();
}

bool User::IsProgressKept() const { return !m_HasFailed && !engine::IsDataFolderLost(); }

void User::Save(bool force) {
  if (!m_UserDataStorage) return;
  try {
    m_UserDataStorage->Save(*m_DataModules, force);
    m_MustSave = m_HasFailed = false;
  } catch (const std::exception& error) {
    engine::LogError("The player's data can't be saved and is tried again soon: {}", error.what());
    m_MustSave = m_HasFailed = true;
    m_NextTry = engine::GameClock().RealNow() + kSecondsBetweenTries;
  }
}

}  // namespace velmora
