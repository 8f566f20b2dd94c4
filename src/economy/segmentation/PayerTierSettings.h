#pragma once

#include "engine/time/TimeSpan.h"
#include "framework/settings/SettingsCollection.h"
#include "framework/settings/SettingsID.h"

namespace velmora {

// Players who have spent about as much.
class PayerTierSettings final : public SettingObject {
  ENGINE_TYPE(PayerTierSettings)
 public:
  void OnLoaded() override;
  bool IsMatch(bool isPayer, double spending) const {
    return IsPayer == isPayer && (!isPayer || spending >= LowerSpendingThreshold);
  }
  // The dollars that are left after one step.
  double ApplyDecay(double spending) const;

  bool IsPayer = false;
  double LowerSpendingThreshold = 0;  // dollars, of payers
  // What was spent long ago counts less and less.
  bool EnableDecay = false;
  engine::TimeSpan DecayInterval;
  double DecayFlat = 0;        // dollars a step
  double DecayPercentual = 0;  // 0.1: a tenth of them
};

using PayerTierID = SettingsID<PayerTierSettings>;

class PayerTierCollectionSettings final : public SettingsCollectionOf<PayerTierSettings> {
  ENGINE_TYPE(PayerTierCollectionSettings)
 public:
  void OnLoaded() override;

  // Those who don't pay first, then by rising threshold.
  const std::vector<PayerTierSettings*>& Tiers() const { return m_Tiers; }

  float CheckPayerTierDecayInterval = 5;  // seconds

 private:
  std::vector<PayerTierSettings*> m_Tiers;
};

}  // namespace velmora
