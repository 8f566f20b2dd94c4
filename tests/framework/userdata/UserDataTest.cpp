#include <gmock/gmock.h>
#include <signal.h>
#include <sys/wait.h>
#include <unistd.h>

#include <filesystem>
#include <fstream>

#include "engine/data/Files.h"
#include "engine/task/ThreadPool.h"
#include "engine/task/Waits.h"
#include "engine/time/FrameLoop.h"
#include "framework/userdata/DataManager.h"
#include "framework/userdata/LocalStorage.h"
#include "framework/userdata/UserDataLocalModulesStorage.h"
#include "LogCapture.h"
#include "TestFolder.h"

namespace velmora {
namespace {

namespace fs = std::filesystem;
using engine::Make;
using testing::ElementsAre;
using testing::Gt;
using testing::Lt;
using testing::Pair;

class CoinsV1 final : public DataModule {
  ENGINE_TYPE(CoinsV1)
 public:
  int coins = 100;
};
ENGINE_DESCRIBE(CoinsV1) { fields.Add("Coins", coins); }

class Coins final : public DataModule, public IDataMigration {
  ENGINE_TYPE(Coins)
 public:
  void MigrateData(DataModule& oldData) override {
    amount = dynamic_cast<CoinsV1&>(oldData).coins * 10;
  }
  int64_t amount = 0;
  std::string name = "new player";
};
ENGINE_DESCRIBE(Coins) {
  fields.Add("Amount", amount);
  fields.Add("Name", name);
}

class Session final : public DataModule {
  ENGINE_TYPE(Session)
 public:
  int number = 0;
};
ENGINE_DESCRIBE(Session) { fields.Add("Number", number); }

class Stock final : public DataModule {
  ENGINE_TYPE(Stock)
 public:
  std::int64_t coins = 0;
  std::vector<std::map<std::string, std::int32_t>> shelves;
};
ENGINE_DESCRIBE(Stock) {
  fields.Add("Coins", coins);
  fields.Add("Shelves", shelves);
}

class Profile final : public DataManager {
 private:
  void OnInitialize() override {
    AddLoader("Currencies", Make<VersionedLoader<CoinsV1, Coins>>());
    AddLoader("Session", Make<VersionedLoader<Session>>());
  }
};

class UserDataTest : public testing::Test {
 protected:
  ~UserDataTest() override { engine::EndAllWaits(); }

  std::shared_ptr<Profile> LoadFromDisk() {
    auto profile = Make<Profile>();
    profile->SetStorage(engine::Ref<IUserDataStorage>(m_Storage));
    m_Storage->Load(engine::Ref<IUserDataSave>(profile)).Result();
    return profile;
  }
  void Save(Profile& profile) { m_Storage->Save(profile, false); }
  void Overwrite(const char* file, std::string_view text) {
    std::ofstream(m_Folder / file, std::ios::binary) << text;
  }
  void WaitForCopy(const std::string& file, const char* text) {
    const fs::path copy = m_Folder / ("last_" + file);
    while (!fs::exists(copy) || engine::ReadFile(copy).find(text) == std::string::npos) {
      engine::Frames().Step(0.001);
    }
  }

