#include <gmock/gmock.h>

#include "app/RunningGame.h"
#include "engine/canvas/Button.h"
#include "engine/data/Preferences.h"
#include "ForgetPlayer.h"
#include "framework/tutorials/TutorialCommand.h"
#include "HasContent.h"
#include "LogCapture.h"
#include "meta/city/CityBlueprintPacksService.h"
#include "meta/city/CityBlueprintsBuildingsService.h"
#include "meta/jigsaw/JigsawPuzzleService.h"
#include "meta/jigsaw/menu/JigsawPuzzleMenuScreen.h"
#include "slots/screens/SimpleSlotScreen.h"
#include "tutorials/overlay/GuideTutorialGraphicOverlay.h"

namespace velmora {

using engine::Ref;

namespace {

// A new player in the real game, who does what the guide says.
class TutorialGameTest : public testing::Test {
 protected:
  void SetUp() override {
    if (!HasContent()) GTEST_SKIP();
    engine::PlayerPreferences().Delete("TUTORIAL_SEEN_KEY");
    Start();
  }
  void Start() {
    game = nullptr;
    game = std::make_unique<RunningGame>();
    // The first spin is to bring no ride.
    for (const auto& feature : BaseSettingsManager::GetAll<SlotModuleSetting>()) {
      feature->BrainFeatureSetups.clear();
    }
  }
  ILocator& Services() const {
    return engine::Scenes()
        .FindComponent<MainScene>(engine::Search::All)
        ->GetSceneContext()
        ->Services();
  }
  bool IsDone(std::string_view tutorial) const {
    return Services().Get<TutorialService>()->IsTutorialCompleted(tutorial);
  }
  bool IsRunning() const { return Services().Get<TutorialService>()->IsTutorialRunning(); }

  static void Click(engine::Node& below, std::string_view name) {
    for (auto* button : below.FindAllInChildren<engine::Button>(engine::Search::ActiveOnly)) {
      if (button->GetNode().GetName() == name) return button->Click();
    }
  }
  // Taps what the guide shows, and takes what popups give.
  void Follow() {
    if (auto* guide = engine::Scenes().FindComponent<GuideTutorialGraphicOverlay>()) {
      Click(guide->GetNode(), "Claim");
      Click(guide->GetNode(), "Hole");
    } else if (auto* top = Services()
                               .Get<IScreenHolderLocator>()
                               ->GetScreenHolder()
                               ->GetTopOnStack()
                               .Get()) {
      for (const char* name : {"Claim", "Collect"}) Click(top->GetNode(), name);
    }
    game->Do("wait 0.5");
  }
  void FollowUntil(const std::function<bool()>& isDone) {
    for (int i = 0; i < 200 && !isDone(); ++i) Follow();
    ASSERT_TRUE(isDone());
  }
  // Loses a spin at that level.
  void SpinAtLevel(int level) {
    game->SetLevel(level);
    game->SetWins(WinMultiplier::ZERO);
    game->EndRest();
    game->Do("wait 8\nuntil Spin\ntap Spin\nwait 1");
  }

  // A step that has not begun before.
  bool HasNewStep() {
    for (const TutorialData& tutorial : Data().Load().Tutorials) {
      const std::string step = fmt::format("{} {}", tutorial.TutorialID, tutorial.CurrentStepIndex);
      if (tutorial.Started && IsRunning() && m_Steps.insert(step).second) return true;
    }
    return false;
  }
  const TutorialUserData& Data() const {
    return *engine::Scenes()
                .FindComponent<MainScene>(engine::Search::All)
                ->GetSceneContext()
                ->UserData()
                .Get<TutorialUserData>();
  }

