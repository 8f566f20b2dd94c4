#include "slots/runtime/PlayerBetsService.h"

#include <gmock/gmock.h>

#include "slots/runtime/HeadlessSlot.h"

namespace velmora {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;

class BetListener final : public engine::Object, public IBetChangedListener {
 public:
  void OnBetChanged(const CurrencyValue& newBet, bool automaticMaxBet) override {
    changes.push_back((automaticMaxBet ? "by itself " : "") + std::to_string(newBet.Value));
  }
  void OnBetActiveChanged(bool active) override { isActive = active; }
  std::vector<std::string> Take() { return std::exchange(changes, {}); }

  std::vector<std::string> changes;
  bool isActive = true;
};

class PlayerBetsServiceTest : public testing::Test {
 protected:
  PlayerBetsServiceTest() {
    settings.Bets = {{1, 100}, {2, 200}, {4, 300}, {8, 400}, {9, 500}, {20, 600}};
    settings.MaxAutoSetBetOnUnlockIndex = 3;
    settings.OverBetEnabled = settings.UnderBetEnabled = false;
    auto& levels = *BaseSettingsManager::Get<PlayerLevelSettings>();
    levels.LevelDefinition = {.Type = CurrencyRewardType::Value, .CurrencyValue = 100};
    bets->Initialize(game.context);
    bets->Register(*listener);
  }
  void RiseTo(int level) {
    auto& levels = game.Get<LevelProgressService>();
    levels.AddExperiences((level - levels.GetLevel()) * 100);
  }
  void SetCoins(std::int64_t coins) {
    game.Get<CurrencyInventoryService>().Add({game.CoinID(), coins - game.Coins()});
  }

  HeadlessGame game;
  SlotBetsSettings& settings = *BaseSettingsManager::Get<SlotBetsSettings>();
  std::shared_ptr<PlayerBetsService> bets = engine::Make<PlayerBetsService>();
  std::shared_ptr<BetListener> listener = engine::Make<BetListener>();
};

TEST_F(PlayerBetsServiceTest, RisesWithTheLevelUpToALimit) {
  EXPECT_EQ(bets->GetCurrentBetDelta(), 0) << "there is only one";
  RiseTo(2);
  EXPECT_THAT(listener->Take(), ElementsAre("by itself 200"));
  RiseTo(5);
  EXPECT_THAT(listener->Take(), IsEmpty()) << "level 5 itself opens none";
  EXPECT_TRUE(bets->CanIncreaseBet());
  EXPECT_EQ(bets->GetCurrentBetDelta(), 0.5f);
  RiseTo(8);
  RiseTo(9);
  EXPECT_THAT(listener->Take(), ElementsAre("by itself 400")) << "500 is beyond the limit";
  bets->SetMaxBet();
  bets->IncreaseBet();
  bets->DecreaseBet();
  EXPECT_THAT(listener->Take(), ElementsAre("500", "400"));
}

TEST_F(PlayerBetsServiceTest, BeginsWithNoBetThatIsClosed) {
  RiseTo(4);
  bets->SetMaxBet();
  for (BetUnlockDefinition& bet : settings.Bets) bet.RequiredLevel *= 2;
  const auto nextVisit = engine::Make<PlayerBetsService>();
  nextVisit->Initialize(game.context);
  EXPECT_EQ(nextVisit->CurrentBet().Value, 200);
  EXPECT_EQ(nextVisit->GetCurrentBetIndex(), 1);
}

TEST_F(PlayerBetsServiceTest, RisesByItselfAsFarAsTheCoinsLast) {
  settings.AutoSetBetSpins = 100'000;
  SetCoins(25'000'000);
  RiseTo(8);
  EXPECT_THAT(listener->Take(), ElementsAre("by itself 200"));
  SetCoins(5'000'000);
  bets->SetBet(0, false);
  RiseTo(9);
  EXPECT_THAT(listener->Take(), ElementsAre("100"));
}

TEST_F(PlayerBetsServiceTest, KeepsStillWhileSomebodyBlocksIt) {
  const int spin = 0, freeSpins = 0;
  bets->AddChangeBlocker(&spin);
  EXPECT_FALSE(listener->isActive || bets->CanIncreaseBet());
  RiseTo(2);
  EXPECT_EQ(bets->CurrentBet().Value, 100);
  bets->AddChangeBlocker(&freeSpins, {game.CoinID(), 150});
  bets->RemoveChangeBlocker(&spin);
  EXPECT_THAT(listener->Take(), ElementsAre("150"));
  bets->RemoveChangeBlocker(&freeSpins);
  EXPECT_THAT(listener->Take(), ElementsAre("by itself 200"));
  EXPECT_TRUE(listener->isActive);

  bets->AddChangeBlocker(&freeSpins, {game.CoinID(), 150});
  bets->RemoveChangeBlocker(&freeSpins);
  EXPECT_THAT(listener->Take(), ElementsAre("150", "200")) << "the raise was told before";
}

TEST_F(PlayerBetsServiceTest, TheRichMayBetMore) {
  settings.OverBetEnabled = true;
  settings.DisableOverBetUntilLevel = 0;
  settings.OverBets = {{50, 1}, {100, 2}, {200, 3}};
  SetCoins(120 * 100);
  EXPECT_EQ(bets->GetMaxUnlockedBet(true), 300);
  SetCoins(1000);
  bets->SetMaxBet();
  EXPECT_EQ(bets->CurrentBet().Value, 300) << "what was opened stays open";
  EXPECT_TRUE(bets->IsCurrentBetOverBet());
  EXPECT_EQ(bets->GetCurrentBetDelta(), 1) << "also where the level opens only one";
  for (const auto& [coins, closest, lower] :
       {std::tuple(250, 300, 200), {50, 100, 100}, {240, 200, 200}, {9999, 300, 300}}) {
    EXPECT_EQ(bets->GetClosestBet(coins, false), closest) << coins;
    EXPECT_EQ(bets->GetClosestBet(coins, true), lower) << coins;
  }
}

TEST_F(PlayerBetsServiceTest, AsksThePoorToBetLessNowAndThen) {
  settings.UnderBetEnabled = true;
  settings.UnderBetThreshold = 2.5;
  settings.UnderBetCooldown = engine::TimeSpan::FromMinutes(10);
  SetCoins(300);
  EXPECT_FALSE(bets->TryInvokeUnderBetAction());
  SetCoins(299);
  EXPECT_TRUE(bets->TryInvokeUnderBetAction());
  EXPECT_FALSE(bets->TryInvokeUnderBetAction());
  game.clock->start += engine::TimeSpan::FromMinutes(10);
  EXPECT_TRUE(bets->TryInvokeUnderBetAction());
  SetCoins(99);
  EXPECT_FALSE(bets->CanDeductBet());
}

}  // namespace
}  // namespace velmora
