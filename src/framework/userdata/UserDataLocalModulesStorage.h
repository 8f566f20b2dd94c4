#pragma once

#include <filesystem>
#include <map>
#include <string>

#include "framework/userdata/UserDataStorage.h"

namespace velmora {

// Keeps the player's modules on the device, one file each, so that a change rewrites only its own
// file. Killing the program at any moment loses at most the last save, and that as a whole: a level
// never comes without its reward.
//
//   dm_ID.dat        the module's record, always replaced whole
//   together.dat     the records of one save, until each is in its own file: these count then
//   KEY.dat          a number (SetLong)
//   account.dat      whose files these are, if somebody has signed in
//   last_FILE        a copy that soon follows, written so that it survives a power cut too; it is
//                    used when the file itself can't be read
//   copies.dat       the copies of one save, until each is in its own file
//   damaged_FILE     what could not be read, kept for whoever looks into it
//
// What a newer version of the game has saved stays untouched: Load fails.
class UserDataLocalModulesStorage final : public engine::Object, public IUserDataStorage {
 public:
  explicit UserDataLocalModulesStorage(std::filesystem::path folder = DefaultFolder())
      : m_Folder(std::move(folder)) {}
  static std::filesystem::path DefaultFolder();

  // The number by which a copy elsewhere is compared with these files.
  static constexpr std::string_view kSaveCounter = "firebaseDataCounter_gvMygD";

  // Each account that signs in on this device, named by 32 hexadecimal digits, has files of its
  // own, which wait beside these. The first one takes over what was played without.
  void SwitchTo(const std::string& account);
  // Whose files these are; empty: nobody has signed in.
  std::string Account() const;

  // Nobody has played here yet.
  bool IsEmpty() const { return ReadModules().empty(); }
  engine::Task<> Load(engine::Ref<IUserDataSave> userData) override;
  void Save(IUserDataSave& userData, bool force) override;
  bool DoesCount(int64_t) const override { return !m_MayBeReplaced; }
  std::string TakeLastCopy(const std::string& moduleId) override;
  engine::Task<> Clear() override;

  // Writes the changed modules, and those that have no file yet. Throws after it has tried all.
  void SaveRawData(const StoredModules& modules);
  // The modules that the last Load had to start anew.
  const std::vector<std::string>& LostModules() const { return m_LostModules; }

  // The next start may find a newer copy elsewhere.
  void ExpectOtherCopy() { m_MayBeReplaced = true; }

  void SetLong(std::string_view key, int64_t value);
  // The fallback also for a file that holds no number.
  int64_t GetLong(std::string_view key, int64_t fallback) const;

 private:
  std::filesystem::path FileOf(std::string_view name) const;
  std::filesystem::path WaitingFolderOf(std::string_view account) const;
  void Write(const std::filesystem::path& file, std::string text);
  void BeginCopies();
  engine::Task<> CopyAll();
  void FinishCopies();
  void ReadUnplaced();
  void PlaceCopies() const;
  StoredModules ReadModules() const;
  StoredModules Repair(const StoredModules& modules, IUserDataSave& userData);

  std::filesystem::path m_Folder;
  std::map<std::string, std::string> m_Unplaced;  // records that must get into their files yet
  std::map<std::string, std::string> m_Uncopied;  // by the name of the copy's file
  engine::Task<> m_Copying;
  bool m_MayBeReplaced = false;
  std::vector<std::string> m_LostModules;
};

}  // namespace velmora
