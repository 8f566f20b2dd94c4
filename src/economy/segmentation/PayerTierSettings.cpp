#include "economy/segmentation/PayerTierSettings.h"

#include <algorithm>

#include "engine/log/Log.h"

namespace velmora {

ENGINE_DESCRIBE(PayerTierSettings) {
  SettingObject::DescribeTo(fields);
  fields.Add("IsPayer", IsPayer);
  fields.Add("LowerSpendingThreshold", LowerSpendingThreshold);
  fields.Add("EnableDecay", EnableDecay);
  fields.Add("DecayInterval", DecayInterval);
  fields.Add("DecayFlat", DecayFlat);
  fields.Add("DecayPercentual", DecayPercentual);
}

void PayerTierSettings::OnLoaded() {
  if (!EnableDecay || DecayInterval > engine::TimeSpan()) return;
  engine::LogError("{}, DecayInterval: must be above 0; nothing decays in this tier", Path());
  EnableDecay = false;
}

double PayerTierSettings::ApplyDecay(double spending) const {
  const double dollars = std::max(spending, 0.0);
  return std::max(dollars - DecayFlat - dollars * DecayPercentual, 0.0);
}

ENGINE_DESCRIBE(PayerTierCollectionSettings) {
  BaseSettingsCollection::DescribeTo(fields);
  fields.Add("CheckPayerTierDecayInterval", CheckPayerTierDecayInterval);
}

void PayerTierCollectionSettings::OnLoaded() {
  SettingsCollectionOf::OnLoaded();
  const auto order = [](const PayerTierSettings* tier) {
    return std::pair(tier->IsPayer, tier->LowerSpendingThreshold);
  };
  m_Tiers.clear();
  for (PayerTierSettings* tier : GetAll()) {
    m_Tiers.insert(std::ranges::upper_bound(m_Tiers, order(tier), {}, order), tier);
  }
}

}  // namespace velmora
