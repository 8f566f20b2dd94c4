#pragma once

#include "framework/settings/SettingsID.h"
#include "slots/reels/settings/SlotReelMovementSetup.h"
#include "slots/reels/settings/SlotSpinTimeSetup.h"

namespace velmora {

// How a reel moves, for all profiles that name it.
class SlotReelSpeedProfileSettings final : public SettingObject {
  ENGINE_TYPE(SlotReelSpeedProfileSettings)
 public:
  std::shared_ptr<SlotReelMovementSetup> Setup;
};
using SlotReelSpeedProfileId = SettingsID<SlotReelSpeedProfileSettings>;

struct SlotReelMovementConditionalSetup {
  ConditionSettingsId Condition;
  velmora::SlotSpinTimeSetup SlotSpinTimeSetup;
  bool SameSpeedProfileForAll = true;
  SlotReelSpeedProfileId Setup;
  std::vector<SlotReelSpeedProfileId> Setups;  // one for each reel; the last also for any further

  // Null when there is none.
  const SlotReelMovementSetup* GetSetup(int reelIndex) const;
  void DescribeTo(engine::Fields& fields);
};

// How the reels of a slot spin, for instance at each of the player's speeds.
class SlotReelMovementProfileSettings final : public SettingObject {
  ENGINE_TYPE(SlotReelMovementProfileSettings)
 public:
  // The first whose condition holds, else the very first.
  const SlotReelMovementConditionalSetup& GetSetup(const SlotAnimationContext& context) const;

  std::vector<SlotReelMovementConditionalSetup> ConditionalSetups;
  // Spins for which the condition holds can't be cut short.
  bool DisableSkipWithAnyConditionMet = false;
  ConditionSettingsId SkipDisableCondition;
};

}  // namespace velmora
