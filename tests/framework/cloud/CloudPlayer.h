#pragma once

#include <gtest/gtest.h>

#include "engine/data/Files.h"
#include "engine/time/FrameLoop.h"
#include "framework/app/Context.h"
#include "framework/cloud/FirebaseUserDataModulesStorage.h"
#include "framework/jobs/RuntimeData.h"
#include "framework/services/DependencyManager.h"
#include "framework/userdata/DataManager.h"
#include "platform/LocalDatabase.h"
#include "TestFolder.h"

namespace velmora {

class Purse final : public DataModule {
  ENGINE_TYPE(Purse)
 public:
  int amount = 0;
};

// Never changes while the game runs: it shows whether a copy is complete.
class Origin final : public DataModule {
  ENGINE_TYPE(Origin)
 public:
  int amount = 0;
};

class TwoModules final : public DataManager {
 private:
  void OnInitialize() override;
};

class TestAuthentication final : public IAuthentication {
 public:
  engine::Task<std::optional<AuthUser>> SignInAnonymously() override;
  engine::Task<std::optional<AuthUser>> SignInWithCredential(AuthCredential credential) override;
  void SignOut() override {}
  bool isBroken = false;
  bool isSlow = false;  // for accounts
};

// A player's devices and the cloud. Each Start is a new run of the program; a device is its data
// folder.
class CloudPlayer : public testing::Test {
 protected:
  enum class Fault { None, SignIn, Counter, CounterAtFirst, Node, Writing, Slow };

  CloudPlayer();
  ~CloudPlayer() override;

  // The coins that the run begins with.
  int Start(Fault fault = Fault::None);
  void WinACoin(bool force = false);
  IUserDataStorage& Storage() { return *m_Services->Get<IUserDataStorage>(); }

  template <typename T>
  static T Finish(const engine::Task<T>& task) {
    while (!task.IsFinished()) engine::Frames().Step(0.3);
    return task.Result();
  }

  static std::filesystem::path File(const char* name) {
    return UserDataLocalModulesStorage::DefaultFolder() / name;
  }
  engine::Variant Node() { return Finish(m_Database->Read(m_NodeKey)); }
  // Writes a copy with that many coins.
  void PutOnDevice(int counter, int coins);
  void PutInCloud(int version, int counter, int coins);

  TestFolder m_Folder;
  const std::string m_NodeKey;
  std::filesystem::path m_OldDataFolder = engine::DataFolder();
  std::shared_ptr<LocalDatabase> m_Database = engine::Make<LocalDatabase>(m_Folder / "cloud.json");
  std::shared_ptr<TestAuthentication> m_Authentication = std::make_shared<TestAuthentication>();
  std::shared_ptr<IRealtimeDatabase> m_OldDatabase;
  std::shared_ptr<IAuthentication> m_OldAuthentication;
  engine::TaskSource<> m_Never;

  std::string m_Account;  // empty: nobody signs in

  std::shared_ptr<AppContext> m_Context;
  std::shared_ptr<RuntimeDataChannel> m_Channel;
  std::shared_ptr<DependencyManager> m_Services;
  std::shared_ptr<TwoModules> m_Profile;
};

}  // namespace velmora
