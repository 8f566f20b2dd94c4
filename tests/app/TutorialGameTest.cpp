#include <gmock/gmock.h>

#include "app/RunningGame.h"
#include "engine/canvas/Button.h"
#include "engine/data/Preferences.h"
#include "framework/tutorials/TutorialService.h"
#include "HasContent.h"
#include "meta/city/CityBlueprintPacksService.h"
#include "meta/city/CityBlueprintsBuildingsService.h"
#include "meta/jigsaw/JigsawPuzzleService.h"
#include "tutorials/overlay/GuideTutorialGraphicOverlay.h"

namespace velmora {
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
    game->Do("until Spin\nwait 1\ntap Spin\nwait 1");
  }

  std::unique_ptr<RunningGame> game;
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

}  // namespace
}  // namespace velmora
