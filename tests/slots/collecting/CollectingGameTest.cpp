#include <gmock/gmock.h>

#include "HasContent.h"
#include "LogCapture.h"
#include "slots/runtime/HeadlessSlot.h"
#include "slots/runtime/states/IdleSlotState.h"

namespace velmora {
namespace {

class CollectingGameTest : public testing::Test {
 protected:
  void SetUp() override {
    if (!HasContent()) GTEST_SKIP();
    game.emplace();
    Enter();
  }
  void Enter() {
    slot = nullptr;
    slot = std::make_unique<HeadlessSlot>(*game, "CityAtNight");
    slot->city->onShow = [this](std::string_view screen) {
      screens.emplace_back(screen);
      return screen == failing ? throw std::runtime_error("no picture") : engine::Task<>();
    };
    Settle();
  }
  void Settle() {
    slot->StepUntil([this] { return slot->IsIn<IdleSlotState>() && !City().GameActive(); });
    slot->Step();
  }
  void Spin() {
    slot->Send(SlotChannelChannelId::Input::SPIN);
    slot->Step();
    Settle();
  }
  MultiRiskCollectingGameContext& City() { return *slot->city->game; }
  void Fill(int count, std::int64_t value) {
    const std::vector<SymbolValue> coin = {{CurrencyValue::Coins(value), SymbolCoordinates::None}};
    while (City().CollectedCount() < count) City().AddCollectedSymbolValues(coin);
  }

  std::optional<HeadlessGame> game;
  std::unique_ptr<HeadlessSlot> slot;
  std::vector<std::string> screens;
  std::string failing;
};

TEST_F(CollectingGameTest, CoinsLandWhereNothingIsWon) {
  const int coin = City().Settings.CollectingSymbolID->SymbolIndex;
  int spinsWithCoins = 0;
  for (int i = 0; i < 200 && City().CollectedCount() < 15; ++i) {
    const int before = City().CollectedCount();
    const std::int64_t valueBefore = City().TotalValue().Value;
    Spin();
    const SpinResult& result = *slot->context->CurrentSpin()->Result();
    const SymbolCoordinatesSet cells = result.grid->GetSymbolCoordinates(coin);
    std::int64_t value = 0;
    for (const SymbolCoordinates cell : cells) {
      EXPECT_FALSE(result.GetWinSymbolsCoordinates().Contains(cell));
      value += std::any_cast<CurrencyValue>(result.grid->GetSymbolData(cell)).Value;
    }
    EXPECT_EQ(City().CollectedCount(), before + static_cast<int>(cells.size()));
    EXPECT_EQ(City().TotalValue().Value, valueBefore + value);
    spinsWithCoins += !cells.empty();
  }
  EXPECT_GT(spinsWithCoins, 5);

  // Another visit finds them.
  const int count = City().CollectedCount();
  Enter();
  EXPECT_EQ(City().CollectedCount(), count);
}

// The first game wins two rows, whatever is drawn.
TEST_F(CollectingGameTest, AFullGlassIsPaidOnce) {
  struct Case {
    const char* what;
    int rows;             // that the player risks
    const char* failing;  // screen
    std::int64_t pays;    // in hundredths of the glass
  };
  const Case cases[] = {
      {"collected at once", 0, "", 100},
      {"two rows risked", 2, "", 400},
      {"no start screen", 1, "start", 200},
      {"no city", 2, "city", 100},
      {"the city fails in the middle", 2, "choice", 100},
      {"no win screen", 1, "win", 200},
  };
  for (const Case& each : cases) {
    SCOPED_TRACE(each.what);
    std::optional<LogCapture> log;
    slot = nullptr;
    game.emplace();
    Enter();
    Fill(City().Settings.TotalCollectingCount, 1000);
    const std::int64_t coins = game->Coins(), glass = City().TotalValue().Value;
    failing = each.failing;
    if (!failing.empty()) log.emplace();
    slot->city->risks = [this, &each] { return City().CurrentTierIndex() + 1 < each.rows; };
    slot->presentation->autoSpin = true;
    slot->Step();
    EXPECT_TRUE(City().GameActive()) << "it begins by itself";
    slot->Send(SlotChannelChannelId::Input::SPIN);  // a tap that starts no spin
    slot->Send(SlotChannelChannelId::Input::AUTO_SPIN, false);
    Settle();
    EXPECT_EQ(game->Coins(), coins + glass * each.pays / 100);
    EXPECT_EQ(City().CollectedCount(), 0);
    EXPECT_EQ(City().Data->GamesPlayed(), 1);
    for (int i = 0; i < 100; ++i) slot->Step(0.1);
    EXPECT_EQ(game->Coins(), coins + glass * each.pays / 100);
    failing.clear();
  }
}

TEST_F(CollectingGameTest, HousesGrowAndAreLockedAgain) {
  MultiRiskCollectingGameContext& city = City();
  slot->city->risks = [] { return true; };
  const auto strike = [&](int house) {
    city.PrepareGameDataAndRide();
    city.DebugSetCurrentWinIndice(house);
    city.Risk();
    const WinMultiplier total = city.TotalWinMultiplier();
    city.FinishCurrentCollectingGame();
    return total.Percent;
  };
  EXPECT_EQ(city.MaxWinMultiplier().Percent, 800);
  EXPECT_EQ(strike(1), 0) << "locked";
  EXPECT_EQ(strike(1), 200) << "open in the next game";
  EXPECT_EQ(strike(1), 300) << "it has grown";
  EXPECT_EQ(strike(1), 300);
  EXPECT_EQ(city.MaxWinMultiplier().Percent, 1200);
  EXPECT_EQ(strike(3), 0) << "the bats lock all";
  EXPECT_EQ(city.MaxWinMultiplier().Percent, 800);
  EXPECT_EQ(strike(1), 0);
  EXPECT_EQ(city.Data->GamesPlayed(), 6);
}

}  // namespace
}  // namespace velmora
