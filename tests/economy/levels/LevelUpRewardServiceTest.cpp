#include "economy/levels/LevelUpRewardService.h"

#include <gmock/gmock.h>

#include "economy/levels/ClaimLevelUpRewardsCommand.h"
#include "LogCapture.h"
#include "slots/runtime/HeadlessSlot.h"

namespace velmora {
namespace {

class LevelUpRewardServiceTest : public testing::Test {
 protected:
  LevelUpRewardServiceTest() {
    settings.StandardLevelUpReward = {
        .Currency = game.CoinID(), .Type = CurrencyRewardType::Value, .CurrencyValue = 1000};
    settings.BigLevelUpInterval = 5;
    settings.BigLevelUpRewardMultiplier = 3;
    settings.MegaLevelUpInterval = 25;
    settings.MegaLevelUpRewardMultiplier = 10;
  }
  std::int64_t CoinsOf(int from, int to) {
    const std::int64_t before = game.Coins();
    game.Get<LevelProgressService>().LevelUp.Emit({from, to});
    return game.Coins() - before;
  }

  HeadlessGame game;
  PlayerLevelSettings& settings = *BaseSettingsManager::Get<PlayerLevelSettings>();
  LevelUpRewardService& rewards = game.Get<LevelUpRewardService>();
};

TEST_F(LevelUpRewardServiceTest, PaysTheLevelReachedAndTheLowestSpecialOneAtOnce) {
  const struct {
    int from, to, coins, special;
  } cases[] = {
      {6, 7, 1000, 0},  {6, 8, 1000, 0},         {4, 5, 3000, 5},
      {3, 10, 3000, 5}, {3, 11, 3000 + 1000, 5}, {23, 26, 10'000 + 1000, 25},
  };
  for (const auto& [from, to, coins, special] : cases) {
    EXPECT_EQ(CoinsOf(from, to), coins) << from << " to " << to;
    const auto shown = rewards.ClaimBigLevelupRewards();
    EXPECT_EQ(shown ? shown->Level : 0, special) << from << " to " << to;
    EXPECT_FALSE(rewards.HasUnclaimedLevelUpBig()) << "each is shown once";
  }
}

TEST_F(LevelUpRewardServiceTest, SpecialLevelsBringMoreThanCoins) {
  settings.RepetitiveExtraRewardsSince = 100;
  for (const auto& [level, row] : {std::pair(150, 150), {250, 150}, {200, 100}, {99, 99}}) {
    EXPECT_EQ(rewards.GetExtraRewardLevel(level), row) << level;
  }
  auto& bets = *BaseSettingsManager::Get<SlotBetsSettings>();
  bets.Bets = {{1, 100}, {5, 200}};
  CoinsOf(4, 5);
  EXPECT_TRUE(game.Get<BoosterService>().IsBoosterActive(BoosterType::Xp)) << "not only when shown";
  const auto shown = rewards.ClaimBigLevelupRewards();
  ASSERT_EQ(shown->ExtraRewards->Rewards().size(), 2u);
  EXPECT_EQ(shown->ExtraRewards->Rewards().back()->Count(), 200) << "the new bet";
}

// Shows no screen at all.
class BrokenScreens final : public engine::Object, public IScreenHolder {
 public:
  CloseScreenOperation Close(ScreenType) override { return CloseScreenOperation({}); }
  CloseScreenOperation CloseUntil(ScreenType, CloseMode) override {
    return CloseScreenOperation({});
  }
  engine::Ref<Screen> GetTopOnStack() const override { return {}; }
  void SetBackAction(bool) override {}
  InputBlockingTicket GetInputBlockingTicket() override { return {}; }
  void RegisterTransparency(engine::Ref<IScreenTransparency>) override {}
  void UnregisterTransparency(engine::Ref<IScreenTransparency>) override {}
  engine::Node& GetTransform() const override { throw std::logic_error("There is none"); }
  engine::Task<engine::Ref<Screen>> ShowScreen(ShowRequest) override {
    throw std::runtime_error("a picture is missing");
    co_return nullptr;
  }
  engine::Ref<Screen> FindOnStack(ScreenType) const override { return {}; }
};

TEST_F(LevelUpRewardServiceTest, TheSlotGoesOnWhenItCannotBeShown) {
  const auto screens = engine::Make<ScreenHolderStack>();
  game.services->Register(screens);
  const auto command =
      engine::Make<ClaimLevelUpRewardsCommand>(500, std::vector<HashString>{"Spin"});
  command->Initialize(game.context);
  int finished = 0;
  const auto run = [&] { command->Execute("Spin", [&](const HashString&) { ++finished; }); };

  CoinsOf(4, 5);
  run();
  EXPECT_TRUE(rewards.HasUnclaimedLevelUpBig()) << "there are no screens yet";
  const auto broken = engine::Make<BrokenScreens>();
  screens->ActivateScreenHolder(*broken);
  const LogCapture log;
  run();
  engine::Frames().Step(0);
  EXPECT_EQ(finished, 2);
  EXPECT_THAT(log.Lines(), testing::Contains(testing::HasSubstr("a picture is missing")));
}

}  // namespace
}  // namespace velmora
