#include "Allocations.h"
#include "engine/data/Json.h"
#include "engine/task/Waits.h"
#include "engine/text/Encoding.h"
#include "framework/cloud/CloudPlayer.h"
#include "LogCapture.h"

namespace velmora {
namespace {

namespace fs = std::filesystem;
using engine::Task;
using engine::Variant;
using Call = LocalDatabase::Call;
using CloudProfileTest = CloudPlayer;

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
  // The modules can be stored, the counter can't.
  const fs::path inTheWay = File("firebaseDataCounter_gvMygD.dat.unfinished");
  fs::create_directories(inTheWay);
  EXPECT_EQ(Start(), 200);
  EXPECT_ANY_THROW(WinACoin());
  EXPECT_EQ(Start(), 201) << "the cloud has it";
  fs::remove(inTheWay);
  EXPECT_EQ(Start(), 201);
  WinACoin();
  EXPECT_EQ(Start(), 202);
}

TEST_F(CloudProfileTest, ChangesWaitForTheNextUpdateUnlessForced) {
  const auto coinsInCloud = [this] {
    engine::Frames().Step(0.01);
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
  m_Services->Get<IBecomePayingUserListener>()->OnBecamePayer();
  engine::Frames().Step(2);
  EXPECT_EQ(coinsInCloud(), 4) << "also if nothing changes any more";
  EXPECT_EQ(Node()["p"].ToInteger(), 1);
  EXPECT_EQ(Node()["c"].ToInteger(), 4);

  // What changes while an update is under way still has to go.
  engine::TaskSource<> slow;
  m_Database->onCall = [&](Call call, const std::string&) {
    return call == Call::Update ? slow.GetTask() : Task<>();
  };
  for (int i = 0; i < 3; ++i) {
    WinACoin(true);
    engine::Frames().Step(0.01);
  }
  m_Database->onCall = nullptr;
  slow.SetResult();
  EXPECT_EQ(coinsInCloud(), 7);
}

TEST_F(CloudProfileTest, ASaveCountsOnceTheCloudHasTakenIt) {
  const auto counts = [this] {
    WinACoin(true);
    const std::int64_t save = Storage().LastSave();
    for (int i = 0; i < 10; ++i) engine::Frames().Step(0.1);
    return Storage().DoesCount(save);
  };
  Start();
  EXPECT_TRUE(counts());
  EXPECT_TRUE(counts());
  const LogCapture log;
  Start(Fault::SignIn);
  EXPECT_FALSE(counts()) << "another device may replace it";
  Start();
  EXPECT_TRUE(counts());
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
