/*
 * Combines the answers of its child conditions and passes lifecycle calls down to them. A
 * dynamic_cast finds out which of the lifecycle interfaces a child has, since not every condition
 * has them. A nested composite hands the calls on to its own children in the same way.
 */
#include "framework/core/CompositeCondition.h"

namespace velmora {
namespace {

template <typename Interface, typename Call>
void ForEach(const std::vector<std::shared_ptr<ICondition>>& conditions, Call call) {
  for (const auto& condition : conditions) {
    if (auto* target = dynamic_cast<Interface*>(condition.get())) call(*target);
  }
}

}  // namespace

CompositeCondition::CompositeCondition(ConditionType type,
                                       std::vector<std::shared_ptr<ICondition>> conditions)
    : m_ConditionType(type), m_Conditions(std::move(conditions)) {
  // The loops below use the children without a null check and rely on this.
  std::erase(m_Conditions, nullptr);
}

bool CompositeCondition::IsTrue() const {
  // Matters for Or: any_of over no conditions would give false, whereas all_of gives true anyway.
  if (m_Conditions.empty()) return true;
  const auto isTrue = [](const auto& condition) { return condition->IsTrue(); };
  return m_ConditionType == ConditionType::And ? std::ranges::all_of(m_Conditions, isTrue)
                                               : std::ranges::any_of(m_Conditions, isTrue);
}

void CompositeCondition::Initialize(engine::Ref<IContext> context) {
  for (const auto& condition : m_Conditions) {
    // A child with both interfaces gets both calls, this one first.
    if (auto* target = dynamic_cast<IInitialize*>(condition.get())) target->Initialize();
    if (auto* target = dynamic_cast<IContextUser*>(condition.get())) {
      // Throws std::bad_cast if the context is not an engine::Object.
      target->TryInitialize(dynamic_cast<engine::Object&>(*context));
    }
  }
}

void CompositeCondition::DeInitialize() {
  ForEach<IDeInitialize>(m_Conditions, [](IDeInitialize& target) { target.DeInitialize(); });
}

void CompositeCondition::Prepare() {
  ForEach<IPrepearable>(m_Conditions, [](IPrepearable& target) { target.Prepare(); });
}

}  // namespace velmora
