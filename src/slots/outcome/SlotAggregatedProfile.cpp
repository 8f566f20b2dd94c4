#include "slots/outcome/SlotAggregatedProfile.h"

#include "slots/presentation/profiles/SlotProfiles.h"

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

}  // namespace velmora
