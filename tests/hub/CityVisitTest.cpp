#include <gtest/gtest.h>

#include "app/RemotePatch.h"
#include "app/RunningGame.h"
#include "HasContent.h"
#include "hub/games/GameFailedScreen.h"
#include "meta/city/CityBlueprintPacksService.h"
#include "meta/jigsaw/JigsawPuzzleService.h"
#include "slots/runtime/states/IdleSlotState.h"
#include "slots/screens/SimpleSlotScreenHolder.h"

namespace velmora {
namespace {

TEST(CityVisitTest, LeadsFromASpinToTheFirstHouseAndBack) {
  if (!HasContent()) GTEST_SKIP();
  RunningGame game;
  game.SetLevel(20);
  game.EnterSlot("GoldenOrchard");
  game.Get<JigsawPuzzleService>()->GiveFirstPack();  // it would come first
  game.SetWins(WinMultiplier(0));
  game.Do("tap Spin\nwait 0.5");
  const auto buildings = game.Get<CityBlueprintsBuildingsService>();
  EXPECT_TRUE(game.Get<CityBlueprintPacksService>()->HasPackDropped());

  // Tapped while the reels turn, it opens when they stand.
  game.Do("tap City\nwait 0.5");
  EXPECT_FALSE(engine::Scenes().FindNode("CityBlueprintsCityScreen"));
  game.Do("until Packs\ntap Packs\nuntil Open\ntap Open\nuntil Collect\ntap Collect");
  game.Do("until Board\ntap Board\nuntil Build\ntap Build\nsee CityBlueprintsBuildingScreen");
  EXPECT_TRUE(buildings->IsTutorialBuildingBuilt());

  game.Do("wait 1\nkey Escape\nsee CityBlueprintsCityScreen\nwait 1");
  // A popup may come over the slot while the city opens, and is still there afterwards.
  engine::Scenes()
      .FindComponent<SimpleSlotScreenHolder>(engine::Search::All)
      ->Show(GameFailedScreen::ID);
  game.Do("key Escape\nuntil Panel/Back\nwait 1\ntap Panel/Back\nuntil Luck");
  EXPECT_TRUE(game.IsIn<IdleSlotState>());
  game.Do("tap Spin\nwait 1\nuntil Spin");
}

TEST(CityVisitTest, TheGameGoesOnWithoutACity) {
  if (!HasContent()) GTEST_SKIP();
  WriteRemotePatch(engine::DataFolder(), "CityBlueprintSettings", "CityBlueprints-------A",
                   R"({"Enabled": false})");
  RunningGame game;
  EXPECT_FALSE(engine::Scenes().FindNode("City"));
  game.SetLevel(20);
  game.Do("tap Shop\nuntil CoinsTab\nwait 1");
  EXPECT_FALSE(engine::Scenes().FindNode("CityTab"));
  game.Do("key Escape\nwait 1");
  game.EnterSlot("GoldenOrchard");
  game.Do("tap Spin\nwait 1\nuntil Spin");
  EXPECT_FALSE(game.Get<CityBlueprintPacksService>()->HasPackDropped());
}

}  // namespace
}  // namespace velmora