  TestFolder m_Parent;
  fs::path m_Folder = m_Parent / "data";
  std::shared_ptr<UserDataLocalModulesStorage> m_Storage =
      Make<UserDataLocalModulesStorage>(m_Folder);
};

TEST_F(UserDataTest, RecordsSurviveEverySign) {
  ModuleRecord record;
  record.version = 3;
  record.data = R"({"Mail":"a@b#c"})";
  EXPECT_EQ(ModuleRecord::Parse(record.ToText()).data, record.data);
  record.SetJson("{\"Name\":\"Zoë 🍒\"}", true);
  EXPECT_EQ(ModuleRecord::Parse(record.ToText()).Json(), "{\"Name\":\"Zoë 🍒\"}");
  EXPECT_EQ(ModuleRecord::Parse("0@@0").version, 0);
  EXPECT_THROW(ModuleRecord::Parse("{}"), CorruptedDataException);
  EXPECT_THROW(ModuleRecord::Parse("x@{}@0"), CorruptedDataException);
}

TEST_F(UserDataTest, OldVersionsMigrateAndUnknownModulesAreKept) {
  auto profile = Make<Profile>();
  profile->LoadProfile("Currencies#1@{\"Coins\":7}@0\r\nJigsaw#1@{}@0\n");
  EXPECT_EQ(profile->Get<Coins>()->amount, 70);
  EXPECT_EQ(profile->SaveProfile(false), "");
  profile->Get<Coins>()->name = "a@b";
  profile->Get<Coins>()->MarkAsDirty();
  EXPECT_EQ(profile->SaveProfile(false),
            "Currencies#2@{\"Amount\":70,\"Name\":\"a\\u0040b\"}@0\nSession#1@@0\nJigsaw#1@{}@0\n");
}

// The next step beyond the largest number there is would overflow.
TEST_F(UserDataTest, NumbersOfADamagedFileCanBeAddedTo) {
  VersionedLoader<Stock> loader;
  loader.SetRecord({.version = 1, .data = R"({
      "Coins": 9223372036854775807,
      "Shelves": [{}, {"Debt": -2147483648, "Packs": 2147483647, "Pieces": 7}]})"});
  loader.Load();
  const auto& stock = dynamic_cast<Stock&>(*loader.CurrentData());
  EXPECT_LT(stock.coins, 5'000'000'000'000'000'000);
  EXPECT_THAT(stock.shelves[1], ElementsAre(Pair("Debt", Gt(-2'000'000'000)),
                                            Pair("Packs", Lt(2'000'000'000)), Pair("Pieces", 7)));
}

TEST_F(UserDataTest, SingleValuesHaveFilesOfTheirOwn) {
  LocalStorage::Save("SentNotifications", std::vector<int>{3, 4});
  EXPECT_EQ(LocalStorage::Load<std::vector<int>>("SentNotifications"), std::vector({3, 4}));
  EXPECT_EQ(LocalStorage::Load<int>("NeverSaved"), 0);
  const LogCapture log;
  EXPECT_EQ(LocalStorage::Load<int>("SentNotifications"), 0) << "it is no number";
  EXPECT_EQ(log.Lines().size(), 1u);
}

TEST_F(UserDataTest, OnlyChangedModulesAreWritten) {
  auto profile = LoadFromDisk();
  profile->Get<Coins>()->name = "Ann @ home";
  profile->Get<Coins>()->MarkAsDirty();
  Save(*profile);
  EXPECT_TRUE(fs::exists(m_Folder / "dm_Session.dat"));
  engine::WriteFile(m_Folder / "dm_Session.dat", "1@{\"Number\":8}@0");
  profile->Get<Coins>()->amount = 5;
  profile->Get<Coins>()->MarkAsDirty();
  Save(*profile);
  EXPECT_EQ(LoadFromDisk()->Get<Session>()->number, 8);
  EXPECT_EQ(LoadFromDisk()->Get<Coins>()->name, "Ann @ home");
}

// It may leave only the copies, and come while these are written.
TEST_F(UserDataTest, APowerCutLeavesNoHalfSave) {
  const auto save = [&](int number) {
    auto profile = LoadFromDisk();
    profile->Get<Coins>()->amount = profile->Get<Session>()->number = number;
    profile->Get<Coins>()->MarkAsDirty();
    profile->Get<Session>()->MarkAsDirty();
    Save(*profile);
    engine::FinishPoolWork();
    engine::Frames().Step(0.001);
  };
  save(1);
  const fs::path second = m_Folder / "last_dm_Session.dat";
  const fs::path older = m_Folder / "older";
  fs::rename(second, older);
  fs::create_directories(second / "in the way");  // the first copy is written, this one is not
  const LogCapture log;
  save(2);
  fs::remove_all(second);
  fs::rename(older, second);
  Overwrite("dm_Currencies.dat", "");
  Overwrite("dm_Session.dat", "");
  m_Storage = Make<UserDataLocalModulesStorage>(m_Folder);
  const auto profile = LoadFromDisk();
  EXPECT_EQ(profile->Get<Coins>()->amount, 2);
  EXPECT_EQ(profile->Get<Session>()->number, 2);
}

TEST_F(UserDataTest, DamagedFilesFallBackToTheLastGoodCopy) {
  const LogCapture log;
  auto profile = LoadFromDisk();
  for (const int amount : {1, 2}) {
    profile->Get<Coins>()->amount = amount;
    profile->Get<Coins>()->MarkAsDirty();
    Save(*profile);
  }
  WaitForCopy("dm_Currencies.dat", ":2");
  constexpr const char* kOfAnotherModule = "2@{\"Number\":8}@0";
  for (const char* damage : {"", "2@{\"Amount\":", "2@{\"Amount\":\"many\"}@0", kOfAnotherModule}) {
    SCOPED_TRACE(damage);
    Overwrite("dm_Currencies.dat", damage);
    EXPECT_EQ(LoadFromDisk()->Get<Coins>()->amount, 2);
    EXPECT_EQ(engine::ReadFile(m_Folder / "damaged_dm_Currencies.dat"), damage);
    EXPECT_EQ(LoadFromDisk()->Get<Coins>()->amount, 2);  // and is whole again
  }
  fs::remove(m_Folder / "dm_Currencies.dat");
  fs::create_directories(m_Folder / "dm_Currencies.dat/in the way");
  profile = LoadFromDisk();
  EXPECT_EQ(profile->Get<Coins>()->amount, 2);
  profile->Get<Coins>()->MarkAsDirty();
  Save(*profile);
  // Without a good copy only this module starts anew.
  profile->Get<Session>()->number = 4;
  profile->Get<Session>()->MarkAsDirty();
  Save(*profile);
  Overwrite("dm_Currencies.dat", "2@{\"Amount\":\"many\"}@0");
  Overwrite("last_dm_Currencies.dat", "2@{@0");
  profile = LoadFromDisk();
  EXPECT_EQ(profile->Get<Coins>()->name, "new player");
  EXPECT_EQ(profile->Get<Session>()->number, 4);
}

// As the data of a slot is, which comes when the slot opens.
TEST_F(UserDataTest, ModulesThatComeLaterAreAsSafe) {
  const LogCapture log;
  constexpr const char* kId = "SlotData_Golden-Orchard[B]_Meter";
  constexpr const char* kFile = "dm_SlotData_Golden-Orchard%5BB%5D_Meter.dat";
  const auto open = [&](Profile& profile) {
    profile.AddModuleLoader(kId, Make<VersionedLoader<Session>>());
    return profile.Get<Session>(kId);
  };
  {
    const auto profile = LoadFromDisk();
    open(*profile)->number = 5;
    open(*profile)->MarkAsDirty();
    Save(*profile);
  }
  WaitForCopy(kFile, ":5");
  for (const char* damage : {"1@{\"Number\":5}@0", "1@{\"Num", "1@{\"Number\":\"many\"}@0"}) {
    SCOPED_TRACE(damage);
    Overwrite(kFile, damage);
    const auto profile = LoadFromDisk();
    EXPECT_EQ(open(*profile)->number, 5);
    Save(*profile);
  }
  constexpr const char* kNewer = "2@{\"Total\":5}@0";
  Overwrite(kFile, kNewer);
  const auto profile = LoadFromDisk();
  EXPECT_THROW(open(*profile), NewerDataException);
  m_Storage->Save(*profile, true);
  EXPECT_EQ(engine::ReadFile(m_Folder / kFile), kNewer);
}

TEST_F(UserDataTest, ADamagedAccountFileHarmsNobody) {
  const std::string ada(32, 'a');
  const std::string bob(32, 'b');
  for (const std::string& account : {ada, bob}) {
    m_Storage->SwitchTo(account);
    auto profile = LoadFromDisk();
    profile->Get<Coins>()->name = account;
    profile->Get<Coins>()->MarkAsDirty();
    Save(*profile);
  }
  for (const std::string& account : {ada, bob}) {
    m_Storage->SwitchTo(account);
    EXPECT_THAT(engine::ReadFile(m_Folder / "last_dm_Currencies.dat"), testing::HasSubstr(account));
  }
  Overwrite("account.dat", std::string(32, '\0'));
  const LogCapture log;
  EXPECT_EQ(m_Storage->Account(), bob);
  Overwrite("last_account.dat", "../");
  EXPECT_EQ(m_Storage->Account(), "");
  for (const std::string& account : {ada, bob, ada}) m_Storage->SwitchTo(account);
  EXPECT_EQ(LoadFromDisk()->Get<Coins>()->name, ada);
}

TEST_F(UserDataTest, AnOlderGameLeavesTheDataOfANewerOneAlone) {
  const LogCapture log;
  engine::WriteFile(m_Folder / "dm_Currencies.dat", "3@{\"Gold\":5}@0");
  EXPECT_THROW(LoadFromDisk(), std::runtime_error);
  EXPECT_EQ(engine::ReadFile(m_Folder / "dm_Currencies.dat"), "3@{\"Gold\":5}@0");
}

TEST_F(UserDataTest, WhatCouldNotBeWrittenComesWithTheNextSave) {
  auto profile = LoadFromDisk();
  // A file in the place of the folder fails every write, also for root.
  std::ofstream(m_Folder) << "x";
  profile->Get<Coins>()->amount = 3;
  profile->Get<Coins>()->MarkAsDirty();
  EXPECT_ANY_THROW(Save(*profile));
  fs::remove(m_Folder);
  Save(*profile);
  EXPECT_EQ(LoadFromDisk()->Get<Coins>()->amount, 3);
}

// A real process that is killed while it saves: both modules change together.
TEST_F(UserDataTest, KillingASaveLosesAtMostTheLastChange) {
  int64_t before = 0;
  for (int round = 0; round < 12; ++round) {
    int saved[2];
    ASSERT_EQ(pipe(saved), 0);
    const pid_t child = fork();
    if (child == 0) {
      auto profile = LoadFromDisk();
      while (true) {
        ++profile->Get<Coins>()->amount;
        profile->Get<Session>()->number = static_cast<int>(profile->Get<Coins>()->amount);
        profile->Get<Coins>()->MarkAsDirty();
        profile->Get<Session>()->MarkAsDirty();
        Save(*profile);
        if (write(saved[1], ".", 1) != 1) _exit(1);
      }
    }
    char first = 0;
    ASSERT_EQ(read(saved[0], &first, 1), 1);
    usleep(round * 311);
    kill(child, SIGKILL);
    waitpid(child, nullptr, 0);
    close(saved[0]);
    close(saved[1]);

    auto profile = LoadFromDisk();
    const int64_t coins = profile->Get<Coins>()->amount;
    const int64_t session = profile->Get<Session>()->number;
    EXPECT_GT(coins, before);
    EXPECT_EQ(session, coins) << "half a save";
    EXPECT_FALSE(fs::exists(m_Folder / "damaged_dm_Currencies.dat"));
    before = coins;
  }
}

}  // namespace
}  // namespace velmora
