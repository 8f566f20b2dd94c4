#include <gtest/gtest.h>

#include "app/RunningGame.h"
#include "HasContent.h"
#include "meta/city/CityBlueprintPacksService.h"
#include "meta/city/opening/CityBlueprintsPackInventoryScreen.h"
#include "meta/city/screens/CityBlueprintsCityScreen.h"
#include "services/ChannelId.h"
#include "TestFolder.h"

namespace velmora {
namespace {

template <typename TScreen>
TScreen& Find() {
  return *engine::Scenes().FindComponent<TScreen>();
}

// All that a guide leads the player through.
TEST(CityScreensTest, TheFirstPackBuildsAHouseAndOthersFurnishIt) {
  if (!HasContent()) GTEST_SKIP();
  RunningGame game;
  const auto lobby = engine::Scenes().FindComponent<MainScene>()->GetSceneContext();
  const auto packs = lobby->Services().Get<CityBlueprintPacksService>();
  const auto city = lobby->Services().Get<CityBlueprintsBuildingsService>();
  const CityBlueprintsBuildingSettings& cafe = *city->GetBuildings().front();
  const PackSettingsId firstPack = packs->GiveFirstPack();
  int entered = 0;
  engine::Connection entering =
      Messages().Subscribe(ChannelId::ON_CITY_BLEUPRINTS_ENTER, [&] { ++entered; });

  game.Do("until City\ntap City\nuntil Packs\nwait 0.5");
  EXPECT_EQ(entered, 1);
  auto& streets = Find<CityBlueprintsCityScreen>();
  const auto* tutorialHouse = streets.GetTutorialBuildingButton();
  ASSERT_TRUE(tutorialHouse);
  EXPECT_EQ(&tutorialHouse->GetBuilding(), &cafe);

  streets.m_BlueprintPacksButton->Click();
  game.Do("until Open");
  engine::Button* const pack = Find<CityBlueprintsPackInventoryScreen>().GetPackButton(firstPack);
  ASSERT_TRUE(pack);
  pack->Click();
  game.Do("until Collect\ntap Collect\nuntil Packs");
  EXPECT_EQ(entered, 2);

  tutorialHouse->m_BuyButton->Click();
  game.Do("until Build");
  auto& panel = *streets.m_BuildingInfoPanel;
  panel.m_BuildingPurchaseConfirmButton->Click();
  EXPECT_TRUE(city->IsBuilt(cafe)) << "booked before anything of it shows";
  EXPECT_TRUE(panel.IsBuildingUnlockAnimationRunning());
  game.Do("see Card1\nwait 0.5");  // by itself into the house
  EXPECT_FALSE(panel.IsBuildingUnlockAnimationRunning());

  packs->Inventory().AddPack({firstPack, 1});
  packs->OpenAllPacks();
  game.Do("tap Top/Back\nuntil Packs\nwait 0.5\ntap CafeSign/House\nuntil Card2/Upgrade");
  game.Do("tap Card2/Upgrade\nwait 2\ntap Top/Back\nuntil Packs\nwait 0.5");
  EXPECT_EQ(city->GetRoomLevel(cafe, cafe.Rooms[1]), 1);
  game.Do("tap Top/Back\nsee HubMenuScreen");

  game.Do("until City\ntap City\nuntil Hint/Spin\ntap Hint/Spin\nsee SimpleSlotScreen");
  entering.Disconnect();
}

}  // namespace
}  // namespace velmora
