#include <gmock/gmock.h>
#include <signal.h>
#include <sys/resource.h>

#include "app/AppBase.h"
#include "app/RemotePatch.h"
#include "app/RunningGame.h"
#include "economy/shop/StoreBooks.h"
#include "engine/canvas/Label.h"
#include "engine/data/AssetStore.h"
#include "engine/data/Files.h"
#include "engine/data/Preferences.h"
#include "engine/program/Program.h"
#include "engine/program/StepScript.h"
#include "engine/scene/SceneManager.h"
#include "ForgetPlayer.h"
#include "framework/settings/SettingsManager.h"
#include "framework/userdata/DataManager.h"
#include "framework/userdata/UserDataLocalModulesStorage.h"
#include "HasContent.h"
#include "hub/MainScene.h"
#include "LogCapture.h"
#include "platform/IAuthentication.h"
#include "platform/IRemoteConfiguration.h"
#include "platform/LocalDatabase.h"
#include "platform/LocalWeb.h"
#include "services/ads/AppLovinAdsService.h"
#include "services/player/CommonUserData.h"
#include "slots/runtime/states/ProcessWinSlotState.h"
#include "TestFolder.h"

namespace velmora {
namespace {

namespace fs = std::filesystem;
using engine::Task;
using testing::Contains;
using testing::HasSubstr;
using testing::IsEmpty;

constexpr const char* kArrive = "until Options\nwait 0.5";

// Starts the game within the test, which can spoil what it needs.
class StartTest : public testing::Test {
 protected:
  void SetUp() override {
    if (!HasContent()) GTEST_SKIP();
  }

  // The program, played through steps.
  class Run {
   public:
    // A tap hurries the logo.
    explicit Run(std::string_view firstSteps = "drag 240 135 240 135") {
      engine::Scenes().Load("first");
      Do(firstSteps);
    }
    void Do(std::string_view steps) { engine::StepScript(m_Program, steps).Run(); }

   private:
    // After the program: a slot that is left in a spin still pays it.
    struct Unloading {
      ~Unloading() { BaseSettingsManager::Unload(); }
    } m_Unloading;
    engine::Program m_Program{
        {.window = {.width = 480, .height = 270, .offscreen = true}, .isScripted = true}};
  };

  static void Write(const char* name, std::string_view text) {
    engine::WriteFile(engine::DataFolder() / name, text);
  }
};

class FailingAuthentication final : public IAuthentication {
 public:
  Task<std::optional<AuthUser>> SignInAnonymously() override {
    throw std::runtime_error("no such host");
  }
  Task<std::optional<AuthUser>> SignInWithCredential(AuthCredential) override {
    co_return std::nullopt;
  }
  void SignOut() override {}
};

class SilentCloud final : public IAuthentication, public IRemoteConfiguration {
 public:
  Task<std::optional<AuthUser>> SignInAnonymously() override { return m_User.GetTask(); }
  Task<std::optional<AuthUser>> SignInWithCredential(AuthCredential) override {
    return m_User.GetTask();
  }
  void SignOut() override {}
  Task<> Fetch(std::optional<FetchSettings>) override { return m_Answer.GetTask(); }
  Task<> Activate() override { return m_Answer.GetTask(); }
  FetchStatus LastFetchStatus() const override { return FetchStatus::Pending; }
  std::string GetValue(std::string_view) const override { return ""; }

 private:
  engine::TaskSource<std::optional<AuthUser>> m_User;
  engine::TaskSource<> m_Answer;
};

// Keeps another service in place of a stand-in.
template <typename T>
class Replaced {
 public:
  Replaced(PlatformService<T>& place, std::shared_ptr<T> service)
      : m_Place(place), m_Before(place.Replace(std::move(service))) {}
  ~Replaced() { m_Place.Replace(m_Before); }

 private:
  PlatformService<T>& m_Place;
  std::shared_ptr<T> m_Before;
};

// No file can grow.
class FullDisk {
 public:
  FullDisk() {
    getrlimit(RLIMIT_FSIZE, &m_Before);
    const rlimit none{0, m_Before.rlim_max};
    setrlimit(RLIMIT_FSIZE, &none);
    m_Handler = signal(SIGXFSZ, SIG_IGN);
  }
  ~FullDisk() {
    setrlimit(RLIMIT_FSIZE, &m_Before);
    signal(SIGXFSZ, m_Handler);
  }

