#include <gmock/gmock.h>

#include "app/RunningGame.h"
#include "HasContent.h"
#include "meta/jigsaw/JigsawPuzzleService.h"
#include "meta/packs/PackWidget.h"
#include "slots/runtime/PlayerBetsService.h"

namespace velmora {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;

class SideBarTest : public testing::Test {
 protected:
  void SetUp() override {
    if (!HasContent()) GTEST_SKIP();
  }
};

TEST_F(SideBarTest, TellsWhichPacksTheBetCanBring) {
  RunningGame game;
  game.SetLevel(20);
  const auto isLuckShown = [] { return engine::Scenes().FindNode("Luck") != nullptr; };
  game.EnterSlot("GoldenOrchard");
  EXPECT_FALSE(isLuckShown()) << "before the first pack the slot looks as ever";

  game.Get<JigsawPuzzleService>()->GiveFirstPack();
  game.Do("key Escape\nsee HubMenuScreen");
  game.EnterSlot("GoldenOrchard");
  EXPECT_TRUE(isLuckShown());
  const engine::Node& panel = *engine::Scenes().FindNode("BetInfo")->FindChild("Panel");
  const auto getLocked = [&] {
    std::vector<std::string> locked;
    for (const auto* pack : panel.FindChild("Packs/Puzzles")->FindAllInChildren<PackWidget>()) {
      if (pack->GetNode().GetScale().x < 1) locked.push_back(pack->GetNode().GetName());
    }
    return locked;
  };
  game.Do("tap MaxBet\nwait 0.5");
  EXPECT_TRUE(panel.IsActive()) << "a change of the bet shows what it can bring";
  EXPECT_THAT(getLocked(), IsEmpty());
  game.Get<PlayerBetsService>()->SetBet(0, false);
  EXPECT_THAT(getLocked(), ElementsAre("Legendary", "Epic", "Rare"));
  game.Do("wait 4");
  EXPECT_FALSE(panel.IsActive());
}

TEST_F(SideBarTest, TheFirstPackComesWithASpinAndOpensTheWayToTheAlbum) {
  RunningGame game;
  game.SetLevel(8);
  game.EnterSlot("GoldenOrchard");
  game.SetWins({});
  EXPECT_EQ(engine::Scenes().FindNode("Buttons")->FindChild("Album")->IsActive(), false);
  game.Do("tap Spin\nwait 6\nsee Luck\nuntil Spin");
  const auto puzzles = game.Get<JigsawPuzzleService>();
  EXPECT_EQ(puzzles->Inventory().GetAllPacksCount(), 1);
  EXPECT_TRUE(puzzles->HasPackDropped());
  game.Do("tap Buttons/Album\nsee JigsawPuzzleMenuScreen\nwait 1\nkey Escape\nwait 1\nuntil Spin");
  game.Do("tap Spin\nwait 6\nuntil Spin");
}

}  // namespace
}  // namespace velmora
