#pragma once

#include <memory>

#include "framework/random/BaseWeightItem.h"
#include "framework/random/DynamicRandomSelector.h"

namespace velmora {

template <typename T>
struct SimpleWeightItem : BaseWeightItem {
  T Item{};

  void DescribeTo(engine::Fields& fields) {
    BaseWeightItem::DescribeTo(fields);
    fields.Add("Item", Item);
  }
};

// A weighted list that lives in settings and makes pickers of itself.
template <typename T>
struct SimpleRandomSelectorSetup {
  std::vector<SimpleWeightItem<T>> Items;

  void DescribeTo(engine::Fields& fields) { fields.Add("Items", Items); }

  // A new picker on each call. It has no items when every weight is 0.
  std::unique_ptr<IRandomSelector<T>> GetSelector(
      std::optional<std::int32_t> seed = std::nullopt) const {
    auto selector = std::make_unique<DynamicRandomSelector<T>>(seed, Items.size());
    for (const auto& item : Items) selector->Add(item.Item, item.m_Weight);
    selector->Build();
    return selector;
  }

  float GetWeightSum() const {
    float sum = 0;
    for (const auto& item : Items) sum += item.m_Weight;
    return sum;
  }

  // The average of the items' values by weight; 0 without any.
  template <typename Value>
  float GetWeightAverage(Value itemValueGetter) const {
    const float total = GetWeightSum();
    float average = 0;
    for (const auto& item : Items) average += itemValueGetter(item.Item) * item.m_Weight / total;
    return average;
  }
};

}  // namespace velmora
