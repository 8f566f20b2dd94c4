#pragma once

#include "framework/cloud/FirebaseDatabaseService.h"
#include "framework/core/IBecomePayingUserListener.h"
#include "framework/userdata/UserDataLocalModulesStorage.h"

namespace velmora {

// Keeps the player's modules on the device and a copy of them in the cloud. Every save raises a
// counter that both have; at the start the copy with the higher one is loaded, the device's if they
// are equal.
//
// A copy in the cloud that is newer, or may be, is never written: as long as its counter is not
// known, or its content can't be read, the player plays from the device's files, and these are
// saved without raising the counter. The next start then finds the newer copy again.
class FirebaseUserDataModulesStorage final : public engine::Object,
                                             public IUserDataStorage,
                                             public IBecomePayingUserListener {
 public:
  FirebaseUserDataModulesStorage(std::shared_ptr<FirebaseDatabaseService> database,
                                 FirebaseProfile profile)
      : m_Database(std::move(database)), m_Profile(std::move(profile)) {}

  // Never fails for reasons of the cloud.
  engine::Task<> Load(engine::Ref<IUserDataSave> userData) override;
  // Writes the files at once; the cloud follows by itself.
  void Save(IUserDataSave& userData, bool force) override;
  engine::Task<> Clear() override;

  void OnBecamePayer() override { m_Database->SetMetaFlag("p", 1); }

  // Notes on the device that its files may soon hold what the cloud doesn't know of. The next run
  // that may write there sends everything.
  static void ExpectUnsentChanges(UserDataLocalModulesStorage& local);

 private:
  enum class CloudCopy {
    Unknown,  // its counter could not be read
    Newer,    // it holds saves that this device has not loaded
    Follows,  // it gets what is saved here
  };

  engine::Task<bool> LoadFromCloud(engine::Ref<IUserDataSave> userData);
  void Compare(const FirebaseProfileMetadata& metadata);
  void ForgetUnsentChanges();
  engine::Task<> AskAgain();
  int64_t LocalDataCounter() const;

  std::shared_ptr<FirebaseDatabaseService> m_Database;
  FirebaseProfile m_Profile;
  std::shared_ptr<UserDataLocalModulesStorage> m_Local =
      engine::Make<UserDataLocalModulesStorage>();
  CloudCopy m_CloudCopy = CloudCopy::Unknown;
  bool m_ForceWriteData = false;  // the next save writes and sends every module
  engine::Task<> m_Question;      // for the counter, while it is unknown
};

}  // namespace velmora
