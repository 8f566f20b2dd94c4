#pragma once

#include "economy/rewards/IReward.h"
#include "engine/time/TimeSpan.h"
#include "framework/settings/SettingsCollection.h"

// What the gifts are worth. All amounts of coins count in suggested bets.
namespace velmora {

struct AdChestsRow {
  std::vector<std::int64_t> Chests;  // the first one is free
  std::int64_t Vault = 0;            // opens with the last chest

  void DescribeTo(engine::Fields& fields);
};

struct VaultMultiplier {
  std::int32_t Multiplier = 1;
  std::int32_t Weight = 1;

  void DescribeTo(engine::Fields& fields);
};

class AdChestsSettings final : public SettingObject {
  ENGINE_TYPE(AdChestsSettings)
 public:
  static constexpr std::size_t kChests = 4;
  void OnLoaded() override;

  engine::TimeSpan Cooldown;      // from the last chest to the next row
  std::vector<AdChestsRow> Rows;  // each follows an emptied one; the last repeats
  std::vector<VaultMultiplier> VaultMultipliers;
};

// A week of gifts.
class WeeklyRewardsSettings final : public SettingObject {
  ENGINE_TYPE(WeeklyRewardsSettings)
 public:
  bool Enabled = false;
  std::vector<SerializedRewards> Days;
  SerializedRewards FinalReward;  // comes with the last day
};

class WeeklyRewardsSettingsCollection final : public SettingsCollection {
  ENGINE_TYPE(WeeklyRewardsSettingsCollection)
 public:
  engine::Ref<WeeklyRewardsSettings> WelcomeWeek;
  engine::Ref<WeeklyRewardsSettings> ReturnWeek;

 private:
  void OnInitialize() override;
};

class ModulesSettings final : public SettingsCollection {
  ENGINE_TYPE(ModulesSettings)

  void OnInitialize() override;
};

}  // namespace velmora
