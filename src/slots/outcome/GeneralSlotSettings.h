#pragma once

#include <unordered_map>

#include "economy/CurrencyLevelConverter.h"
#include "economy/levels/PlayerLevelSettings.h"
#include "economy/levels/SlotBetsSettings.h"
#include "economy/offers/OfferRulesSettings.h"
#include "economy/RoundingSettings.h"
#include "engine/data/AssetReference.h"
#include "slots/outcome/brain/BrainSettings.h"
#include "slots/outcome/SlotWinType.h"

namespace velmora {

// Which bet a feature game that was bought with an ad is played at.
enum class AdBetStrategy { ExactPrice = 0, ClosestBet = 1, ClosestLowerBet = 2 };

// What all slots share.
class GeneralSlotSettings final : public OfferRulesSettings {
  ENGINE_TYPE(GeneralSlotSettings)
 public:
  void OnLoaded() override;

  SlotWinType ToWinType(WinMultiplier win) const { return WinTypeIntervals.GetIntervalValue(win); }

  // One for each of the Brains, in their order.
  const std::vector<BrainArchetypeID>& GetAllBrainArchetypes() const { return m_AllArchetypes; }
  // Null when no brain has that archetype.
  BrainSettings* GetBrain(const BrainArchetypeID& archetype) const;

  engine::Ref<BrainIntervalsSettingsCollection> BrainIntervals;
  engine::Ref<BrainSettingsCollection> Brains;
  engine::Ref<BrainArchetypeSettingsCollection> BrainArchetypes;
  engine::Ref<WinDivisionSettingsCollection> WinDivisions;
  engine::Ref<SlotBetsSettings> Bets;
  engine::Ref<velmora::PlayerLevelSettings> PlayerLevelSettings;
  engine::Ref<CurrencyConversionRatesSetting> CurrencyConversionRates;
  engine::Ref<velmora::RoundingSettings> RoundingSettings;

  velmora::WinTypeIntervals WinTypeIntervals;

  // Feature games that are bought.
  engine::AssetReference BuyFeatureGameToggleAssetReference;
  engine::AssetReference BuyFeatureGamePopupAssetReference;
  CurrencyReward AverageAdFeatureBuyWin;
  AdBetStrategy FeatureBuyAdStrategy = AdBetStrategy::ClosestBet;
  WinMultiplier BuyFeatureGameValueToExpMultiplier{25};

  bool SkipHubAtFirstStart = false;  // a new player begins in the first slot

 private:
  void OnInitialize() override;
  void CheckBrains();
  void CheckRides();

  std::vector<BrainArchetypeID> m_AllArchetypes;
  std::unordered_map<BrainArchetypeID, BrainSettings*> m_BrainDict;
};

}  // namespace velmora
