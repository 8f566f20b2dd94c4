#include "slots/presentation/profiles/SlotProfiles.h"

#include <algorithm>

namespace velmora {

void SlotAggregatedProfile::DescribeTo(engine::Fields& fields) {
  fields.Add("ReelsMovementProfile", ReelsMovementProfile);
  fields.Add("SlotFlowProfile", SlotFlowProfile);
  fields.Add("WinLinesProfile", WinLinesProfile);
  fields.Add("HighWinProfile", HighWinProfile);
  fields.Add("SymbolsDropMovementProfile", SymbolsDropMovementProfile);
}

void SlotOverridableAggregatedProfile::DescribeTo(engine::Fields& fields) {
  fields.Add("Profile", Profile);
  fields.Add("Override", Override);
  fields.Add("Setup", Setup);
}

const SlotAggregatedProfile& SlotOverridableAggregatedProfile::GetProfile() const {
  if (Override) return Setup;
  if (!Profile.IsValid()) throw std::runtime_error("AnimationProfile: Profile names none");
  return Profile->Setup;
}

ENGINE_DESCRIBE(SlotAggregatedProfileSettings) {
  SettingObject::DescribeTo(fields);
  fields.Add("Setup", Setup);
}

ENGINE_DESCRIBE(SlotFlowProfilesSettings) {
  SettingObject::DescribeTo(fields);
  fields.Add("SkipWinPhaseForAutoSpin", SkipWinPhaseForAutoSpin);
  fields.Add("ShowAllWinLinesInProcessWinCondition", ShowAllWinLinesInProcessWinCondition);
}

ENGINE_DESCRIBE(SlotWinLinesProfilesSettings) {
  SettingObject::DescribeTo(fields);
  fields.Add("SingleLineVisibilityDuration", SingleLineVisibilityDuration);
  fields.Add("MultiLinesVisibilityDuration", MultiLinesVisibilityDuration);
  fields.Add("WinLineAnimationType", WinLineAnimationType);
  fields.Add("WinLineSymbolsAnimationType", WinLineSymbolsAnimationType);
  fields.Add("MaxVisibleWinLines", MaxVisibleWinLines);
  fields.Add("SortByWinMultiplier", SortByWinMultiplier);
  fields.Add("GroupBySymbol", GroupBySymbol);
}

void HighWinEffect::DescribeTo(engine::Fields& fields) {
  fields.Add("WinType", WinType);
  fields.Add("ShakeStrength", ShakeStrength);
  fields.Add("ShakeDuration", ShakeDuration);
  fields.Add("ShakeFrequency", ShakeFrequency);
  fields.Add("Vibration", Vibration);
}

ENGINE_DESCRIBE(SlotHighWinProfilesSettings) {
  SettingObject::DescribeTo(fields);
  fields.Add("InitialEffectDelay", InitialEffectDelay);
  fields.Add("EffectsDuration", EffectsDuration);
  fields.Add("HighWinScreenDelay", HighWinScreenDelay);
  fields.Add("BottomBarWidgetDelay", BottomBarWidgetDelay);
  fields.Add("Effects", Effects);
}

const HighWinEffect* SlotHighWinProfilesSettings::GetEffect(SlotWinType winType) const {
  const auto effect = std::ranges::find(Effects, winType, &HighWinEffect::WinType);
  return effect == Effects.end() ? nullptr : &*effect;
}

ENGINE_DESCRIBE(AnimationSetup) { BaseSettingsCollection::DescribeTo(fields); }

}  // namespace velmora
