#pragma once

#include <functional>
#include <memory>
#include <vector>

#include "framework/app/Context.h"
#include "framework/core/ConditionType.h"
#include "framework/core/ICondition.h"

namespace velmora {

// Conditions joined by And or Or, asked in order up to the one that decides. Without any it is
// true. Hands its lifecycle on to them, so that a tree of conditions is led like one.
class CompositeCondition : public engine::Object,
                           public ICondition,
                           public IPrepearable,
                           public IInitializeWithContext<IContext> {
 public:
  // Leaves out what is null.
  CompositeCondition(ConditionType type, std::vector<std::shared_ptr<ICondition>> conditions);

  bool IsTrue() const override;
  void Initialize(engine::Ref<IContext> context) override;
  void DeInitialize() override;
  void Prepare() override;

  const std::vector<std::shared_ptr<ICondition>>& Conditions() const { return m_Conditions; }

 private:
  ConditionType m_ConditionType;
  std::vector<std::shared_ptr<ICondition>> m_Conditions;
};

class AndCondition final : public CompositeCondition {
 public:
  explicit AndCondition(std::vector<std::shared_ptr<ICondition>> conditions)
      : CompositeCondition(ConditionType::And, std::move(conditions)) {}
};

class OrCondition final : public CompositeCondition {
 public:
  explicit OrCondition(std::vector<std::shared_ptr<ICondition>> conditions)
      : CompositeCondition(ConditionType::Or, std::move(conditions)) {}
};

// Asks a function each time.
class DelegateCondition final : public engine::Object, public ICondition {
 public:
  explicit DelegateCondition(std::function<bool()> condition) : m_Condition(std::move(condition)) {}
  bool IsTrue() const override { return m_Condition(); }

 private:
  std::function<bool()> m_Condition;
};

}  // namespace velmora
