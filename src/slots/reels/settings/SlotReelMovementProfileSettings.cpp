/*
 * Picks how the reels spin in two steps: the context selects a conditional setup, then the reel's
 * index selects the movement within it.
 */
#include "slots/reels/settings/SlotReelMovementProfileSettings.h"

#include <algorithm>

namespace velmora {

ENGINE_DESCRIBE(SlotReelSpeedProfileSettings) {
  SettingObject::DescribeTo(fields);
  fields.Add("Setup", Setup);
}

void SlotReelMovementConditionalSetup::DescribeTo(engine::Fields& fields) {
  fields.Add("Condition", Condition);
  fields.Add("SlotSpinTimeSetup", SlotSpinTimeSetup);
  fields.Add("SameSpeedProfileForAll", SameSpeedProfileForAll);
  fields.Add("Setup", Setup);
  fields.Add("Setups", Setups);
}

const SlotReelMovementSetup* SlotReelMovementConditionalSetup::GetSetup(int reelIndex) const {
  // Must come before the index is made, as Setups.size() - 1 would wrap around on an empty list.
  if (!SameSpeedProfileForAll && Setups.empty()) return nullptr;
  const auto& id =
      SameSpeedProfileForAll ? Setup : Setups[std::min<std::size_t>(reelIndex, Setups.size() - 1)];
  const SlotReelSpeedProfileSettings* profile = id.GetSettings();
  // The profile keeps ownership. The result is null as well when the id leads to no profile or the
  // profile has no Setup.
  return profile ? profile->Setup.get() : nullptr;
}

ENGINE_DESCRIBE(SlotReelMovementProfileSettings) {
  SettingObject::DescribeTo(fields);
  fields.Add("ConditionalSetups", ConditionalSetups);
  fields.Add("DisableSkipWithAnyConditionMet", DisableSkipWithAnyConditionMet);
  fields.Add("SkipDisableCondition", SkipDisableCondition);
}

const SlotReelMovementConditionalSetup& SlotReelMovementProfileSettings::GetSetup(
    const SlotAnimationContext& context) const {
  for (const SlotReelMovementConditionalSetup& setup : ConditionalSetups) {
    // An entry without a valid condition is passed over, so it can be chosen only as the fallback
    // in first place.
    if (setup.Condition.IsValid() && setup.Condition->Evaluate(context)) return setup;
  }
  // Throws std::out_of_range if there are no setups at all.
  return ConditionalSetups.at(0);
}

}  // namespace velmora
