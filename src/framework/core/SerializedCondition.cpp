#include "framework/core/SerializedCondition.h"

#include "framework/core/CompositeCondition.h"

namespace velmora {

ENGINE_DESCRIBE(SerializedCompositeCondition) {
  fields.Add("ConditionType", ConditionType);
  fields.Add("Conditions", Conditions);
}

std::shared_ptr<ICondition> SerializedCompositeCondition::CreateInstance() const {
  std::vector<std::shared_ptr<ICondition>> conditions;
  for (const auto& condition : Conditions) conditions.push_back(condition->CreateInstance());
  return engine::Make<CompositeCondition>(ConditionType, std::move(conditions));
}

}  // namespace velmora
