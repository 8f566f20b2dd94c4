#include "meta/gifts/ModulesSettings.h"

#include "engine/log/Log.h"
#include "meta/gifts/PiggyBankSettings.h"

namespace velmora {

void AdChestsRow::DescribeTo(engine::Fields& fields) {
  fields.Add("Chests", Chests);
  fields.Add("Vault", Vault);
}

void VaultMultiplier::DescribeTo(engine::Fields& fields) {
  fields.Add("Multiplier", Multiplier);
  fields.Add("Weight", Weight);
}

ENGINE_DESCRIBE(AdChestsSettings) {
  SettingObject::DescribeTo(fields);
  fields.Add("Cooldown", Cooldown);
  fields.Add("Rows", Rows);
  fields.Add("VaultMultipliers", VaultMultipliers);
}

void AdChestsSettings::OnLoaded() {
  std::erase_if(Rows, [this](const AdChestsRow& row) {
    if (row.Chests.size() == kChests) return false;
    engine::LogError("{}, Rows: one has {} chests in place of {}", Path(), row.Chests.size(),
                     kChests);
    return true;
  });
  std::erase_if(VaultMultipliers, [this](const VaultMultiplier& each) {
    if (each.Multiplier > 0 && each.Weight > 0) return false;
    engine::LogError("{}, VaultMultipliers: {} with the weight {}", Path(), each.Multiplier,
                     each.Weight);
    return true;
  });
  if (VaultMultipliers.empty()) VaultMultipliers.emplace_back();
}

ENGINE_DESCRIBE(WeeklyRewardsSettings) {
  SettingObject::DescribeTo(fields);
  fields.Add("Enabled", Enabled);
  fields.Add("Days", Days);
  fields.Add("FinalReward", FinalReward);
}

ENGINE_DESCRIBE(WeeklyRewardsSettingsCollection) { SettingsCollection::DescribeTo(fields); }

void WeeklyRewardsSettingsCollection::OnInitialize() {
  WelcomeWeek = ConstructSettings<WeeklyRewardsSettings>("WelcomeWeek");
  ReturnWeek = ConstructSettings<WeeklyRewardsSettings>("ReturnWeek");
}

ENGINE_DESCRIBE(ModulesSettings) { SettingsCollection::DescribeTo(fields); }

void ModulesSettings::OnInitialize() {
  ConstructSettings<PiggyBankSettings>("PiggyBankSettings");
  ConstructSettings<AdChestsSettings>("AdChests");
  ConstructSettings<WeeklyRewardsSettingsCollection>("WeeklyRewards");
}

}  // namespace velmora
