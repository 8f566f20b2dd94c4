#include "framework/userdata/UserDataLocalModulesStorage.h"

#include <fmt/format.h>

#include "engine/data/EnumNames.h"
#include "engine/data/Files.h"
#include "engine/data/Json.h"
#include "engine/log/Log.h"
#include "engine/task/ThreadPool.h"
#include "engine/task/Waits.h"

namespace velmora {
namespace fs = std::filesystem;
namespace {

constexpr std::string_view kModule = "dm_";
constexpr std::string_view kLast = "last_";
constexpr std::string_view kDamaged = "damaged_";
constexpr std::string_view kAccount = "account";
constexpr std::string_view kTogether = "together";
constexpr std::string_view kCopies = "copies";
constexpr std::string_view kNoCopy = "The player's data has no safe copy.";

std::string ModuleName(std::string_view id) {
  return fmt::format("{}{}", kModule, ToStorageName(id));
}

fs::path Beside(const fs::path& file, std::string_view prefix) {
  return file.parent_path() / fmt::format("{}{}", prefix, file.filename().string());
}

// Copies that belong together first go into one file: a power cut leaves all of them or none.
void WriteCopies(const fs::path& all, const std::map<std::string, std::string>& copies) {
  if (copies.size() > 1) engine::WriteFile(all, engine::ToJson(copies));
  for (const auto& [name, text] : copies) engine::WriteFile(all.parent_path() / name, text);
  if (copies.size() > 1) fs::remove(all);
}

// On a disk that can't be written the game goes on all the same.
void SetAside(const fs::path& file) {
  std::error_code ignored;
  fs::remove_all(Beside(file, kDamaged), ignored);
  fs::rename(file, Beside(file, kDamaged), ignored);
}

// A file that can't be read is as good as a damaged one.
std::string ReadIfPossible(const fs::path& file) {
  try {
    return engine::ReadFile(file);
  } catch (const std::exception& error) {
    engine::LogError("{}", error.what());
    return "";
  }
}

// It becomes part of a path, so that a damaged file must not pass for one.
bool IsAccount(std::string_view text) {
  return text.size() == 32 &&
         text.find_first_not_of("0123456789abcdefABCDEF") == std::string_view::npos;
}

bool IsReadable(const StoredModule& module, IUserDataSave& userData) {
  try {
    userData.Check(module);
    return true;
  } catch (const NewerDataException& error) {
    engine::LogError("Module {} is of a newer game: {}", module.id, error.what());
    // The player reads this.
    throw std::runtime_error(
        "A newer version of the game has saved your progress. Please update the game.");
  } catch (const std::exception& error) {
    engine::LogError("Module {} is damaged: {}", module.id, error.what());
    return false;
  }
}

}  // namespace

fs::path UserDataLocalModulesStorage::DefaultFolder() {
  return engine::DataFolder() / "LocalStorage" / "UserLocalData";
}

fs::path UserDataLocalModulesStorage::FileOf(std::string_view name) const {
  return m_Folder / fmt::format("{}.dat", name);
}

fs::path UserDataLocalModulesStorage::WaitingFolderOf(std::string_view account) const {
  return Beside(m_Folder, fmt::format("{}_", account));
}

std::string UserDataLocalModulesStorage::Account() const {
  const fs::path file = FileOf(kAccount);
  for (const fs::path& each : {file, Beside(file, kLast)}) {
    if (!fs::exists(each)) continue;
    std::string account = ReadIfPossible(each);
    if (IsAccount(account)) return account;
    engine::LogError("{} names no account", each.string());
  }
  return "";
}

void UserDataLocalModulesStorage::SwitchTo(const std::string& account) {
  if (!IsAccount(account)) throw std::invalid_argument("\"" + account + "\" is no account");
  const std::string before = Account();
  if (account == before) return;
  FinishCopies();
  const fs::path own = WaitingFolderOf(account);
  const bool hasOwn = fs::exists(own);
  if (fs::exists(m_Folder) && (hasOwn || !before.empty())) {
    fs::remove_all(WaitingFolderOf(before));
    fs::rename(m_Folder, WaitingFolderOf(before));
  }
  if (hasOwn) {
    fs::rename(own, m_Folder);
  } else {
    // A profile that the account has elsewhere counts more than what was played without it.
    const fs::path counter = FileOf(kSaveCounter);
    fs::remove(counter);
    fs::remove(Beside(counter, kLast));
  }
  try {
    const fs::path file = FileOf(kAccount);
    for (const fs::path& each : {Beside(file, kLast), file}) engine::WriteFile(each, account);
  } catch (const engine::FileError& error) {
    engine::LogError("The next start doesn't know whose files these are. {}", error.what());
  }
}

StoredModules UserDataLocalModulesStorage::ReadModules() const {
  StoredModules modules;
  for (const fs::path& file : engine::ListFiles(m_Folder)) {
    std::string name = file.stem().string();
    if (file.extension() != ".dat") continue;
    if (name.starts_with(kLast)) {
      name.erase(0, kLast.size());
      if (fs::is_regular_file(FileOf(name))) continue;
    }
    if (!name.starts_with(kModule)) continue;
    const std::string id = FromStorageName(name.substr(kModule.size()));
    if (!m_Unplaced.contains(id)) modules.push_back({id, ReadIfPossible(file), false});
  }
  for (const auto& [id, record] : m_Unplaced) modules.push_back({id, record, false});
  return modules;
}

// What a save that was cut off has left.
void UserDataLocalModulesStorage::ReadUnplaced() {
  m_Unplaced.clear();
  const fs::path file = FileOf(kTogether);
  if (!fs::exists(file)) return;
  try {
    m_Unplaced =
        engine::FromJson<std::map<std::string, std::string>>(engine::ReadFile(file), file.string());
  } catch (const std::exception& error) {
    engine::LogError("The last save may be incomplete. {}", error.what());
  }
}

// The same for copies.
void UserDataLocalModulesStorage::PlaceCopies() const {
  const fs::path all = FileOf(kCopies);
  if (!fs::exists(all)) return;
  try {
    WriteCopies(all, engine::FromJson<std::map<std::string, std::string>>(engine::ReadFile(all),
                                                                          all.string()));
  } catch (const std::exception& error) {
    engine::LogError("{} {}", kNoCopy, error.what());
  }
}

engine::Task<> UserDataLocalModulesStorage::Load(engine::Ref<IUserDataSave> userData) {
  m_LostModules.clear();
  ReadUnplaced();
  PlaceCopies();
  const StoredModules modules = ReadModules();
  try {
    userData->Load(modules);
    return {};
  } catch (const std::exception& error) {
    engine::LogError("The player's data can't be read as it is: {}", error.what());
  }
  userData->Load(Repair(modules, *userData));
  return {};
}

StoredModules UserDataLocalModulesStorage::Repair(const StoredModules& modules,
                                                  IUserDataSave& userData) {
  StoredModules readable;
  for (const StoredModule& module : modules) {
    if (IsReadable(module, userData)) {
      readable.push_back(module);
      continue;
    }
    const StoredModule copy{module.id, TakeLastCopy(module.id), false};
    if (!copy.record.empty() && IsReadable(copy, userData)) {
      engine::LogWarning("Module {} goes on from its last good copy", module.id);
      readable.push_back(copy);
    } else {
      m_LostModules.push_back(module.id);
    }
  }
  return readable;
}

// The next save brings the missing file back.
std::string UserDataLocalModulesStorage::TakeLastCopy(const std::string& moduleId) {
  m_Unplaced.erase(moduleId);
  const fs::path file = FileOf(ModuleName(moduleId));
  const fs::path last = Beside(file, kLast);
  SetAside(file);
  return fs::exists(last) ? ReadIfPossible(last) : "";
}

void UserDataLocalModulesStorage::Save(IUserDataSave& userData, bool force) {
  const StoredModules modules = userData.SaveChanged(force);
  try {
    SaveRawData(modules);
  } catch (const std::exception&) {
    userData.MarkUnsaved(modules);
    throw;
  }
}

void UserDataLocalModulesStorage::SaveRawData(const StoredModules& modules) {
  for (const StoredModule& module : modules) {
    const bool mustWrite = module.isChanged || !fs::exists(FileOf(ModuleName(module.id)));
    if (mustWrite) m_Unplaced[module.id] = module.record;
  }
  // A single file is replaced in one step anyway.
  if (m_Unplaced.size() > 1) {
    engine::WriteFile(FileOf(kTogether), engine::ToJson(m_Unplaced),
                      engine::Survives::EndOfProgram);
  }
  std::exception_ptr failure;
  for (const auto& [id, record] : m_Unplaced) {
    try {
      Write(FileOf(ModuleName(id)), record);
    } catch (const std::exception&) {
      failure = std::current_exception();
    }
  }
  if (failure) std::rethrow_exception(failure);
  fs::remove(FileOf(kTogether));
  m_Unplaced.clear();
  BeginCopies();
}

// Waiting for the disk would cost frames at every spin: that is left to the copy.
void UserDataLocalModulesStorage::Write(const fs::path& file, std::string text) {
  if (fs::is_directory(file)) SetAside(file);
  engine::WriteFile(file, text, engine::Survives::EndOfProgram);
  m_Uncopied[Beside(file, kLast).filename()] = std::move(text);
}

// Once a save is whole, so that its copies don't lie a save apart.
void UserDataLocalModulesStorage::BeginCopies() {
  if (m_Copying.IsFinished()) m_Copying = CopyAll();
}

engine::Task<> UserDataLocalModulesStorage::CopyAll() {
  while (!m_Uncopied.empty()) {
    try {
      co_await engine::RunOnPool([all = FileOf(kCopies), copies = std::exchange(m_Uncopied, {})] {
        WriteCopies(all, copies);
      });
    } catch (const std::exception& error) {
      engine::LogWarning("{} {}", kNoCopy, error.what());
    }
  }
}

// Those that come late would lie among the files of another account.
void UserDataLocalModulesStorage::FinishCopies() {
  engine::FinishPoolWork();
  try {
    WriteCopies(FileOf(kCopies), std::exchange(m_Uncopied, {}));
  } catch (const std::exception& error) {
    engine::LogWarning("{} {}", kNoCopy, error.what());
  }
}

engine::Task<> UserDataLocalModulesStorage::Clear() {
  m_Uncopied.clear();
  m_Unplaced.clear();
  co_await m_Copying;
  fs::remove_all(m_Folder);
}

void UserDataLocalModulesStorage::SetLong(std::string_view key, int64_t value) {
  Write(FileOf(key), std::to_string(value));
  BeginCopies();
}

int64_t UserDataLocalModulesStorage::GetLong(std::string_view key, int64_t fallback) const {
  const fs::path file = FileOf(key);
  for (const fs::path& each : {file, Beside(file, kLast)}) {
    if (!fs::exists(each)) continue;
    if (const auto value = engine::IntegerFromText(ReadIfPossible(each))) return *value;
    engine::LogWarning("{} holds no number", each.string());
  }
  return fallback;
}

}  // namespace velmora
