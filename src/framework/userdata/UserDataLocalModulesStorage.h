#pragma once

#include <filesystem>

#include "framework/userdata/UserDataStorage.h"

namespace velmora {

// Keeps the player's modules on the device, one file each, so that a change rewrites only its own
// file. Killing the program at any moment loses at most the last change:
//
//   dm_ID.dat       the module's record, always replaced whole
//   last_ID.dat     the record before that, used when the newest can't be read
//   damaged_ID.dat  a record that could not be read, kept for whoever looks into it
//   KEY.dat         a number (SetLong)
class UserDataLocalModulesStorage final : public engine::Object, public IUserDataStorage {
 public:
  explicit UserDataLocalModulesStorage(std::filesystem::path folder = DefaultFolder());
  static std::filesystem::path DefaultFolder();

  engine::Task<> Load(engine::Ref<IUserDataSave> userData) override;
  void Save(IUserDataSave& userData, bool force) override;
  engine::Task<> Clear() override;

  // Writes the changed modules, and those that have no file yet. Throws after it has tried all;
  // what could not be written is marked unsaved.
  void SaveRawData(const StoredModules& modules, IUserDataSave& userData);

  void SetLong(std::string_view key, int64_t value);
  // The fallback also for a file that holds no number.
  int64_t GetLong(std::string_view key, int64_t fallback) const;

 private:
  std::filesystem::path PathOf(std::string_view kind, std::string_view id) const;
  StoredModules ReadModules() const;
  StoredModules Repair(StoredModules modules, IUserDataSave& userData) const;

  std::filesystem::path m_Folder;
};

}  // namespace velmora
