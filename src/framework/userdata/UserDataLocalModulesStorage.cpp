#include "framework/userdata/UserDataLocalModulesStorage.h"

#include <fmt/format.h>

#include <algorithm>
#include <charconv>

#include "engine/data/Files.h"
#include "engine/log/Log.h"

namespace velmora {
namespace fs = std::filesystem;
namespace {

constexpr std::string_view kModule = "dm_";
constexpr std::string_view kLast = "last_";
constexpr std::string_view kDamaged = "damaged_";

// The id of a file of that kind; empty if it is another.
std::string IdOf(const fs::path& file, std::string_view kind) {
  const std::string name = file.stem().string();
  return name.starts_with(kind) && file.extension() == ".dat" ? name.substr(kind.size()) : "";
}

// The record before this one stays as a second name of its file, which costs no copy. A file system
// without such names gets the copy.
void KeepAsLast(const fs::path& current, const fs::path& last) {
  std::error_code error;
  if (!fs::exists(current, error)) return;
  fs::remove(last, error);
  fs::create_hard_link(current, last, error);
  if (error) fs::copy_file(current, last, fs::copy_options::overwrite_existing, error);
}

}  // namespace

UserDataLocalModulesStorage::UserDataLocalModulesStorage(fs::path folder)
    : m_Folder(std::move(folder)) {}

fs::path UserDataLocalModulesStorage::DefaultFolder() {
  return engine::DataFolder() / "LocalStorage" / "UserLocalData";
}

fs::path UserDataLocalModulesStorage::PathOf(std::string_view kind, std::string_view id) const {
  return m_Folder / fmt::format("{}{}.dat", kind, id);
}

StoredModules UserDataLocalModulesStorage::ReadModules() const {
  StoredModules modules;
  const std::vector<fs::path> files = engine::ListFiles(m_Folder);
  const auto has = [&](const std::string& id) {
    return std::any_of(modules.begin(), modules.end(),
                       [&](const StoredModule& module) { return module.id == id; });
  };
  for (const std::string_view kind : {kModule, kLast}) {
    for (const fs::path& file : files) {
      const std::string id = IdOf(file, kind);
      if (!id.empty() && !has(id)) modules.push_back({id, engine::ReadFile(file), false});
    }
  }
  return modules;
}

engine::Task<> UserDataLocalModulesStorage::Load(engine::Ref<IUserDataSave> userData) {
  StoredModules modules = ReadModules();
  try {
    userData->Load(modules);
    return {};
  } catch (const std::exception& error) {
    engine::LogError("The player's data can't be read as it is: {}", error.what());
  }
  userData->Load(Repair(std::move(modules), *userData));
  return {};
}

StoredModules UserDataLocalModulesStorage::Repair(StoredModules modules,
                                                  IUserDataSave& userData) const {
  const auto isReadable = [&](const StoredModule& module) {
    try {
      userData.Check(module);
      return true;
    } catch (const std::exception& error) {
      engine::LogError("Module {} is damaged: {}", module.id, error.what());
      return false;
    }
  };
  StoredModules readable;
  for (StoredModule& module : modules) {
    if (!isReadable(module)) {
      // Out of the way at once: the next save keeps what it finds there as the last good copy.
      const fs::path file = PathOf(kModule, module.id);
      const fs::path last = PathOf(kLast, module.id);
      if (fs::exists(file)) fs::rename(file, PathOf(kDamaged, module.id));
      if (!fs::exists(last)) continue;
      module.record = engine::ReadFile(last);
      if (!isReadable(module)) continue;
      engine::WriteFile(file, module.record);
      engine::LogWarning("Module {} goes on from its last good copy", module.id);
    }
    readable.push_back(std::move(module));
  }
  return readable;
}

void UserDataLocalModulesStorage::Save(IUserDataSave& userData, bool force) {
  SaveRawData(userData.SaveChanged(force), userData);
}

void UserDataLocalModulesStorage::SaveRawData(const StoredModules& modules,
                                              IUserDataSave& userData) {
  std::exception_ptr failure;
  for (const StoredModule& module : modules) {
    const fs::path file = PathOf(kModule, module.id);
    if (!module.isChanged && fs::exists(file)) continue;
    try {
      KeepAsLast(file, PathOf(kLast, module.id));
      engine::WriteFile(file, module.record);
    } catch (const std::exception&) {
      userData.MarkUnsaved(module);
      failure = std::current_exception();
    }
  }
  if (failure) std::rethrow_exception(failure);
}

engine::Task<> UserDataLocalModulesStorage::Clear() {
  for (const fs::path& file : engine::ListFiles(m_Folder)) fs::remove(file);
  return {};
}

void UserDataLocalModulesStorage::SetLong(std::string_view key, int64_t value) {
  engine::WriteFile(PathOf("", key), std::to_string(value));
}

int64_t UserDataLocalModulesStorage::GetLong(std::string_view key, int64_t fallback) const {
  const fs::path file = PathOf("", key);
  if (!fs::exists(file)) return fallback;
  const std::string text = engine::ReadFile(file);
  int64_t value = 0;
  const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), value);
  if (error == std::errc() && end == text.data() + text.size()) return value;
  engine::LogWarning("{} holds no number", file.string());
  return fallback;
}

}  // namespace velmora
