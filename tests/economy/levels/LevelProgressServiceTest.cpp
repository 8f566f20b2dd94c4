#include "economy/levels/LevelProgressService.h"

#include <gmock/gmock.h>

#include "economy/levels/LevelCondition.h"
#include "engine/data/Json.h"
#include "LogCapture.h"
#include "services/ChannelId.h"
#include "slots/runtime/HeadlessSlot.h"

namespace velmora {
namespace {

class LevelProgressServiceTest : public testing::Test {
 protected:
  LevelProgressServiceTest() {
    settings.LevelDefinition = {.Type = CurrencyRewardType::Value, .CurrencyValue = 100};
    settings.MaxLevelUpsDuringExpGain = 3;
  }

  HeadlessGame game;
  PlayerLevelSettings& settings = *BaseSettingsManager::Get<PlayerLevelSettings>();
  LevelProgressService& levels = game.Get<LevelProgressService>();
};

TEST_F(LevelProgressServiceTest, OneGainRaisesSoManyLevelsAtMost) {
  const struct {
    bool keepsRest;
    int gain;
    std::pair<int, std::int64_t> expected;
  } cases[] = {
      {false, 99, {1, 99}}, {false, 100, {2, 0}}, {false, 250, {3, 50}},
      {false, 550, {4, 0}}, {true, 550, {4, 99}}, {true, 400, {4, 100}},
  };
  for (const auto& [keepsRest, gain, expected] : cases) {
    settings.KeepPartialNextLevelExperiences = keepsRest;
    EXPECT_EQ(levels.GetNextLevel(1, gain), expected) << gain;
  }
}

TEST_F(LevelProgressServiceTest, SpendingGivesExperienceAndOneEventForAJump) {
  std::vector<std::pair<int, int>> jumps;
  levels.LevelUp.Connect([&](const auto& up) {
    EXPECT_EQ(levels.GetLevel(), up.CurrentLevel);
    jumps.emplace_back(up.PreviousLevel, up.CurrentLevel);
  });
  settings.ExpScaleFactor = 0.5f;
  const auto spend = [&](int coins) {
    Messages().Publish(ChannelId::SPENT_EXP_GOLD, CurrencyValue{game.CoinID(), -coins});
  };
  spend(100);
  EXPECT_EQ(levels.GetLevelCompletionRatio(), 0.5f);
  EXPECT_TRUE(jumps.empty());
  spend(500);
  EXPECT_THAT(jumps, testing::ElementsAre(std::pair(1, 4)));
  game.Get<BoosterService>().ActivateBooster(BoosterType::Xp, engine::TimeSpan::FromHours(1));
  spend(100);
  EXPECT_EQ(levels.GetCurrentLevelExperiences(), 75) << "half as much again";
}

TEST_F(LevelProgressServiceTest, ADisplayThatFailsCostsNoReward) {
  levels.ExperiencesIncreased.Connect([](const auto&) { throw std::runtime_error("No bar"); });
  const std::int64_t before = game.Coins();
  const LogCapture log;
  levels.AddExperiences(100);
  EXPECT_EQ(game.Coins() - before, game.Get<LevelUpRewardService>().GetCoinReward(2).Value);
  EXPECT_THAT(log.Lines(), testing::ElementsAre(testing::HasSubstr("No bar")));
}

TEST_F(LevelProgressServiceTest, SomeLevelsAreSpecial) {
  using enum LevelUpType;
  const struct {
    int big, mega, level;
    LevelUpType type;
    int previous, next;
  } cases[] = {
      {10, 30, 20, Big, 20, 30},   {10, 30, 30, Mega, 30, 40}, {10, 30, 25, Standard, 20, 30},
      {10, 0, 5, Standard, 1, 10}, {0, 0, 30, Standard, 1, 0},
  };
  for (const auto& [big, mega, level, type, previous, next] : cases) {
    settings.BigLevelUpInterval = big;
    settings.MegaLevelUpInterval = mega;
    levels.SetLevel(level);
    EXPECT_EQ(levels.GetLevelUpType(level), type) << level;
    EXPECT_EQ(levels.GetPreviousSpecialLevelUp(), previous) << level;
    EXPECT_EQ(levels.GetNextSpecialLevelUp(), next) << level;
  }
}

TEST_F(LevelProgressServiceTest, SettingsMayAskForALevel) {
  const auto stored = engine::FromJson<std::shared_ptr<SerializedCondition>>(
      R"({"$type": "LevelCondition", "Level": 3, "Compare": "GREAT_EQUALS"})", "condition");
  const auto condition = std::dynamic_pointer_cast<LevelCondition>(stored->CreateInstance());
  condition->Initialize(engine::Ref<IContext>(game.context));
  for (const int level : {2, 3, 4}) {
    levels.SetLevel(level);
    EXPECT_EQ(condition->IsTrue(), level >= 3) << level;
  }
}

}  // namespace
}  // namespace velmora
