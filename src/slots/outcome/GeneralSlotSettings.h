#pragma once

#include <unordered_map>

#include "economy/CurrencyLevelConverter.h"
#include "economy/levels/PlayerLevelSettings.h"
#include "economy/levels/SlotBetsSettings.h"
#include "economy/RoundingSettings.h"
#include "engine/data/AssetReference.h"
#include "engine/time/TimeSpan.h"
#include "slots/outcome/brain/BrainSettings.h"
#include "slots/outcome/SlotWinType.h"
#include "slots/runtime/scripted/ScriptedWinSettings.h"

namespace velmora {

// Which bet a feature game that was bought with an ad is played at.
enum class AdBetStrategy { ExactPrice = 0, ClosestBet = 1, ClosestLowerBet = 2 };
// What is offered to a player without coins.
enum class InsufficientCoinsOfferType { Shop = 0, Minigame = 1, AdChest = 2, OffersOrPiggy = 3 };
enum class SpecialOfferType { HotDeal = 0, SpecialOffer = 1 };

struct SpecialOfferLevelShow {
  SpecialOfferType Type = SpecialOfferType::HotDeal;
  std::int32_t Level = 0;
  void DescribeTo(engine::Fields& fields);
};

// What all slots share.
class GeneralSlotSettings final : public SettingsCollection {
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
  engine::Ref<ScriptedWinSettings> ScriptedWins;
  engine::Ref<velmora::RoundingSettings> RoundingSettings;

  velmora::WinTypeIntervals WinTypeIntervals;

  // Feature games that are bought.
  engine::AssetReference BuyFeatureGameToggleAssetReference;
  engine::AssetReference BuyFeatureGamePopupAssetReference;
  CurrencyReward AverageAdFeatureBuyWin;
  AdBetStrategy FeatureBuyAdStrategy = AdBetStrategy::ClosestBet;
  WinMultiplier BuyFeatureGameValueToExpMultiplier{25};

  // Offers.
  engine::TimeSpan HotDealTimeLimit;
  std::vector<InsufficientCoinsOfferType> InsufficientCoinsOffersOrder = {
      InsufficientCoinsOfferType::Shop};
  bool EnableHotAndSpecialDeal = true;
  bool AlwaysShowSpecialOffers = false;
  engine::TimeSpan SpecialOfferViewSafeZone;
  float HotDealProbability = 0.7f;
  float SpecialOfferProbability = 0.7f;
  std::vector<SpecialOfferLevelShow> SpecialOfferLevelShows;
  bool ShowHotDealEvenIfNotActive = false;
  float OffersMainMenuShowChance = 1;

  bool SkipHubAtFirstStart = false;  // a new player begins in the first slot

 private:
  void OnInitialize() override;
  void CheckBrains();
  void CheckRides();

  std::vector<BrainArchetypeID> m_AllArchetypes;
  std::unordered_map<BrainArchetypeID, BrainSettings*> m_BrainDict;
};

}  // namespace velmora
