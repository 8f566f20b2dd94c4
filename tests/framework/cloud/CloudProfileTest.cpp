#include <gtest/gtest.h>

#include "Allocations.h"
#include "engine/data/Files.h"
#include "engine/data/Json.h"
#include "engine/task/Waits.h"
#include "engine/text/Encoding.h"
#include "engine/time/FrameLoop.h"
#include "framework/cloud/CoreInitializeFirebaseDatabaseJob.h"
#include "framework/cloud/FirebaseUserDataModulesStorage.h"
#include "framework/core/IdService.h"
#include "framework/core/StartupConfiguration.h"
#include "framework/userdata/DataManager.h"
#include "LogCapture.h"
#include "platform/LocalDatabase.h"
#include "TestFolder.h"

namespace velmora {
namespace {

namespace fs = std::filesystem;
using engine::Make;
using engine::Ref;
using engine::Task;
using engine::Variant;
using Call = LocalDatabase::Call;

class Purse final : public DataModule {
  ENGINE_TYPE(Purse)
 public:
  int amount = 0;
};
ENGINE_DESCRIBE(Purse) { fields.Add("Amount", amount); }

// Never changes while the game runs: it shows whether a copy is complete.
class Origin final : public DataModule {
  ENGINE_TYPE(Origin)
 public:
  int amount = 0;
};
ENGINE_DESCRIBE(Origin) { fields.Add("Amount", amount); }

class Profile final : public DataManager {
 private:
  void OnInitialize() override {
    AddLoader("Coins", Make<VersionedLoader<Purse>>());
    AddLoader("Origin", Make<VersionedLoader<Origin>>());
  }
};

enum class Fault { None, SignIn, Counter, CounterAtFirst, Node, Writing };

class TestAuthentication final : public IAuthentication {
 public:
  Task<std::optional<AuthUser>> SignInAnonymously() override {
    if (isBroken) throw std::runtime_error("no connection");
    co_return AuthUser();
  }
  Task<std::optional<AuthUser>> SignInWithCredential(AuthCredential) override {
    co_return AuthUser{.displayName = "Ada", .isAnonymous = false};
  }
  void SignOut() override {}
  bool isBroken = false;
};

// A player's device and the cloud. Each Start is a new run of the program.
class CloudProfileTest : public testing::Test {
 protected:
  CloudProfileTest() {
    m_OldDatabase = RealtimeDatabase().Replace(m_Database);
    m_OldAuthentication = Authentication().Replace(m_Authentication);
    engine::SetDataFolder(m_Folder / "device");
  }
  ~CloudProfileTest() override {
    m_Services = nullptr;
    m_Never.SetError(std::make_exception_ptr(engine::Cancelled()));
    engine::EndAllWaits();
    engine::SetDataFolder(m_OldDataFolder);
    Authentication().Replace(m_OldAuthentication);
    RealtimeDatabase().Replace(m_OldDatabase);
  }

  template <typename T>
  static T Finish(const Task<T>& task) {
    while (!task.IsFinished()) engine::Frames().Step(0.3);
    return task.Result();
  }

  // The coins that the run begins with.
  int Start(Fault fault = Fault::None) {
    engine::EndAllWaits();  // the run before
    m_Authentication->isBroken = fault == Fault::SignIn;
    m_Database->onCall = [this, fault](Call call, const std::string& path) -> Task<> {
      const bool isCounter = path.ends_with("/c") || path.ends_with("/v");
      if (call == Call::Update && fault == Fault::Writing) throw std::runtime_error("full");
      if (call != Call::Read) return {};
      if (!isCounter && fault == Fault::Node) return m_Never.GetTask();
      if (isCounter && (fault == Fault::Counter || fault == Fault::CounterAtFirst)) {
        return m_Never.GetTask();
      }
      return {};
    };
    m_Context = Make<AppContext>();
    m_Channel = Make<RuntimeDataChannel>();
    m_Services = Make<DependencyManager>(ContextInitializers::For<AppContext>(m_Context), nullptr);
    m_Context->SetServiceLocator(m_Services);
    m_Services->Register(Make<IdService>());
    if (!m_Account.empty()) {
      m_Channel->Write(
          SignInResult{.type = SignInServiceType::GooglePlayServices, .userId = m_Account});
    }
    auto cloud = std::make_shared<FirebaseContext>(
        FirebaseContext{Ref<IContext>(m_Context), Ref(*m_Channel), true});
    Finish(Make<CoreInitializeFirebaseDatabaseJob>(Ref<IDependencyManager>(m_Services), cloud, 1)
               ->Execute());
    m_Profile = Make<Profile>();
    Finish(Storage().Load(Ref<IUserDataSave>(m_Profile)));
    if (fault == Fault::CounterAtFirst) m_Database->onCall = nullptr;
    return m_Profile->Get<Purse>()->amount;
  }
  IUserDataStorage& Storage() { return *m_Services->Get<IUserDataStorage>(); }

