#include <gmock/gmock.h>
#include <sys/wait.h>

#include <cstdlib>
#include <filesystem>
#include <sstream>

#include "app/RemotePatch.h"
#include "engine/data/Files.h"
#include "engine/data/FolderLock.h"
#include "HasContent.h"
#include "TestFolder.h"

namespace velmora {
namespace {

namespace fs = std::filesystem;

// Runs the real program offscreen through a list of steps.
class WholeGameTest : public testing::Test {
 protected:
  void SetUp() override {
    if (!HasContent()) GTEST_SKIP();
    engine::WriteFile(PlayerFolder() / "Preferences.json", R"({"Ints": {"TUTORIAL_SEEN_KEY": 1}})");
  }
  struct Run {
    int status;
    std::string log;
  };
  Run Play(std::string_view steps, std::string_view options = "") {
    engine::WriteFile(m_Folder / "steps", steps);
    const fs::path program = fs::read_symlink("/proc/self/exe").parent_path() / "velmora";
    const std::string command =
        fmt::format("'{}' --data '{}' --size 960x540 --steps '{}' {} > '{}' 2>&1", program.string(),
                    PlayerFolder().string(), (m_Folder / "steps").string(), options,
                    (m_Folder / "log").string());
    const int status = std::system(command.c_str());
    return {WEXITSTATUS(status), engine::ReadFile(m_Folder / "log")};
  }
  fs::path PlayerFolder() const { return m_Folder / "player"; }
  std::string Module(const std::string& id) const {
    return engine::ReadFile(PlayerFolder() / "LocalStorage/UserLocalData" / ("dm_" + id + ".dat"));
  }

