#include "slots/presentation/conditions/ConditionSettings.h"

namespace velmora {

ENGINE_DESCRIBE(ConditionSettings) {
  SettingObject::DescribeTo(fields);
  fields.Add("Condition", Condition);
}

bool ConditionSettings::Evaluate(const SlotAnimationContext& context) const {
  return Condition && Condition->IsTrue(context);
}

}  // namespace velmora
