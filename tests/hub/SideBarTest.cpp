#include <gmock/gmock.h>

#include "app/RunningGame.h"
#include "HasContent.h"
#include "meta/packs/IPackGame.h"
#include "meta/packs/PackWidget.h"
#include "slots/runtime/PlayerBetsService.h"

namespace velmora {
namespace {

using testing::ElementsAre;

// A game whose packs need a better bet the rarer they are.
class MadeUpGame final : public engine::Object, public IPackGame {
 public:
  std::string_view GetPackGameName() const override { return "Puzzles"; }
  bool IsEnabled() const override { return true; }
  bool HasPackDropped() const override { return hasPackDropped; }
  PackChances GetPerPackDropChances(float betDelta, int) override {
    PackChances chances;
    const auto add = [&](const char* id) {
      chances.emplace_back(*PackSettingsId::Parse(id), 0.5f);
    };
    add("PuzzlePack-Common----A");
    if (betDelta >= 0.3f) add("PuzzlePack-Rare------A");
    return chances;
  }
  bool hasPackDropped = false;
};

class SideBarTest : public testing::Test {
 protected:
  void SetUp() override {
    if (!HasContent()) GTEST_SKIP();
  }
};

TEST_F(SideBarTest, TellsWhichPacksTheBetCanBring) {
  RunningGame game;
  game.SetLevel(20);
  const auto packs = engine::Make<MadeUpGame>();
  engine::Scenes().FindComponent<MainScene>()->GetSceneContext()->AppContext()->Services().Register(
      packs);
  const auto isLuckShown = [] { return engine::Scenes().FindNode("Luck") != nullptr; };
  game.EnterSlot("GoldenOrchard");
  EXPECT_FALSE(isLuckShown()) << "before the first pack the slot looks as ever";
  game.Do("key Escape\nsee HubMenuScreen");

  packs->hasPackDropped = true;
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
  EXPECT_THAT(getLocked(), ElementsAre("Legendary", "Epic", "Uncommon"));
  game.Get<PlayerBetsService>()->SetBet(0, false);
  EXPECT_THAT(getLocked(), ElementsAre("Legendary", "Epic", "Rare", "Uncommon"));
  game.Do("wait 4");
  EXPECT_FALSE(panel.IsActive());
}

}  // namespace
}  // namespace velmora