  TestFolder m_Folder;
};

TEST_F(WholeGameTest, ArrivesInTheLobbyAndKeepsThePlayersData) {
  Run run = Play(R"(
      until Options
      tap Options
      until Vibration/Switch
      tap Vibration/Switch
      wait 0.5
      key Escape
      until Options
      key Escape
      until Back
      quit)");
  ASSERT_EQ(run.status, 0) << run.log;
  const std::string data = Module("CommonData");
  EXPECT_THAT(data, testing::HasSubstr("\"VibrationMute\":true"));

  run = Play("until Options\nwait 1\nquit");
  ASSERT_EQ(run.status, 0) << run.log;
  EXPECT_EQ(Module("CommonData"), data);

  // Two at once would undo each other's progress.
  const engine::FolderLock other(PlayerFolder());
  run = Play("until Options");
  EXPECT_EQ(run.status, 1);
  EXPECT_THAT(run.log, testing::HasSubstr("is running already"));
}

TEST_F(WholeGameTest, OnlyAnOpenSlotIsDownloadedAndPlayed) {
  const fs::path pack = PlayerFolder() / "Platform/AssetPacks/CrownJewels";
  Run run = Play("until CrownJewels\nwait 1\ntap CrownJewels\nwait 1\ntap Options");
  ASSERT_EQ(run.status, 0) << run.log;
  EXPECT_FALSE(fs::exists(pack));

  engine::WriteFile(PlayerFolder() / "Platform/CloudFunctions.json",
                    R"({"validateTester": {"isTester": true}})");
  run = Play(R"(
      until Options
      wait 0.5
      key Left Ctrl+Left Shift+X
      until Groups.Level
      tap Groups.Level
      until Level.10
      tap Level.10
      tap GoldenOrchard
      until Spin
      wait 1
      tap Exit
      until Day1/Today/Take
      wait 1
      key Escape
      until CrownJewels
      wait 1
      tap CrownJewels
      wait 3
      tap CrownJewels
      until Spin)");
  ASSERT_EQ(run.status, 0) << run.log;
  EXPECT_TRUE(fs::exists(pack));
}

TEST_F(WholeGameTest, TellsAnalyticsOfASession) {
  // The program draws its own chance: free spins would keep the player in the slot.
  WriteRemotePatches(PlayerFolder(),
                     {{"SlotAnalyticsSettings", "SlotAnalytics--------A",
                       R"({"SnapShotTimeSpan": "00:00:08"})"},
                      {"FreeSpinMultiplierFeatureGameModuleSettings", "GoldenOrchard-Ride---A",
                       R"({"BrainFeatureSetups": []})"}});
  engine::WriteFile(PlayerFolder() / "Platform/CloudFunctions.json",
                    R"({"validateTester": {"isTester": true}})");
  const Run run = Play(R"(
      until Shop
      wait 1
      tap Shop
      until Card6/Buy
      wait 1
      tap Card6/Buy
      until ConfirmPurchase
      wait 0.5
      tap ConfirmPurchase
      until Collect
      wait 1
      tap Collect
      until Card6/Buy
      wait 0.5
      key Escape
      until Chests/Free/Button
      wait 0.5
      tap Chests/Free/Button
      until Chest1/Open
      wait 1
      tap Chest1/Open
      wait 1
      tap Chest2/Open
      until CloseAd
      until Chest2/Collect
      wait 0.5
      tap Chest2/Collect
      until GoldenOrchard
      wait 0.5
      tap GoldenOrchard
      until Spin
      wait 1
      key Left Ctrl+Left Shift+X
      until Groups.DEBUGSPIN
      tap Groups.DEBUGSPIN
      until DEBUGSPIN.0.00
      tap DEBUGSPIN.0.00
      wait 9
      tap Exit
      until Shop
      quit)");
  ASSERT_EQ(run.status, 0) << run.log;
  // A call a line. Each of these comes after the one before.
  const std::string journal = engine::ReadFile(PlayerFolder() / "Platform/Analytics.jsonl");
  const std::pair<const char*, const char*> session[] = {
      {"ad_loaded", R"("ad_format":"REWARDED")"},
      {"screen_view", R"("screen_name":"HubMenuScreen")"},
      {"hub_session_start", R"("session_count":"1")"},
      {"offer_impression", R"("product_id_6":"coins_199")"},
      {"iap_ad_BlendedRevenue", R"("IapProductId":"coins_199","Value":1.99)"},
      {"validateAndSendInAppPurchase", R"("Price":"1.1940","Currency":"USD")"},
      {"transaction", R"("source":"coins_199","currency_type":"coins")"},
      {"transaction", R"("source":"ad_chest_0","currency_type":"coins")"},
      {"adRequest", R"("ad_mediation_placement":"REW_AD_CHEST","ad_type":"RewardedVideo")"},
      {"ad_impression", R"("value":0.01,"currency":"USD")"},
      {"iap_ad_BlendedRevenue", R"("CumulativeRevenue":1.99)"},
      {"transaction", R"("source":"ad_chest_1")"},
      {"level_start", R"("level_id":"golden-orchard","level_type":"slot")"},
      {"level_progress", R"("spin_count":"1")"},
      {"rewards_received", R"("sourceType":"jigsaw_puzzle")"},
      {"level_end", R"("bet_average":5000)"},
      {"screen_view", R"("screen_name":"HubMenuScreen")"},
  };
  std::istringstream lines(journal);
  std::string line;
  for (const auto& [name, details] : session) {
    const auto isIt = [&] {
      return line.find(fmt::format("\"{}\"", name)) != line.npos && line.find(details) != line.npos;
    };
    while (std::getline(lines, line) && !isIt()) {
    }
    ASSERT_TRUE(lines) << name << " with " << details << " is missing in\n" << journal;
  }
}

TEST_F(WholeGameTest, CrashReportsTellWhatLedThere) {
  engine::WriteFile(PlayerFolder() / "Platform/CloudFunctions.json",
                    R"({"validateTester": {"isTester": true}})");
  const Run run = Play(R"(
      until Options
      wait 0.5
      key Left Ctrl+Left Shift+X
      until Groups.Crashlytics
      tap Groups.Crashlytics
      until Crashlytics.TestException
      tap Crashlytics.TestException
      until GoldenOrchard
      tap GoldenOrchard
      until Spin
      wait 1
      tap Spin
      wait 1
      key Left Ctrl+Left Shift+X
      until Crashlytics.TestException
      tap Crashlytics.TestException
      wait 12
      quit)");
  ASSERT_EQ(run.status, 0) << run.log;
  const std::string reports = engine::ReadFile(PlayerFolder() / "Platform/CrashReports.txt");
  const std::size_t second = reports.find("TEST EXCEPTION", reports.find("TEST EXCEPTION") + 1);
  ASSERT_NE(second, reports.npos);
  const std::string lobby = reports.substr(0, second), slot = reports.substr(second);
  for (const char* text : {"coins: 2000000", "is_payer: False", "language: en", "level: 1",
                           "qelt_id: ", "scene: hub", "screen: HubMenuScreen", "stars: 0"}) {
    EXPECT_THAT(lobby, testing::HasSubstr(text));
  }
  for (const char* text : {"coins: 1995000", "scene: golden-orchard", "screen: SimpleSlotScreen",
                           "total_spin_count: 1", "Screen: NONE -> HubMenuScreen"}) {
    EXPECT_THAT(slot, testing::HasSubstr(text));
  }

  // The time in the slot counts, though the window was closed there.
  const std::string statistics = Module("Statistic");
  int seconds = 0;
  std::sscanf(statistics.c_str() + statistics.find("SessionTotalTime"), "SessionTotalTime\":%d",
              &seconds);
  EXPECT_GE(seconds, 15) << statistics;
}

TEST_F(WholeGameTest, ArrivesThoughALaunchPackFails) {
  const fs::path platform = PlayerFolder() / "Platform";
  WriteRemotePatch(PlayerFolder(), "SlotAssetDeliverySettingsCollection", "AssetPacks-----------A",
                   R"({"LaunchPacks": ["Pack-CrownJewels-----A"]})");
  engine::WriteFile(platform / "AssetPacks.json",
                    R"({"CrownJewels": [{"Status": "Failed", "Error": -10}]})");
  const Run run = Play("until Ok\nwait 0.5\ntap Ok\nuntil Options\nquit");
  ASSERT_EQ(run.status, 0) << run.log;
  EXPECT_TRUE(fs::exists(platform / "AssetPacks/CrownJewels"));
}

}  // namespace
}  // namespace velmora