  // Goes where the next tutorial is, and does what it says.
  void PlayOn() {
    Follow();
    if (IsRunning() || Services().Get<ISceneService>()->IsChanging()) return;
    const auto puzzles = Services().Get<JigsawPuzzleService>();
    const auto city = Services().Get<CityBlueprintPacksService>();
    const auto holder = Services().Get<IScreenHolderLocator>()->GetScreenHolder();
    const bool isInSlot = dynamic_cast<SimpleSlotScreen*>(holder->GetTopOnStack().Get());
    const bool isInLobby = dynamic_cast<HubMenuScreen*>(holder->GetTopOnStack().Get());
    const bool wantsSpin =
        !puzzles->HasPackDropped() || (puzzles->IsTutorialCompleted() && !city->HasPackDropped());
    if (wantsSpin && isInSlot) {
      SpinAtLevel(puzzles->HasPackDropped() ? city->GetRequiredLevel()
                                            : puzzles->GetRequiredLevel());
      game->Do("wait 6");
    } else if (wantsSpin && isInLobby) {
      game->EnterSlot("GoldenOrchard");
    } else if (!puzzles->IsTutorialCompleted() && (isInSlot || isInLobby)) {
      holder->Show(JigsawPuzzleMenuScreen::ID);
      game->Do("wait 1");
    } else if (isInLobby) {
      game->Do("until City\ntap City\nsee Packs\nwait 1");  // the guide may be there
    } else {
      game->Do("key Escape\nwait 1.5");
    }
  }
  bool IsOver() const {
    return Services().Get<JigsawPuzzleService>()->IsTutorialCompleted() &&
           Services().Get<CityBlueprintsBuildingsService>()->IsTutorialBuildingBuilt();
  }

  std::unique_ptr<RunningGame> game;

