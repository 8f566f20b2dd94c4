#include <gmock/gmock.h>

#include "app/RemotePatch.h"
#include "app/RunningGame.h"
#include "HasContent.h"
#include "hub/sidebar/SideBarWidget.h"
#include "LogCapture.h"
#include "meta/jigsaw/JigsawPuzzleService.h"
#include "meta/packs/PackWidget.h"
#include "slots/features/FeatureSlotModule.h"
#include "slots/runtime/PlayerBetsService.h"
#include "slots/runtime/SlotChannels.h"
#include "slots/runtime/states/IdleSlotState.h"

namespace velmora {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;

using Input = SlotChannelChannelId::Input;

// A game around the slots that opens at once, and without a scene.
class MadeUpGame final : public engine::Object, public IGameHandle {
 public:
  void Initialize(engine::Ref<IContext>) override {}
  void DeInitialize() override {}
  bool IsReadyToLoad() const override { return true; }
  GameModuleSetting& Settings() const override { return *m_Settings; }
  IGameBundleAssetProvider& AssetProvider() const override { return *m_Provider; }
  engine::Task<bool> PrepareGameForLoad() override { co_return true; }
  engine::Task<engine::Ref<IGame>> LoadGame() override {
    ++opened;
    co_return engine::Ref<IGame>(*m_Play);
  }
  engine::Task<> UnloadGame() override { return {}; }

  int opened = 0;

 private:
  struct Setting final : GameModuleSetting {
    std::shared_ptr<IGameHandle> ConstructGameHandle(
        std::shared_ptr<IGameBundleAssetProvider>) override {
      return nullptr;
    }
    void OnInitialize() override {}
  };
  struct Game final : engine::Object, IGame {
    engine::Task<GameResult> Play() override { co_return GameResult(); }
  };
  std::shared_ptr<GameModuleSetting> m_Settings = engine::Make<Setting>();
  std::shared_ptr<IGameBundleAssetProvider> m_Provider = engine::Make<BuiltInAssetProvider>();
  std::shared_ptr<Game> m_Play = engine::Make<Game>();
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

TEST_F(SideBarTest, OpensAGameOnlyWhenTheSlotIsIdle) {
  RunningGame game;
  game.SetLevel(20);
  game.EnterSlot("GoldenOrchard");
  game.SetWins(WinMultiplier(200));
  SideBarWidget& bar = *engine::Scenes().FindComponent<SideBarWidget>();
  MessageBroker& slot = *game.Get<MessageBroker>();
  const auto isIdle = [&] { return game.IsIn<IdleSlotState>(); };
  const auto getSpin = [&] { return game.Get<ISlot>()->Data().CurrentSpin()->SpinNumber(); };
  // From the first frame of a spin to the lines of its win, which go round and round.
  for (const double seconds : {0.1, 0.9, 1.7, 2.5, 3.3}) {
    SCOPED_TRACE(seconds);
    const auto other = engine::Make<MadeUpGame>();
    slot.Publish(Input::AUTO_SPIN, true);
    game.Do(fmt::format("wait {}", seconds));
    slot.Publish(Input::SPIN);
    const int spin = getSpin();
    bar.OnGameClicked(other);
    for (int i = 0; i < 600 && other->opened == 0; ++i) game.Frame();
    EXPECT_EQ(other->opened, 1);
    game.Do("wait 1");
    EXPECT_TRUE(isIdle());
    EXPECT_EQ(getSpin(), spin) << "one that was asked for before would go on beneath it";
  }

  const auto other = engine::Make<MadeUpGame>();
  const auto feature = game.Get<FeatureSlotModule>();
  feature->StartFeatureGame();
  slot.Publish(Input::SPIN);
  game.Do("wait 0.1");
  bar.OnGameClicked(other);
  const auto isOver = [&] { return isIdle() && !feature->IsBlocked(); };  // it may be prolonged
  for (int i = 0; i < 600 && !isOver(); ++i) game.Do("wait 1");
  game.Do("wait 2");
  EXPECT_TRUE(isIdle());
  EXPECT_EQ(other->opened, 0) << "the ride has made the player forget it";
}

TEST_F(SideBarTest, OpensAGameAlsoFromTheOfferOfABonusGame) {
  RunningGame game;
  game.SetLevel(20);
  game.EnterSlot("GoldenOrchard");
  game.Do("tap BuyFeature\nwait 1");
  const auto other = engine::Make<MadeUpGame>();
  engine::Scenes().FindComponent<SideBarWidget>()->OnGameClicked(other);
  game.Do("wait 0.5");
  EXPECT_EQ(other->opened, 1) << "else it opens after the next spin";
}

TEST_F(SideBarTest, DoesWithoutAGameThatHasNoThumbnail) {
  WriteRemotePatch(engine::DataFolder(), "MetaGameModuleSettingsCollection",
                   "MetaGames------------A",
                   R"({"ActiveGames": [{"Game": "Slot-CityAtNight-----A"}]})");
  const LogCapture log;
  RunningGame game;
  game.EnterSlot("GoldenOrchard");
  EXPECT_THAT(log.Lines(), ElementsAre(HasSubstr("has 0 thumbnails on HubMenuScreen"),
                                       HasSubstr("has 0 thumbnails on SideBar")));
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
