#include "economy/levels/PlayerLevelSettings.h"

namespace velmora {

void LevelUpRewardConfig::DescribeTo(engine::Fields& fields) {
  fields.Add("Level", Level);
  fields.Add("Reward", Reward);
}

ENGINE_DESCRIBE(PlayerLevelSettings) {
  SettingObject::DescribeTo(fields);
  fields.Add("MaxLevelUpsDuringExpGain", MaxLevelUpsDuringExpGain);
  fields.Add("KeepPartialNextLevelExperiences", KeepPartialNextLevelExperiences);
  fields.Add("ExpScaleFactor", ExpScaleFactor);
  fields.Add("LevelDefinition", LevelDefinition);
  fields.Add("StandardLevelUpReward", StandardLevelUpReward);
  fields.Add("ExtraRewards", ExtraRewards);
  fields.Add("RepetitiveExtraRewardsSince", RepetitiveExtraRewardsSince);
  fields.Add("MaxBetUnlockReward", MaxBetUnlockReward);
  fields.Add("BigLevelUpInterval", BigLevelUpInterval);
  fields.Add("BigLevelUpRewardMultiplier", BigLevelUpRewardMultiplier);
  fields.Add("MegaLevelUpInterval", MegaLevelUpInterval);
  fields.Add("MegaLevelUpRewardMultiplier", MegaLevelUpRewardMultiplier);
  fields.Add("AdRewardMultiplier", AdRewardMultiplier);
}

int PlayerLevelSettings::GetInterval(LevelUpType type) const {
  if (type == LevelUpType::Mega) return MegaLevelUpInterval;
  return type == LevelUpType::Big ? BigLevelUpInterval : 1;
}

float PlayerLevelSettings::GetRewardMultiplier(LevelUpType type) const {
  if (type == LevelUpType::Mega) return MegaLevelUpRewardMultiplier;
  return type == LevelUpType::Big ? BigLevelUpRewardMultiplier : 1;
}

}  // namespace velmora
