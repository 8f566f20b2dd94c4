#include "slots/outcome/GeneralSlotSettings.h"

namespace velmora {

void SpecialOfferLevelShow::DescribeTo(engine::Fields& fields) {
  fields.Add("Type", Type);
  fields.Add("Level", Level);
}

ENGINE_DESCRIBE(GeneralSlotSettings) {
  SettingsCollection::DescribeTo(fields);
  fields.Add("WinTypeIntervals", WinTypeIntervals);
  fields.Add("BuyFeatureGameToggleAssetReference", BuyFeatureGameToggleAssetReference);
  fields.Add("BuyFeatureGamePopupAssetReference", BuyFeatureGamePopupAssetReference);
  fields.Add("AverageAdFeatureBuyWin", AverageAdFeatureBuyWin);
  fields.Add("FeatureBuyAdStrategy", FeatureBuyAdStrategy);
  fields.Add("BuyFeatureGameValueToExpMultiplier", BuyFeatureGameValueToExpMultiplier);
  fields.Add("HotDealTimeLimit", HotDealTimeLimit);
  fields.Add("InsufficientCoinsOffersOrder", InsufficientCoinsOffersOrder);
  fields.Add("SkipHubAtFirstStart", SkipHubAtFirstStart);
  fields.Add("EnableHotAndSpecialDeal", EnableHotAndSpecialDeal);
  fields.Add("AlwaysShowSpecialOffers", AlwaysShowSpecialOffers);
  fields.Add("SpecialOfferViewSafeZone", SpecialOfferViewSafeZone);
  fields.Add("HotDealProbability", HotDealProbability);
  fields.Add("SpecialOfferProbability", SpecialOfferProbability);
  fields.Add("SpecialOfferLevelShows", SpecialOfferLevelShows);
  fields.Add("ShowHotDealEvenIfNotActive", ShowHotDealEvenIfNotActive);
  fields.Add("OffersMainMenuShowChance", OffersMainMenuShowChance);
}

void GeneralSlotSettings::OnInitialize() {
  BrainIntervals = ConstructSettings<BrainIntervalsSettingsCollection>("BrainIntervals");
  Brains = ConstructSettings<BrainSettingsCollection>("Brains");
  BrainArchetypes = ConstructSettings<BrainArchetypeSettingsCollection>("BrainArchetypes");
  WinDivisions = ConstructSettings<WinDivisionSettingsCollection>("WinDivisions");
  CurrencyConversionRates =
      ConstructSettings<CurrencyConversionRatesSetting>("CurrencyConversionRates");
  ScriptedWins = ConstructSettings<ScriptedWinSettings>("ScriptedWins");
  RoundingSettings = ConstructSettings<velmora::RoundingSettings>("RoundingSettings");

  m_AllArchetypes.clear();
  m_BrainDict.clear();
  for (BrainSettings* brain : Brains->GetAll()) {
    if (!m_BrainDict.emplace(brain->BrainID, brain).second) {
      throw std::runtime_error(brain->GetName() + ": BrainID: another brain has this archetype");
    }
    m_AllArchetypes.push_back(brain->BrainID);
  }
}

BrainSettings* GeneralSlotSettings::GetBrain(const BrainArchetypeID& archetype) const {
  const auto brain = m_BrainDict.find(archetype);
  return brain == m_BrainDict.end() ? nullptr : brain->second;
}

}  // namespace velmora