 private:
  std::set<std::string> m_Steps;
};

TEST_F(TutorialGameTest, LeadsThroughAllGamesOnce) {
  FollowUntil([&] { return IsDone("FirstSpin"); });
  EXPECT_TRUE(IsDone("OpenSlot"));
  game->Do("wait 1\nuntil Spin");

  const auto puzzles = Services().Get<JigsawPuzzleService>();
  SpinAtLevel(puzzles->GetRequiredLevel());
  FollowUntil([&] { return IsDone("PuzzlePackOpen"); });
  EXPECT_TRUE(IsDone("PuzzlePackSpin") && IsDone("PuzzleScreen"));
  EXPECT_TRUE(puzzles->IsTutorialCompleted());

  const auto city = Services().Get<CityBlueprintPacksService>();
  for (int i = 0; i < 20 && !engine::Scenes().FindNode("Spin"); ++i) {
    Follow();
    game->Do("key Escape\nwait 1");
  }
  SpinAtLevel(city->GetRequiredLevel());
  FollowUntil([&] { return IsDone("CityBuyBuilding"); });
  EXPECT_TRUE(IsDone("CityPackSpin") && IsDone("CityScene"));
  EXPECT_TRUE(Services().Get<CityBlueprintsBuildingsService>()->IsTutorialBuildingBuilt());
  EXPECT_TRUE(city->IsTutorialCompleted());
}

TEST_F(TutorialGameTest, GoesOnWhenTheShopWasOpenedMeanwhile) {
  FollowUntil([&] { return IsDone("FirstSpin"); });
  game->Do("wait 1\nuntil Spin");
  SpinAtLevel(Services().Get<JigsawPuzzleService>()->GetRequiredLevel());
  for (int i = 0; i < 20 && !engine::Scenes().FindNode("Claim"); ++i) Follow();
  game->Do("until Claim\ntap Claim\nuntil Top/Coins\ntap Top/Coins\nwait 2\nkey Escape\nwait 1");
  FollowUntil([&] { return IsDone("PuzzlePackSpin"); });
}

// Only the packs and the ways to them are explained, or nothing of these games is.
TEST_F(TutorialGameTest, ExplainsLessWhenAskedTo) {
  for (const auto type : {MetaGameTutorialType::Short, MetaGameTutorialType::None}) {
    SCOPED_TRACE(int(type));
    game = nullptr;
    ForgetPlayer();
    Start();
    BaseSettingsManager::Get<MetaGameModuleSettingsCollection>()->TutorialType = type;
    FollowUntil([&] { return IsDone("FirstSpin"); });
    game->Do("wait 1\nuntil Spin");

    const std::pair<Ref<PackGameService>, const char*> games[] = {
        {Services().Get<JigsawPuzzleService>(), "PuzzlePackSpin"},
        {Services().Get<CityBlueprintPacksService>(), "CityPackSpin"}};
    const bool isGuided = type == MetaGameTutorialType::Short;
    for (const auto& [packs, tutorial] : games) {
      SpinAtLevel(packs->GetRequiredLevel());
      FollowUntil([&] { return packs->HasPackDropped() && !IsRunning(); });
      game->Do("wait 6");
      EXPECT_FALSE(IsRunning());
      EXPECT_EQ(IsDone(tutorial), isGuided);
      EXPECT_TRUE(packs->IsTutorialCompleted());
      EXPECT_EQ(packs->Inventory().GetAllPacksCount(), 1);
      for (int i = 0; i < 5 && !engine::Scenes().FindNode("Spin"); ++i) {
        game->Do("key Escape\nwait 2");
      }
      if (isGuided) continue;
      // The next game comes the same way where all tutorials are off.
      BaseSettingsManager::Get<MetaGameModuleSettingsCollection>()->TutorialType =
          MetaGameTutorialType::Full;
      BaseSettingsManager::Get<TutorialSettingsCollection>()->Enabled = false;
    }
    EXPECT_FALSE(IsDone("PuzzleScreen") || IsDone("CityScene"));
  }
}

// No rule brings this one.
TEST_F(TutorialGameTest, LeadsToTheMiniGameThatIsReady) {
  engine::PlayerPreferences().SetInt("TUTORIAL_SEEN_KEY", 1);
  Start();
  const auto lobby = engine::Scenes().FindComponent<MainScene>()->GetSceneContext();
  auto* const tutorial = BaseSettingsManager::Get<TutorialSettingsCollection>()->Find("MiniGame");
  const auto command =
      engine::Make<TutorialCommand>(101, *tutorial, std::vector<HashString>{"Test"});
  command->Initialize(engine::Ref<IContext>(*lobby));
  bool hasEnded = false;
  command->Execute("Test", [&](const HashString&) { hasEnded = true; });
  for (int i = 0; i < 20 && !hasEnded; ++i) Follow();
  EXPECT_TRUE(hasEnded && IsDone("MiniGame"));
  game->Do("wait 1");
  EXPECT_FALSE(dynamic_cast<HubMenuScreen*>(
      Services().Get<IScreenHolderLocator>()->GetScreenHolder()->GetTopOnStack().Get()))
      << "the game is open";
}

// Whoever closes the game in the middle of a step finds his way all the same, and each first pack
// only once.
TEST_F(TutorialGameTest, GoesOnAfterARestartAtEachStep) {
  int restarts = 0;
  for (int i = 0; i < 300 && !IsOver(); ++i) {
    if (HasNewStep()) {
      ++restarts;
      Start();
    }
    PlayOn();
    EXPECT_LE(Services().Get<JigsawPuzzleService>()->Inventory().GetAllPacksCount(), 1);
    EXPECT_LE(Services().Get<CityBlueprintPacksService>()->Inventory().GetAllPacksCount(), 1);
  }
  EXPECT_TRUE(IsOver());
  EXPECT_GT(restarts, 10);
}

// Whatever fails costs the tutorial, not the game.
TEST_F(TutorialGameTest, LetsThePlayerPlayOnWhenAStepFails) {
  const LogCapture log;
  int failures = 0;
  for (int i = 0; i < 300 && !IsOver(); ++i) {
    if (HasNewStep()) {
      ++failures;
      auto* overlay =
          engine::Scenes().FindComponent<GuideTutorialGraphicOverlay>(engine::Search::All);
      if (overlay) overlay->GetNode().Destroy();
      game->Do("wait 11");
      if (dynamic_cast<SimpleSlotScreen*>(
              Services().Get<IScreenHolderLocator>()->GetScreenHolder()->GetTopOnStack().Get())) {
        game->Do("until Spin\ntap Spin\nwait 1");
      }
      Start();  // it comes again only then
    }
    PlayOn();
  }
  EXPECT_TRUE(IsOver());
  EXPECT_GT(failures, 10);
  const auto isEnd = [](const std::string& line) {
    return line.find("ends at its step") != std::string::npos;
  };
  EXPECT_GE(std::ranges::count_if(log.Lines(), isEnd), failures) << "each is told";
}

}  // namespace
}  // namespace velmora
