#include "engine/task/Waits.h"
#include "engine/text/Encoding.h"
#include "framework/cloud/CloudPlayer.h"
#include "framework/cloud/TimeLimit.h"
#include "LogCapture.h"

namespace velmora {
namespace {

using engine::Variant;
using CloudDevicesTest = CloudPlayer;

TEST_F(CloudDevicesTest, TwoDevicesAtOnceDoNotMix) {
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

TEST_F(CloudDevicesTest, UpdatesWhoseAnswerIsLostAreNoOtherDevices) {
  const LogCapture log;
  Start();
  m_Database->onCall = [](LocalDatabase::Call call, const std::string&) -> engine::Task<> {
    if (call == LocalDatabase::Call::Updated) throw std::runtime_error("no answer");
    return {};
  };
  for (int i = 0; i < 3; ++i) {
    WinACoin(true);
    engine::Frames().Step(0.01);
  }
  engine::SetDataFolder(m_Folder / "phone");
  EXPECT_EQ(Start(), 3);
}

TEST_F(CloudDevicesTest, AProfileIsFoundHoweverLongTheStartHasWaited) {
  PutInCloud(3, 12, 200);
  const CommonTimeLimit usedUp(10);
  EXPECT_EQ(Start(Fault::Slow), 200);
}

TEST_F(CloudDevicesTest, NobodyBeginsAnewWhileTheProfileIsOutOfReach) {
  const LogCapture log;
  m_Account = "Ada";
  Start();
  WinACoin(true);
  engine::SetDataFolder(m_Folder / "phone");
  for (const Fault fault : {Fault::SignIn, Fault::Counter, Fault::Node}) {
    EXPECT_THROW(Start(fault), ProfileOutOfReach) << int(fault);
  }
  const CommonTimeLimit usedUp(10);
  EXPECT_EQ(Start(Fault::Slow), 1);
  EXPECT_EQ(Start(Fault::SignIn), 1) << "the device has it by now";
}

TEST_F(CloudDevicesTest, AccountsOnOneDeviceKeepTheirOwnProfiles) {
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
  // However much somebody plays without an account, it doesn't replace a profile that the account
  // has.
  engine::SetDataFolder(m_Folder / "tablet");
  for (int coins = 2; coins < 20; coins += 2) play("", coins);
  play("Ada", 12);
}

TEST_F(CloudDevicesTest, ModulesOfANewerGameSurviveAnOlderOne) {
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

TEST_F(CloudDevicesTest, WhatTheDeviceHasLostComesFromTheCloud) {
  const LogCapture log;
  PutInCloud(3, 12, 200);
  Start();
  engine::EndAllWaits();
  engine::WriteFile(File("dm_Coins.dat"), "1@{\"Amou");
  engine::WriteFile(File("last_dm_Coins.dat"), "");
  EXPECT_EQ(Start(), 200);
}

}  // namespace
}  // namespace velmora