  void WinACoin(bool force = false) {
    ++m_Profile->Get<Purse>()->amount;
    m_Profile->Get<Purse>()->MarkAsDirty();
    Storage().Save(*m_Profile, force);
  }

  static fs::path File(const char* name) {
    return UserDataLocalModulesStorage::DefaultFolder() / name;
  }
  static std::string Record(int amount) { return fmt::format("1@{{\"Amount\":{}}}@0", amount); }

  Variant Node() { return Finish(m_Database->Read(m_NodeKey)); }
  // Writes a copy with that many coins.
  void PutOnDevice(int counter, int coins) {
    engine::WriteFile(File("dm_Coins.dat"), Record(coins));
    engine::WriteFile(File("dm_Origin.dat"), Record(coins));
    engine::WriteFile(File("firebaseDataCounter_gvMygD.dat"), std::to_string(counter));
  }
  void PutInCloud(int version, int counter, int coins) {
    Variant node = MakeProfileUpdate({.profileDataId = m_NodeKey}, counter,
                                     {{"Coins", Record(coins)}, {"Origin", Record(coins)}});
    if (version == 2) {
      const std::string text = fmt::format("Coins#{0}\nOrigin#{0}\n", Record(coins));
      node = Variant::Map{{"c", counter}, {"d", engine::ToBase64(text)}};
    }
    node["v"] = version;
    Finish(m_Database->Replace(m_NodeKey, node));
  }

  TestFolder m_Folder;
  // The device's id belongs to the whole test program: asked for before the folder changes.
  const std::string m_NodeKey =
      FirebaseProfile::Of(IdService().QeltId(), nullptr, Startup().profileSalt).profileDataId;
  fs::path m_OldDataFolder = engine::DataFolder();
  std::shared_ptr<LocalDatabase> m_Database = Make<LocalDatabase>(m_Folder / "cloud.json");
  std::shared_ptr<TestAuthentication> m_Authentication = std::make_shared<TestAuthentication>();
  std::shared_ptr<IRealtimeDatabase> m_OldDatabase;
  std::shared_ptr<IAuthentication> m_OldAuthentication;
  engine::TaskSource<> m_Never;

  std::string m_Account;  // empty: nobody signs in

