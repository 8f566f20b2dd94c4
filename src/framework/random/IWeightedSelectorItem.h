#pragma once

#include <memory>
#include <vector>

namespace velmora {

class ISelectorState;
class UniqueSelectionBatch;
template <typename T, typename TContext>
struct WeightedSelectorSetup;

// Decides by the context and the latest picks what an entry weighs in this draw; 0 leaves it out.
template <typename TContext>
class ISelectorCondition {
 public:
  virtual ~ISelectorCondition() = default;
  // key: the entry's id in the selector's history; weight: what it weighs now.
  virtual float GetWeight(const TContext& context, const ISelectorState& selectorState, int key,
                          float weight) const = 0;
};

// An entry of a WeightedSelectorSetup.
template <typename T, typename TContext>
class IWeightedSelectorItem {
 public:
  virtual ~IWeightedSelectorItem() = default;
  virtual float Weight() const = 0;
  virtual T GetItem() const = 0;
};

template <typename T, typename TContext>
class IConditionalWeightedSelectorItem : public virtual IWeightedSelectorItem<T, TContext> {
 public:
  // Null: the entry weighs its weight.
  virtual const ISelectorCondition<TContext>* Condition() const = 0;
};

// An entry with a setup of its own, from which it picks.
template <typename T, typename TContext>
class IGroupSelectorItem : public virtual IWeightedSelectorItem<T, TContext> {
 public:
  virtual const WeightedSelectorSetup<T, TContext>* GetSetup() const = 0;
  virtual std::vector<T> GetItems() const = 0;
};

// Makes one pick after another, each for its context.
template <typename T, typename TContext>
class IRandomContextSelector {
 public:
  virtual ~IRandomContextSelector() = default;
  virtual T SelectRandomItem(const TContext& context) = 0;
  // Until the batch ends no item is picked twice, here and in the groups.
  [[nodiscard]] virtual std::shared_ptr<UniqueSelectionBatch> RequestUniqueSelectionBatch() = 0;
};

}  // namespace velmora
