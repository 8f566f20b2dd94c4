#include "slots/outcome/GeneralSlotSettings.h"

#include "economy/levels/GameUnlockingService.h"
#include "engine/log/Log.h"
#include "services/analytics/SlotAnalyticsSettings.h"

namespace velmora {

ENGINE_DESCRIBE(GeneralSlotSettings) {
  OfferRulesSettings::DescribeTo(fields);
  fields.Add("WinTypeIntervals", WinTypeIntervals);
  fields.Add("BuyFeatureGameToggleAssetReference", BuyFeatureGameToggleAssetReference);
  fields.Add("BuyFeatureGamePopupAssetReference", BuyFeatureGamePopupAssetReference);
  fields.Add("AverageAdFeatureBuyWin", AverageAdFeatureBuyWin);
  fields.Add("FeatureBuyAdStrategy", FeatureBuyAdStrategy);
  fields.Add("BuyFeatureGameValueToExpMultiplier", BuyFeatureGameValueToExpMultiplier);
  fields.Add("SkipHubAtFirstStart", SkipHubAtFirstStart);
}

// Those of no class that is known here are found by it: Settings().Get<ScriptedWinSettings>().
void GeneralSlotSettings::OnInitialize() {
  BrainIntervals = ConstructSettings<BrainIntervalsSettingsCollection>("BrainIntervals");
  Brains = ConstructSettings<BrainSettingsCollection>("Brains");
  BrainArchetypes = ConstructSettings<BrainArchetypeSettingsCollection>("BrainArchetypes");
  WinDivisions = ConstructSettings<WinDivisionSettingsCollection>("WinDivisions");
  Bets = ConstructSettings<SlotBetsSettings>("Bets");
  PlayerLevelSettings = ConstructSettings<velmora::PlayerLevelSettings>("PlayerLevelSettings");
  ConstructSettings<SlotUnlockSettings>("SlotUnlocking");
  ConstructSettings<SettingObject>("AnimationConditions");
  ConstructSettings<SettingObject>("AnimationSetup");
  ConstructSettings<SlotAnalyticsSettings>("AnalyticsSettings");
  CurrencyConversionRates =
      ConstructSettings<CurrencyConversionRatesSetting>("CurrencyConversionRates");
  ConstructSettings<SettingObject>("ScriptedWins");
  RoundingSettings = ConstructSettings<velmora::RoundingSettings>("RoundingSettings");
}

// What can't be played is left out at once: a spin that is paid must not fail over it.
void GeneralSlotSettings::OnLoaded() {
  SettingsCollection::OnLoaded();
  CheckBrains();
  CheckRides();
  // Or who buys coins would lose some.
  std::int64_t& coinsOfDollar = CurrencyConversionRates->BaseDollarValue;
  if (coinsOfDollar > 0) return;
  engine::LogError("{}: BaseDollarValue: is not above 0", CurrencyConversionRates->Path());
  coinsOfDollar = CurrencyConversionRatesSetting().BaseDollarValue;
}

void GeneralSlotSettings::CheckBrains() {
  m_BrainDict.clear();
  m_AllArchetypes.clear();
  for (BrainSettings* brain : Brains->GetAll()) {
    const char* fault = nullptr;
    if (!brain->BrainID.IsValid()) {
      fault = "BrainID: names no archetype";
    } else if (!brain->WinDivisionID.IsValid()) {
      fault = "WinDivisionID: names no win division";
    } else if (brain->RTP < WinMultiplier::ZERO) {
      fault = "RTP: is below 0";
    } else if (!m_BrainDict.emplace(brain->BrainID, brain).second) {
      fault = "BrainID: another brain has this archetype";
    }
    if (fault) {
      engine::LogError("{}: {}", brain->Path(), fault);
    } else {
      m_AllArchetypes.push_back(brain->BrainID);
    }
  }
}

void GeneralSlotSettings::CheckRides() {
  for (BrainIntervalsSettings* intervals : BrainIntervals->GetAll()) {
    for (BrainIntervalConfig& config : intervals->BrainIntervals) {
      const auto hasNoBrain = [this](const auto& range) { return !GetBrain(range.BrainID); };
      if (std::erase_if(config.BrainCounts, hasNoBrain) == 0) continue;
      engine::LogError("{}: BrainCounts: an archetype has no brain", intervals->Path());
    }
    if (!intervals->BrainIntervals.empty()) continue;
    engine::LogError("{}: BrainIntervals: is empty", intervals->Path());
    intervals->BrainIntervals.emplace_back();
  }
  if (!GetBrain(BrainIntervals->ForcedBrainID) && !m_AllArchetypes.empty()) {
    engine::LogError("{}: ForcedBrainID: has no brain", BrainIntervals->Path());
    BrainIntervals->ForcedBrainID = m_AllArchetypes.front();
  }
  if (!BrainIntervals->DefaultBrainIntervals.IsValid() && BrainIntervals->Count() > 0) {
    engine::LogError("{}: DefaultBrainIntervals: names none", BrainIntervals->Path());
    BrainIntervals->DefaultBrainIntervals = (*BrainIntervals)[0];
  }
}

BrainSettings* GeneralSlotSettings::GetBrain(const BrainArchetypeID& archetype) const {
  const auto brain = m_BrainDict.find(archetype);
  return brain == m_BrainDict.end() ? nullptr : brain->second;
}

}  // namespace velmora
