/*
 * Gathers items with their weights and turns them into a picker that owns both lists and a
 * generator of its own. Build takes the lists out of the builder, makes the weights a distribution
 * and chooses the search by the number of items. From then on the picker draws a number, searches
 * the distribution for it and returns the item at the same index, so both lists must keep the same
 * order and length.
 */
#pragma once

#include <memory>
#include <span>
#include <stdexcept>
#include <utility>
#include <vector>

#include "framework/random/IRandomSelector.h"
#include "framework/random/RandomMath.h"
#include "framework/random/SeedRandom.h"

namespace velmora {

// A picker whose items never change. Made by RandomSelectorBuilder.
template <typename T, auto Search>
class StaticRandomSelector final : public IRandomSelector<T> {
 public:
  StaticRandomSelector(std::vector<T> items, std::vector<float> distribution, std::int32_t seed)
      : m_Random(seed), m_Items(std::move(items)), m_Distribution(std::move(distribution)) {}

  T SelectRandomItem() override {
    // The cast rounds the highest draws up to 1, which the last entry still covers.
    return SelectRandomItem(static_cast<float>(m_Random.NextDouble()));
  }
  T SelectRandomItem(float randomValue) const override {
    return m_Items[Search(m_Distribution, randomValue)];
  }

 private:
  SubtractiveGenerator m_Random;
  std::vector<T> m_Items;
  std::vector<float> m_Distribution;
};

template <typename T>
using StaticRandomSelectorLinear = StaticRandomSelector<T, &RandomMath::SelectIndexLinearSearch>;
template <typename T>
using StaticRandomSelectorBinary = StaticRandomSelector<T, &RandomMath::SelectIndexBinarySearch>;

// Collects weighted items and makes a static picker of them; it is empty again after each Build.
template <typename T>
class RandomSelectorBuilder {
 public:
  // An item of weight 0 is left out.
  void Add(T item, float weight) {
    // A first item of weight 0 would own the entry 0 and be picked when the draw is 0.
    if (weight == 0) return;
    m_Items.push_back(std::move(item));
    m_Weights.push_back(weight);
  }

  void Clear() {
    m_Items.clear();
    m_Weights.clear();
  }

  // Seed -1: one that the builder draws. Throws std::out_of_range when there is no item.
  std::unique_ptr<IRandomSelector<T>> Build(std::int32_t seed = -1) {
    // Taken out before anything can throw, so the builder is empty after a failed Build too.
    std::vector<T> items = std::exchange(m_Items, {});
    std::vector<float> distribution = std::exchange(m_Weights, {});
    RandomMath::BuildCumulativeDistribution(distribution);
    if (seed == -1) seed = m_Random.Next();
    // 50 items are searched from the start, 51 in halves.
    if (items.size() < RandomMath::kArrayBreakpoint) {
      return std::make_unique<StaticRandomSelectorLinear<T>>(std::move(items),
                                                             std::move(distribution), seed);
    }
    return std::make_unique<StaticRandomSelectorBinary<T>>(std::move(items),
                                                           std::move(distribution), seed);
  }

  static std::unique_ptr<IRandomSelector<T>> Build(std::span<const T> items,
                                                   std::span<const float> weights) {
    if (weights.size() < items.size()) throw std::out_of_range("an item without a weight");
    RandomSelectorBuilder builder;
    for (std::size_t i = 0; i < items.size(); ++i) builder.Add(items[i], weights[i]);
    return builder.Build();
  }

 private:
  SeedRandom m_Random;
  std::vector<T> m_Items;
  std::vector<float> m_Weights;
};

}  // namespace velmora
