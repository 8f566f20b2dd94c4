#pragma once

#include <algorithm>
#include <optional>
#include <stdexcept>
#include <vector>

#include "framework/random/IRandomSelector.h"
#include "framework/random/RandomMath.h"
#include "framework/random/SeedRandom.h"

namespace velmora {

// The weighted picker behind most draws of the game: Add items, Build, then select as often as
// needed; after any change Build again. Selecting from one without items fails: ask HasItems().
template <typename T>
class DynamicRandomSelector final : public IRandomSelector<T> {
 public:
  explicit DynamicRandomSelector(std::optional<std::int32_t> seed = std::nullopt,
                                 std::size_t expectedNumberOfItems = 0)
      : m_Random(seed) {
    m_Items.reserve(expectedNumberOfItems);
    m_Weights.reserve(expectedNumberOfItems);
    m_Distribution.reserve(expectedNumberOfItems);
  }

  void SetSeed(std::optional<std::int32_t> seed) { m_Random = SeedRandom(seed); }
  std::int32_t Seed() const { return m_Random.Seed(); }

  // An item of weight 0 is left out.
  void Add(T item, float weight) {
    if (weight == 0) return;
    m_Items.push_back(std::move(item));
    m_Weights.push_back(weight);
  }

  // Adds weighted items (BaseWeightItem) with their own weights.
  template <typename Range>
  DynamicRandomSelector& AddRange(const Range& weightItems) {
    for (const auto& item : weightItems) Add(item, item.Weight());
    return *this;
  }

  // Removes the first equal item.
  void Remove(const T& item) {
    const auto found = std::find(m_Items.begin(), m_Items.end(), item);
    if (found == m_Items.end()) return;
    m_Weights.erase(m_Weights.begin() + (found - m_Items.begin()));
    m_Items.erase(found);
  }

  void Clear() {
    m_Items.clear();
    m_Weights.clear();
    m_Distribution.clear();
  }

  std::size_t ItemCount() const { return m_Items.size(); }
  bool HasItems() const { return !m_Items.empty(); }
  const std::vector<T>& GetAll() const { return m_Items; }

  // With a seed the draws start anew from it, without one they go on.
  DynamicRandomSelector& Build(std::optional<std::int32_t> seed = std::nullopt) {
    if (seed) SetSeed(seed);
    if (m_Items.empty()) return *this;
    m_Distribution.assign(m_Weights.begin(), m_Weights.end());
    RandomMath::BuildCumulativeDistribution(m_Distribution);
    return *this;
  }

  T SelectRandomItem() override { return SelectRandomItem(m_Random.Value()); }
  T SelectRandomItem(float randomValue) const override {
    if (m_Distribution.empty()) throw std::logic_error("a selector was asked before it was built");
    const bool isShort = m_Distribution.size() < RandomMath::kListBreakpoint;
    return m_Items.at(isShort ? RandomMath::SelectIndexLinearSearch(m_Distribution, randomValue)
                              : RandomMath::SelectIndexBinarySearch(m_Distribution, randomValue));
  }

 private:
  SeedRandom m_Random;
  std::vector<T> m_Items;
  std::vector<float> m_Weights;
  std::vector<float> m_Distribution;
};

}  // namespace velmora
