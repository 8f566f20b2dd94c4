#include "framework/core/SerializedCondition.h"

#include "framework/core/CompositeCondition.h"

namespace velmora {
namespace {

class UnreadableCondition final : public SerializedCondition {
  ENGINE_TYPE(UnreadableCondition)
 public:
  std::shared_ptr<ICondition> CreateInstance() const override {
    return engine::Make<DelegateCondition>([] { return false; });
  }
};
ENGINE_DESCRIBE(UnreadableCondition) {}

}  // namespace

std::shared_ptr<SerializedCondition> SerializedCondition::StandIn() {
  return engine::Make<UnreadableCondition>();
}

ENGINE_DESCRIBE(SerializedCompositeCondition) {
  fields.Add("ConditionType", ConditionType);
  fields.Add("Conditions", Conditions);
}

std::shared_ptr<ICondition> SerializedCompositeCondition::CreateInstance() const {
  std::vector<std::shared_ptr<ICondition>> conditions;
  for (const auto& condition : Conditions) {
    if (condition) conditions.push_back(condition->CreateInstance());
  }
  return engine::Make<CompositeCondition>(ConditionType, std::move(conditions));
}

}  // namespace velmora