 private:
  rlimit m_Before;
  sighandler_t m_Handler;
};

TEST_F(StartTest, ArrivesWithoutWhatItCanDoWithout) {
  const struct {
    const char* title;
    std::function<std::shared_ptr<void>()> spoil;
    const char* warning;  // null: none
  } cases[] = {
      {"a games account that is refused",
       [] { return Write("Platform/GamesAccount.json", R"({"UserId": ""})"), nullptr; }, nullptr},
      {"no sign-in to the cloud",
       [] {
         return std::make_shared<Replaced<IAuthentication>>(
             Authentication(), std::make_shared<FailingAuthentication>());
       },
       "no such host"},
      {"a cloud that never answers",
       [] {
         const auto cloud = std::make_shared<SilentCloud>();
         using Both = std::pair<std::shared_ptr<void>, std::shared_ptr<void>>;
         return std::make_shared<Both>(
             std::make_shared<Replaced<IAuthentication>>(Authentication(), cloud),
             std::make_shared<Replaced<IRemoteConfiguration>>(RemoteConfiguration(), cloud));
       },
       "No answer came in time"},
      {"a cloud that fails",
       [] {
         const auto database = engine::Make<LocalDatabase>(engine::DataFolder() / "NoCloud.json");
         database->onCall = [](auto, const auto&) -> Task<> { throw std::runtime_error("denied"); };
         return std::make_shared<Replaced<IRealtimeDatabase>>(RealtimeDatabase(), database);
       },
       "denied"},
      {"a broken remote configuration",
       [] { return Write("Platform/RemoteConfiguration.json", R"({"A": )"), nullptr; },
       "RemoteConfiguration.json"},
      {"a full disk",
       [] {
         engine::PlayerPreferences().Delete("app_version");
         return std::make_shared<FullDisk>();
       },
       "Preferences.json: File too large"},
      {"broken settings in the remote configuration",
       [] {
         return Write("Platform/RemoteConfiguration.json", R"({"SettingIdOverrides": "{x"})"),
                nullptr;
       },
       "SettingIdOverrides"},
  };
  for (const auto& [title, spoil, warning] : cases) {
    SCOPED_TRACE(title);
    const LogCapture log;
    std::shared_ptr<void> spoilt = spoil();
    Run().Do(kArrive);
    if (warning) {
      EXPECT_THAT(log.Lines(), Contains(HasSubstr(warning)));
    } else {
      EXPECT_THAT(log.Lines(), IsEmpty());
    }
    spoilt = nullptr;
    ForgetPlayer();
  }
}

TEST_F(StartTest, GoesOnFromTheLastGoodCopyOfADamagedFile) {
  Run().Do("until Options\ntap Options\nuntil Vibration/Switch\ntap Vibration/Switch\nwait 0.5");
  const fs::path folder = engine::DataFolder() / "LocalStorage/UserLocalData";
  const std::string saved = engine::ReadFile(folder / "dm_CommonData.dat");
  Write("LocalStorage/UserLocalData/dm_CommonData.dat", saved.substr(0, saved.size() / 2));
  const LogCapture log;
  Run().Do(kArrive);
  EXPECT_THAT(log.Lines(), Contains(HasSubstr("CommonData goes on from its last good copy")));
  EXPECT_EQ(engine::ReadFile(folder / "last_dm_CommonData.dat"), saved);
}

TEST_F(StartTest, LetsThePlayerTryAgainWhenAJobFails) {
  const fs::path whole = engine::GameFolder() / "content";
  // One before there are services, and the last.
  for (const char* damaged : {"SettingsManager.json", "templates/hub/menu.json"}) {
    SCOPED_TRACE(damaged);
    const TestFolder content;
    fs::copy(whole, content.Path(), fs::copy_options::recursive);
    engine::WriteFile(content / damaged, "{");
    engine::AssetStore::Main().SetFolder(content.Path());
    const LogCapture log;
    Run run;
    run.Do("until Go");
    EXPECT_THAT(log.Lines(), Contains(HasSubstr("The game can't start")));
    engine::AssetStore::Main().SetFolder(whole);
    run.Do("wait 0.5\ntap Go");
    run.Do(kArrive);
  }
}

TEST_F(StartTest, AsksBeforeItEnds) {
  Run run;
  run.Do(kArrive);
  constexpr const char* kAsk = "key Escape\nuntil Go\nwait 0.5\n";
  run.Do(kAsk + std::string("tap Go\nuntil Options"));
  run.Do(kAsk + std::string("tap Back"));
  EXPECT_THROW(run.Do("wait 0.1\nwait 0.1"), std::runtime_error) << "it has ended";
}

TEST_F(StartTest, CanBeClosedAtAnyTime) {
  Run("wait 0.5");
  for (int frames = 0; frames < 40; frames += 5) {
    Run run;
    run.Do("see LoadingScene");
    run.Do(fmt::format("wait {}", frames / 60.0));
  }
  {
    Run run("");
    const auto isChangingScenes = [] {
      return testing::Value(engine::WaitingTasks(), Contains(HasSubstr("LoadGameSceneJob")));
    };
    for (int i = 0; i < 2000 && !isChangingScenes(); ++i) run.Do("wait 0.01");
    ASSERT_TRUE(isChangingScenes());
  }
  EXPECT_THAT(engine::WaitingTasks(), IsEmpty());
}

// One that shows its frames makes a slot in pieces.
TEST_F(StartTest, CanBeClosedWhileASlotIsMade) {
  for (const char* piece : {"ScreenItem::Load", "SimpleSlotWidget::InitializeAsync"}) {
    engine::PlayerPreferences().SetInt("TUTORIAL_SEEN_KEY", 1);
    RunningGame game(480, 270, true);
    game.Do("until GoldenOrchard\ntap GoldenOrchard");
    const auto isMaking = [&] {
      return testing::Value(engine::WaitingTasks(), Contains(HasSubstr(piece)));
    };
    for (int i = 0; i < 1000 && !isMaking(); ++i) game.Frame();
    EXPECT_TRUE(isMaking()) << piece;
  }
  EXPECT_THAT(engine::WaitingTasks(), IsEmpty());
}

TEST_F(StartTest, CanBeClosedWhileWinnersBurst) {
  engine::PlayerPreferences().SetInt("TUTORIAL_SEEN_KEY", 1);
  RunningGame game;
  game.SetLevel(49);
  game.EnterSlot("FireMountain");
  game.SetWins(WinMultiplier{600});
  game.Do("tap Spin");
  for (int i = 0; i < 600 && !game.IsIn<ProcessWinSlotState>(); ++i) game.Frame();
  ASSERT_TRUE(game.IsIn<ProcessWinSlotState>());
  game.Do("wait 0.2");
}

TEST_F(StartTest, RestartsFromTheLobby) {
  Run run;
  run.Do(kArrive);
  const Task<> restart = engine::Scenes().FindComponent<AppBase>()->Restart();
  run.Do("see LoadingScene\nuntil Options\nwait 1");
  EXPECT_NO_THROW(restart.Result());
}

TEST_F(StartTest, FindsTheLobbyUpToDateAfterAGame) {
  Run run;
  run.Do(kArrive);
  run.Do("tap GoldenOrchard\nsee SimpleSlotScreen\nwait 1");
  const auto* const lobby = engine::Scenes().FindComponent<MainScene>(engine::Search::All);
  lobby->GetSceneContext()->UserData().Get<CommonUserData>()->Level = 3;
  run.Do("key Escape\nuntil Day1/Today/Take\nwait 1\nkey Escape\nuntil GoldenOrchard");
  const auto* const level =
      engine::Scenes().FindNode("HubMenuScreen")->FindChild("Top/Level/Star/Number");
  EXPECT_EQ(level->Find<engine::Label>()->GetText(), "3");
}

TEST_F(StartTest, MayBeginInTheFirstGame) {
  WriteRemotePatch(engine::DataFolder(), "GeneralSlotSettings", "GeneralSlots---------A",
                   R"({"SkipHubAtFirstStart": true})");
  engine::PlayerPreferences().Delete("TUTORIAL_SEEN_KEY");
  Run run;
  run.Do("see SimpleSlotScreen");
  EXPECT_FALSE(engine::Scenes().FindNode("HubMenuScreen", engine::Search::All));
  // The guide shows the first spin there.
  run.Do("see TutorialOverlay\nuntil Spin\ntap Spin\nwait 8\nkey Escape\nsee HubMenuScreen");
}

// Nothing that waits for the lobby to be seen comes any more: the slot would wait for it.
TEST_F(StartTest, LetsWhoTapsASlotAtOncePlayThere) {
  engine::PlayerPreferences().Delete("TUTORIAL_SEEN_KEY");
  Run run;
  run.Do("until GoldenOrchard\ntap GoldenOrchard\nsee SimpleSlotScreen\nsee TutorialOverlay");
}

// It would be paid without a word, as all that waits behind the day's gift.
TEST_F(StartTest, KeepsWhatIsStillToBeToldForTheNextStart) {
  WriteStoreBooks("\"Pend\"");
  {
    RunningGame game;
    game.SetLevel(2);
    game.Do("tap Shop\nuntil Card6/Buy\nwait 1\ntap Card6/Buy\nuntil Ok\nwait 1");
  }
  Run().Do("until Take\nwait 1");
  Run().Do("until Take\nwait 1\nkey Escape\nuntil Collect");
}

// A level for each spin: the bar rises beside the reels, every fifth level has screens of its own.
TEST_F(StartTest, ShowsLevelUpsAndLetsTheSlotGoOn) {
  WriteRemotePatch(engine::DataFolder(), "PlayerLevelSettings", "PlayerLevels---------A",
                   R"({"LevelDefinition": {"Type": "Value", "CurrencyValue": 5000}})");
  RunningGame run;
  run.EnterSlot("GoldenOrchard");
  run.SetWins(WinMultiplier::ZERO);  // no ride and no ad comes between
  const engine::Node& bar = *engine::Scenes().FindNode("Level");
  for (const char* level : {"2", "3", "4"}) {
    run.Do("tap Spin\nwait 2.5");
    EXPECT_EQ(bar.FindChild("Star/Number")->Find<engine::Label>()->GetText(), level);
    run.Do("wait 5\nuntil Spin");
  }
  run.Do("tap Spin\nuntil Claim");
  run.Do("tap Claim\nwait 1\nuntil Spin");
}

TEST_F(StartTest, TellsOnceThatNothingIsSaved) {
  const LogCapture log;
  RunningGame run;
  const auto files = UserDataLocalModulesStorage::DefaultFolder();
  std::filesystem::remove_all(files);
  engine::WriteFile(files, "in the way");  // fails every write, also for root
  run.SetLevel(3);
  run.Do("until GoldenOrchard\nwait 1\ntap GoldenOrchard\nuntil ProgressNotKeptScreen/Panel/Ok");
  run.Do("wait 0.5\ntap ProgressNotKeptScreen/Panel/Ok\nwait 1\nuntil Spin\nwait 1");
  run.SetWins(WinMultiplier::ZERO);
  run.Do("tap Spin\nwait 6\nuntil Spin");
  std::filesystem::remove(files);
}

TEST_F(StartTest, LetsEachCardFlyToItsPlaceInTheLobby) {
  Run run("drag 240 135 240 135\nsee AboveBanner");
  engine::Vec3 card;
  while (const auto* loading = engine::Scenes().FindNode("AboveBanner")) {
    card = loading->FindChild("Cards/LuckyTiger")->GetWorldPosition();
    run.Do("wait 0.01");
  }
  EXPECT_NEAR(card.x, engine::Scenes().FindNode("LuckyTiger")->GetWorldPosition().x, 5);
}

TEST_F(StartTest, LeavesRoomForABanner) {
  Run run;
  run.Do(kArrive);
  engine::Scenes().FindComponent<MainScreenHolder>()->ProcessBannerHeight(27);
  const auto* screen = engine::Scenes().FindNode("HubMenuScreen");
  EXPECT_NEAR(screen->GetWorldCorners()[0].y, 27, 0.01f);
  EXPECT_NEAR(screen->GetWorldCorners()[2].y, 270, 0.01f);
  EXPECT_NEAR(screen->GetSize().y, 1080, 0.01f) << "as high as its layout needs";
  EXPECT_NEAR(engine::Scenes().FindNode("Banner")->GetWorldCorners()[2].y, 27, 0.01f);

  auto& services = engine::Scenes().FindComponent<MainScene>()->GetSceneContext()->Services();
  services.Get<AppLovinAdsService>()->ShowBanner(true);
  run.Do("tap GoldenOrchard\nsee AboveBanner");
  EXPECT_NEAR(engine::Scenes().FindNode("AboveBanner")->GetWorldCorners()[0].y, 23, 0.01f)
      << "on the way into a slot";
}

TEST_F(StartTest, StartsWithoutRemoteValuesThatKeepItFromStarting) {
  WriteRemotePatch(engine::DataFolder(), "SceneSettingsCollection", "Scenes---------------A",
                   R"({"MainScene": "Scene-Nowhere--------A"})");
  const LogCapture log;
  Run().Do(kArrive);
  EXPECT_THAT(log.Lines(), Contains(HasSubstr("Missing SettingsID")));
}

TEST_F(StartTest, WaitsForTheNetworkAndGoesOn) {
  SetLocalWebSilent(true);
  Run run;
  run.Do("see SlotsNoInternetScreen\nwait 5\nsee SlotsNoInternetScreen");
  SetLocalWebSilent(false);
  run.Do(kArrive);
  SetLocalWebSilent(true);
  run.Do("wait 12\nsee SlotsNoInternetScreen");
  SetLocalWebSilent(false);
  run.Do(kArrive);
}

}  // namespace
}  // namespace velmora
