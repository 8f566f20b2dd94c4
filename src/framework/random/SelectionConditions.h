/*
 * Answers what an entry weighs by yes-or-no tests and by combinations of conditions. A simple
 * condition only has to say yes or no, and GetWeight turns that into the given weight or 0. A
 * composite replaces GetWeight itself and is a condition too, so composites can stand inside each
 * other.
 */
#pragma once

#include <algorithm>
#include <limits>
#include <memory>
#include <stdexcept>

#include "engine/data/Fields.h"
#include "framework/core/ConditionType.h"
#include "framework/random/IWeightedSelectorItem.h"
#include "framework/random/SelectorState.h"

namespace velmora {

// Base of yes-or-no conditions: an entry keeps its weight or has none.
template <typename TContext>
class SimpleCondition : public engine::Object, public ISelectorCondition<TContext> {
 public:
  virtual bool IsTrue(const TContext& context, const ISelectorState& selectorState,
                      int key) const = 0;

  float GetWeight(const TContext& context, const ISelectorState& selectorState, int key,
                  float weight) const override {
    return IsTrue(context, selectorState, key) ? weight : 0;
  }
};

// And hands the weight from one condition to the next, Or takes the largest answer.
template <typename TContext>
class CompositeSelectionCondition final : public SimpleCondition<TContext> {
 public:
  ConditionType Type = ConditionType::And;
  std::vector<std::shared_ptr<ISelectorCondition<TContext>>> Conditions;

  void DescribeTo(engine::Fields& fields) {
    fields.Add("Type", Type);
    fields.Add("Conditions", Conditions);
  }

  // The base demands an answer; GetWeight below doesn't ask for it.
  bool IsTrue(const TContext&, const ISelectorState&, int) const override { return true; }

  float GetWeight(const TContext& context, const ISelectorState& selectorState, int key,
                  float weight) const override {
    if (Type == ConditionType::And) {
      // Order matters: if the first condition makes 4 into 2, the second starts from 2. With no
      // conditions the weight stays as it is.
      for (const auto& condition : Conditions) {
        weight = condition->GetWeight(context, selectorState, key, weight);
      }
      return weight;
    }
    if (Conditions.empty()) throw std::logic_error("an Or of no conditions has no answer");
    float largest = -std::numeric_limits<float>::infinity();
    for (const auto& condition : Conditions) {
      // Each condition gets the weight as it came in, not the previous answer: answers 0 and 3 to
      // a weight of 4 give 3.
      largest = std::max(largest, condition->GetWeight(context, selectorState, key, weight));
    }
    return largest;
  }
};

}  // namespace velmora
