#pragma once

#include "framework/settings/SettingsCollection.h"
#include "framework/settings/SettingsID.h"
#include "slots/reels/conditions/AggregatedConditionSetup.h"
#include "slots/reels/conditions/IAnimationCondition.h"

namespace velmora {

// A condition that settings and templates name: a reel's speed, the waits between its stops or a
// symbol's glow depend on it.
class ConditionSettings final : public SettingObject {
  ENGINE_TYPE(ConditionSettings)
 public:
  bool CanEvaluate(const SlotAnimationContext& context) const;
  bool Evaluate(const SlotAnimationContext& context) const;

  bool IsAggregatedCondition = false;  // made of others
  std::shared_ptr<IAnimationCondition> Condition;
  AggregatedConditionSetup AggregatedCondition;
};

// Those of one subject, such as reels.
class AnimationConditionsCollection final : public SettingsCollectionOf<ConditionSettings> {
  ENGINE_TYPE(AnimationConditionsCollection)
};
class AnimationsConditionsGroup final : public SettingsCollectionOf<AnimationConditionsCollection> {
  ENGINE_TYPE(AnimationsConditionsGroup)
};

}  // namespace velmora
