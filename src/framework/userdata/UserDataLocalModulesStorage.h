#pragma once

#include <filesystem>
#include <map>

#include "framework/userdata/UserDataStorage.h"

namespace velmora {

// Keeps the player's modules on the device, one file each, so that a change rewrites only its own
// file. Killing the program at any moment loses at most the last change.
//
//   dm_ID.dat        the module's record, always replaced whole
//   KEY.dat          a number (SetLong)
//   last_FILE        a copy that soon follows, written so that it survives a power cut too; it is
//                    used when the file itself can't be read
//   damaged_FILE     what could not be read, kept for whoever looks into it
class UserDataLocalModulesStorage final : public engine::Object, public IUserDataStorage {
 public:
  explicit UserDataLocalModulesStorage(std::filesystem::path folder = DefaultFolder())
      : m_Folder(std::move(folder)) {}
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
  std::filesystem::path FileOf(std::string_view name) const;
  void Write(const std::filesystem::path& file, std::string text);
  engine::Task<> WriteCopies();
  StoredModules ReadModules() const;
  StoredModules Repair(StoredModules modules, IUserDataSave& userData) const;

  std::filesystem::path m_Folder;
  std::map<std::filesystem::path, std::string> m_Uncopied;
  engine::Task<> m_Copying;
};

}  // namespace velmora
