#pragma once

#include "framework/random/BaseWeightItem.h"
#include "framework/random/SelectionConditions.h"
#include "framework/random/WeightedContextRandomSelector.h"

namespace velmora {

// A weighted list of settings whose picks depend on the situation: entries may carry a condition or
// be groups with a setup of their own. All randomness of a selector comes from one seed.
//
//   auto selector = setup.GetSelector(seed);
//   RiskType colour = selector->SelectRandomItem(context);
//
// Entries name their class in data; see SelectorItemClasses.
template <typename T, typename TContext>
struct WeightedSelectorSetup {
  bool WithoutReplacement = false;  // each pick uses up 1 of its entry's weight
  std::vector<std::shared_ptr<IWeightedSelectorItem<T, TContext>>> Items;

  void DescribeTo(engine::Fields& fields) {
    fields.Add("WithoutReplacement", WithoutReplacement);
    fields.Add("Items", Items);
  }

  // Throws std::runtime_error for an entry without an item or a group without its setup.
  std::unique_ptr<IRandomContextSelector<T, TContext>> GetSelector(
      std::optional<std::int32_t> seed = std::nullopt,
      std::shared_ptr<ILogger> logger = nullptr) const {
    return std::make_unique<WeightedContextRandomSelector<T, TContext>>(
        Items, WithoutReplacement, SeedRandom(seed).Seed(), std::move(logger));
  }

  // What the setup can yield, groups included.
  std::vector<T> GetItems() const {
    std::vector<T> items;
    for (const auto& entry : Items) {
      if (const auto* group = dynamic_cast<const IGroupSelectorItem<T, TContext>*>(entry.get())) {
        std::ranges::copy(group->GetItems(), std::back_inserter(items));
      } else {
        items.push_back(entry->GetItem());
      }
    }
    return items;
  }
};

template <typename T, typename TContext>
class WeightedSelectorItem : public engine::Object,
                             public BaseWeightItem,
                             public virtual IWeightedSelectorItem<T, TContext> {
 public:
  T Item{};

  void DescribeTo(engine::Fields& fields) {
    BaseWeightItem::DescribeTo(fields);
    fields.Add("Item", Item);
  }
  float Weight() const override { return m_Weight; }
  T GetItem() const override { return Item; }
};

template <typename T, typename TContext>
class ConditionalWeightedSelectorItem final
    : public WeightedSelectorItem<T, TContext>,
      public virtual IConditionalWeightedSelectorItem<T, TContext> {
 public:
  std::shared_ptr<ISelectorCondition<TContext>> m_Condition;

  void DescribeTo(engine::Fields& fields) {
    WeightedSelectorItem<T, TContext>::DescribeTo(fields);
    fields.Add("m_Condition", m_Condition);
  }
  const ISelectorCondition<TContext>* Condition() const override { return m_Condition.get(); }
};

template <typename T, typename TContext>
class WeightedSelectorGroupItem final
    : public engine::Object,
      public BaseWeightItem,
      public virtual IConditionalWeightedSelectorItem<T, TContext>,
      public virtual IGroupSelectorItem<T, TContext> {
 public:
  WeightedSelectorSetup<T, TContext> Setup;
  std::shared_ptr<ISelectorCondition<TContext>> m_Condition;

  void DescribeTo(engine::Fields& fields) {
    BaseWeightItem::DescribeTo(fields);
    fields.Add("Setup", Setup);
    fields.Add("m_Condition", m_Condition);
  }
  float Weight() const override { return m_Weight; }
  T GetItem() const override { return {}; }
  const ISelectorCondition<TContext>* Condition() const override { return m_Condition.get(); }
  const WeightedSelectorSetup<T, TContext>* GetSetup() const override { return &Setup; }
  std::vector<T> GetItems() const override { return Setup.GetItems(); }
};

// Lets data name the entries of one kind of setup, and join their conditions. In the .cpp of the
// settings that hold it:
//
//   static const SelectorItemClasses<RiskType, RiskGameContext> g_RiskItems;
template <typename T, typename TContext>
struct SelectorItemClasses {
  engine::ClassRegistration item{engine::TypeFor<WeightedSelectorItem<T, TContext>>::value};
  engine::ClassRegistration conditional{
      engine::TypeFor<ConditionalWeightedSelectorItem<T, TContext>>::value};
  engine::ClassRegistration group{engine::TypeFor<WeightedSelectorGroupItem<T, TContext>>::value};
  engine::ClassRegistration composite{
      engine::TypeFor<CompositeSelectionCondition<TContext>>::value};
};

}  // namespace velmora