  std::shared_ptr<AppContext> m_Context;
  std::shared_ptr<RuntimeDataChannel> m_Channel;
  std::shared_ptr<DependencyManager> m_Services;
  std::shared_ptr<Profile> m_Profile;
};

// The device's copy has 100 coins, the cloud's 200. In each run the player wins one more. The first
// run has the fault; then comes one without, and one on a device that was wiped.
TEST_F(CloudProfileTest, TheNewerCopyWins) {
  constexpr int kNone = -1;
  const struct {
    const char* name;
    int device, cloud;  // save counters
    int version;
    Fault fault;
    int first, second, wiped;  // coins at the start of each run
  } rows[] = {
      {"new player", kNone, kNone, 3, Fault::None, 0, 1, 2},
      {"new device", kNone, 12, 3, Fault::None, 200, 201, 202},
      {"device is newer", 7, 5, 3, Fault::None, 100, 101, 102},
      {"cloud is newer", 5, 7, 3, Fault::None, 200, 201, 202},
      {"cloud is wiped", 7, kNone, 3, Fault::None, 100, 101, 102},

      {"old format, cloud is newer", 5, 7, 2, Fault::None, 200, 201, 202},
      {"old format, device is newer", 7, 5, 2, Fault::None, 100, 101, 102},
      {"unknown format, cloud is newer", 5, 7, 4, Fault::None, 100, 101, 0},

      {"new device, counter unknown", kNone, 12, 3, Fault::Counter, 0, 200, 201},
      {"device is newer, counter unknown", 7, 5, 3, Fault::Counter, 100, 101, 102},
      {"cloud is newer, counter unknown", 5, 7, 3, Fault::Counter, 100, 200, 201},
      {"device is newer, counter comes late", 7, 5, 3, Fault::CounterAtFirst, 100, 101, 102},
      {"cloud is newer, counter comes late", 5, 7, 3, Fault::CounterAtFirst, 100, 200, 201},

      {"new device, node is silent", kNone, 12, 3, Fault::Node, 0, 200, 201},
      {"cloud is newer, node is silent", 5, 7, 3, Fault::Node, 100, 200, 201},

      {"device is newer, no sign-in", 7, 5, 3, Fault::SignIn, 100, 101, 102},
      {"both are the same, no sign-in", 5, 5, 3, Fault::SignIn, 100, 101, 102},
      {"cloud is newer, no sign-in", 5, 7, 3, Fault::SignIn, 100, 200, 201},
      {"device is newer, writing fails", 7, 5, 3, Fault::Writing, 100, 101, 102},
      {"cloud is newer, writing fails", 5, 7, 3, Fault::Writing, 200, 201, 202},
  };
  for (const auto& row : rows) {
    SCOPED_TRACE(row.name);
    const LogCapture log;
    engine::EndAllWaits();
    fs::remove_all(engine::DataFolder());
    Finish(m_Database->Replace(m_NodeKey, nullptr));
    if (row.device != kNone) PutOnDevice(row.device, 100);
    if (row.cloud != kNone) PutInCloud(row.version, row.cloud, 200);

    EXPECT_EQ(Start(row.fault), row.first);
    WinACoin();
    EXPECT_EQ(Start(), row.second);
    WinACoin();
    engine::EndAllWaits();
    fs::remove_all(engine::DataFolder());
    EXPECT_EQ(Start(), row.wiped);
    EXPECT_EQ(m_Profile->Get<Origin>()->amount, row.wiped / 100 * 100) << "a copy was incomplete";
    const bool isFine = row.fault == Fault::None && row.version != 4;
    EXPECT_EQ(log.Lines().empty(), isFine);
  }
}

TEST_F(CloudProfileTest, ACopyThatWasNotKeptIsLoadedAgain) {
  const LogCapture log;
  PutInCloud(3, 12, 200);
  // A folder in the place of the counter: the modules can be stored, the counter can't.
  fs::create_directories(File("firebaseDataCounter_gvMygD.dat"));
  EXPECT_EQ(Start(), 200);
  EXPECT_ANY_THROW(WinACoin());
  EXPECT_EQ(Start(), 201) << "the cloud has it";
  fs::remove(File("firebaseDataCounter_gvMygD.dat"));
  EXPECT_EQ(Start(), 201);
  WinACoin();
  EXPECT_EQ(Start(), 202);
}

TEST_F(CloudProfileTest, TwoDevicesAtOnceDoNotMix) {
  Start();
  WinACoin();
  const auto tablet = std::pair(m_Profile, m_Services);
  // The player goes on with a phone while the game is still open on the tablet, and comes back.
  engine::SetDataFolder(m_Folder / "phone");
  EXPECT_EQ(Start(), 1);
  for (int i = 0; i < 5; ++i) WinACoin(true);
  std::tie(m_Profile, m_Services) = tablet;
  for (int i = 0; i < 2; ++i) WinACoin(true);
  for (const char* device : {"new", "phone", "device"}) {
    SCOPED_TRACE(device);
    engine::SetDataFolder(m_Folder / device);
    EXPECT_EQ(Start(), 6);
  }
}

TEST_F(CloudProfileTest, AccountsOnOneDeviceKeepTheirOwnProfiles) {
  const auto play = [this](const char* account, int coins) {
    m_Account = account;
    EXPECT_EQ(Start(), coins) << account;
    WinACoin();
    WinACoin(true);
  };
  play("", 0);
  play("Ada", 2);  // takes over what she played before
  play("Bob", 0);
  play("Ada", 4);
  play("", 6);  // she could not be signed in
  play("Bob", 2);
  play("Ada", 8);
  engine::SetDataFolder(m_Folder / "phone");
  play("Bob", 4);
  play("Ada", 10);
}

TEST_F(CloudProfileTest, ModulesOfANewerGameSurviveAnOlderOne) {
  PutInCloud(3, 12, 200);
  Variant node = Node();
  node["Jigsaw"]["d"] = engine::ToBase64("2@{\"Pieces\":7}@0");
  node["../../Jigsaw"]["d"] = engine::ToBase64("1@{}@0");
  Finish(m_Database->Replace(m_NodeKey, node));
  Start();
  EXPECT_EQ(engine::ReadFile(File("dm_Jigsaw.dat")), "2@{\"Pieces\":7}@0");
  Finish(m_Database->Replace(m_NodeKey, nullptr));
  EXPECT_EQ(Start(), 200);
  WinACoin();
  EXPECT_EQ(engine::FromBase64(Node()["Jigsaw"]["d"].ToText()), "2@{\"Pieces\":7}@0");
  EXPECT_TRUE(Node()["../../Jigsaw"].IsNull());
}

TEST_F(CloudProfileTest, WhatTheDeviceHasLostComesFromTheCloud) {
  const LogCapture log;
  PutInCloud(3, 12, 200);
  Start();
  engine::EndAllWaits();
  engine::WriteFile(File("dm_Coins.dat"), "1@{\"Amou");
  engine::WriteFile(File("last_dm_Coins.dat"), "");
  EXPECT_EQ(Start(), 200);
}

TEST_F(CloudProfileTest, ChangesWaitForTheNextUpdateUnlessForced) {
  const auto coinsInCloud = [this] {
    const Variant node = Node();
    const std::string record = engine::FromBase64(node["Coins"]["d"].ToText());
    return record.empty() ? 0 : std::stoi(record.substr(record.find(':') + 1));
  };
  Start();
  WinACoin();
  EXPECT_EQ(coinsInCloud(), 1) << "the first one goes at once";
  WinACoin();
  EXPECT_EQ(coinsInCloud(), 1);
  WinACoin(true);
  EXPECT_EQ(coinsInCloud(), 3);
  EXPECT_EQ(CountAllocations([this] { Storage().Save(*m_Profile, false); }), 0);
  engine::Frames().Step(119);
  WinACoin();
  EXPECT_EQ(coinsInCloud(), 3);
  engine::Frames().Step(2);
  m_Services->Get<IBecomePayingUserListener>()->OnBecamePayer();
  WinACoin();
  EXPECT_EQ(coinsInCloud(), 5);
  EXPECT_EQ(Node()["p"].ToInteger(), 1);
  EXPECT_EQ(Node()["c"].ToInteger(), 5);

  // What changes while an update is under way still has to go.
  engine::TaskSource<> slow;
  m_Database->onCall = [&](Call call, const std::string&) {
    return call == Call::Update ? slow.GetTask() : Task<>();
  };
  WinACoin(true);
  WinACoin();
  m_Database->onCall = nullptr;
  slow.SetResult();
  EXPECT_EQ(coinsInCloud(), 6);
  engine::Frames().Step(121);
  m_Profile->Get<Origin>()->MarkAsDirty();
  Storage().Save(*m_Profile, false);
  EXPECT_EQ(coinsInCloud(), 7);
}

TEST_F(CloudProfileTest, AWipeIsWholeOrFails) {
  Start();
  WinACoin();
  m_Database->onCall = [this](Call, const std::string&) { return m_Never.GetTask(); };
  EXPECT_THROW(Finish(Storage().Clear()), std::runtime_error);
  m_Database->onCall = nullptr;
  EXPECT_EQ(Start(), 1);

  Finish(Storage().Clear());
  EXPECT_EQ(engine::ToJson(Node()), fmt::format(R"({{"id":"{}","clr":"1"}})", m_NodeKey));
  WinACoin();  // the program may still save before it ends, but only on the device
  EXPECT_FALSE(Node()["c"].ToInteger());
  engine::EndAllWaits();
  fs::remove_all(engine::DataFolder());
  EXPECT_EQ(Start(), 0);
}

}  // namespace
}  // namespace velmora
