#pragma once

#include "economy/CurrencyReward.h"
#include "economy/rewards/MaxBetInfoReward.h"

namespace velmora {

enum class LevelUpType { Standard = 0, Big = 1, Mega = 2 };

// What a big or mega level brings besides coins.
struct LevelUpRewardConfig {
  std::int32_t Level = 0;
  SerializedRewards Reward;

  void DescribeTo(engine::Fields& fields);
};

// How fast the player rises, and what that brings.
class PlayerLevelSettings final : public SettingObject {
  ENGINE_TYPE(PlayerLevelSettings)
 public:
  // Every so many levels there is one of that type; 0: never.
  int GetInterval(LevelUpType type) const;
  float GetRewardMultiplier(LevelUpType type) const;

  std::int32_t MaxLevelUpsDuringExpGain = 3;  // of one spin; at least 1
  // What is left over at that many: kept up to just below the next level, or lost.
  bool KeepPartialNextLevelExperiences = false;
  float ExpScaleFactor = 1;        // experience for each coin of the bet
  CurrencyReward LevelDefinition;  // the experience that a level takes
  CurrencyReward StandardLevelUpReward;
  std::vector<LevelUpRewardConfig> ExtraRewards;
  // Above this level, the rows from here to twice as high repeat.
  std::int32_t RepetitiveExtraRewardsSince = 0;
  std::shared_ptr<MaxBetInfoReward> MaxBetUnlockReward;  // what tells of a new bet
  std::int32_t BigLevelUpInterval = 0;
  float BigLevelUpRewardMultiplier = 0;
  std::int32_t MegaLevelUpInterval = 0;
  float MegaLevelUpRewardMultiplier = 0;
  float AdRewardMultiplier = 2;
};

}  // namespace velmora
