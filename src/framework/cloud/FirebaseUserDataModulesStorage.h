#pragma once

#include "framework/cloud/FirebaseDatabaseService.h"
#include "framework/core/IBecomePayingUserListener.h"
#include "framework/userdata/UserDataLocalModulesStorage.h"

namespace velmora {

// The player has signed in to an account, and nothing is known of its profile: who began anew would
// lose what he plays now.
class ProfileOutOfReach final : public std::runtime_error {
 public:
  ProfileOutOfReach()
      : std::runtime_error("Your progress can't be reached right now. Please try again.") {}
};

// Keeps the player's modules on the device and a copy of them in the cloud. Every save raises a
// counter that both have; at the start the copy with the higher one is loaded, the device's if they
// are equal. The first save of each run sends everything, whatever earlier ones could not send.
//
// A copy in the cloud that is newer, or may be, is never written: as long as its counter is not
// known, or its content can't be read, the player plays from the device's files, and these are
// saved without raising the counter. The next start then finds the newer copy again.
class FirebaseUserDataModulesStorage final : public engine::Object,
                                             public IUserDataStorage,
                                             public IBecomePayingUserListener {
 public:
  FirebaseUserDataModulesStorage(std::shared_ptr<FirebaseDatabaseService> database,
                                 FirebaseProfile profile,
                                 std::shared_ptr<UserDataLocalModulesStorage> local)
      : m_Database(std::move(database)), m_Profile(std::move(profile)), m_Local(std::move(local)) {}

  // Throws ProfileOutOfReach if the device has none either.
  engine::Task<> Load(engine::Ref<IUserDataSave> userData) override;
  // Writes the files at once; the cloud follows by itself, also when the disk is full.
  void Save(IUserDataSave& userData, bool force) override;
  // Only a save that the cloud has taken counts.
  int64_t LastSave() const override;
  bool DoesCount(int64_t save) const override;
  std::string TakeLastCopy(const std::string& moduleId) override {
    return m_Local->TakeLastCopy(moduleId);
  }
  engine::Task<> Clear() override;

  void OnBecamePayer() override { m_Database->SetMetaFlag("p", 1); }

 private:
  enum class CloudCopy {
    Unknown,  // its counter could not be read
    Newer,    // it holds saves that this device has not loaded
    Follows,  // it gets what is saved here
  };

  void MissProfile() const;
  engine::Task<bool> LoadFromCloud(engine::Ref<IUserDataSave> userData);
  engine::Task<> RestoreLostModules(engine::Ref<IUserDataSave> userData);
  engine::Task<> CompareCounters();
  engine::Task<> AskAgain();
  engine::Task<> Send(bool force, StoredModules modules);
  void Keep(const StoredModules& modules, IUserDataSave& userData);

  std::shared_ptr<FirebaseDatabaseService> m_Database;
  FirebaseProfile m_Profile;
  std::shared_ptr<UserDataLocalModulesStorage> m_Local;
  CloudCopy m_CloudCopy = CloudCopy::Unknown;
  int64_t m_Counter = 0;
  bool m_ForceWriteData = true;  // the next save writes and sends every module
  engine::Task<> m_Question;     // for the cloud's counter, while it is unknown
};

}  // namespace velmora
