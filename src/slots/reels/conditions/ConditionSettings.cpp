/*
 * Answers a named condition through a single IAnimationCondition or through a set of other named
 * ones, as IsAggregatedCondition says.
 */
#include "slots/reels/conditions/ConditionSettings.h"

namespace velmora {

ENGINE_DESCRIBE(ConditionSettings) {
  SettingObject::DescribeTo(fields);
  fields.Add("IsAggregatedCondition", IsAggregatedCondition);
  fields.Add("Condition", Condition);
  fields.Add("AggregatedCondition", AggregatedCondition);
}

bool ConditionSettings::CanEvaluate(const SlotAnimationContext& context) const {
  // An aggregate always passes, because each of its members checks the context itself. A missing
  // Condition passes too, and Evaluate then answers false.
  return IsAggregatedCondition || !Condition || Condition->CanEvaluate(context);
}

bool ConditionSettings::Evaluate(const SlotAnimationContext& context) const {
  if (IsAggregatedCondition) return AggregatedCondition.IsTrue(context);
  return Condition && Condition->IsTrue(context);
}

ENGINE_DESCRIBE(AnimationConditionsCollection) { BaseSettingsCollection::DescribeTo(fields); }
ENGINE_DESCRIBE(AnimationsConditionsGroup) { BaseSettingsCollection::DescribeTo(fields); }

}  // namespace velmora
