/*
 * Decides whether a condition chosen in data holds at a given moment. IsTrue passes the context to
 * one ConditionSetupValue or to several; each finds the settings behind its id, makes sure that
 * they can judge the context and compares their answer with the wanted Value.
 */
#include "slots/reels/conditions/AggregatedConditionSetup.h"

#include <algorithm>

#include "slots/reels/conditions/ConditionSettings.h"

namespace velmora {

std::optional<AggregatedConditionSetup::ConditionSetupValue>
AggregatedConditionSetup::ConditionSetupValue::Parse(std::string_view text) {
  const auto id = ConditionSettingsId::Parse(text);
  // Value keeps its default, so a bare id asks for the condition to be true.
  return id ? std::optional(ConditionSetupValue{*id}) : std::nullopt;
}

void AggregatedConditionSetup::ConditionSetupValue::DescribeTo(engine::Fields& fields) {
  fields.Add("Condition", Condition);
  fields.Add("Value", Value);
}

void AggregatedConditionSetup::DescribeTo(engine::Fields& fields) {
  fields.Add("Multi", Multi);
  fields.Add("ConditionType", ConditionType);
  fields.Add("Condition", Condition);
  fields.Add("Conditions", Conditions);
}

bool AggregatedConditionSetup::ConditionSetupValue::Holds(
    const SlotAnimationContext& context) const {
  if (Condition.GetID().IsEmpty()) return true;
  const ConditionSettings* condition = Condition.GetSettings();
  // An id that leads to no settings counts as not met, whereas an empty id counts as met.
  if (!condition) return false;
  // With Value false the condition is turned round: it holds when the answer is false.
  if (condition->CanEvaluate(context)) return condition->Evaluate(context) == Value;
  engine::LogError("Trying to Evaluate condition with wrong context type {}({}) - {} skipping!",
                   condition->GetName(), engine::ClassName<ConditionSettings>(),
                   engine::ClassName(context));
  return true;
}

bool AggregatedConditionSetup::IsTrue(const SlotAnimationContext& context) const {
  if (!Multi) return Condition.Holds(context);
  const auto holds = [&](const ConditionSetupValue& condition) { return condition.Holds(context); };
  return ConditionType == velmora::ConditionType::And ? std::ranges::all_of(Conditions, holds)
                                                      : std::ranges::any_of(Conditions, holds);
}

}  // namespace velmora
