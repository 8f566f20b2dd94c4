#pragma once

namespace velmora {

// Draws one of its weighted items.
template <typename T>
class IRandomSelector {
 public:
  virtual ~IRandomSelector() = default;

  virtual T SelectRandomItem() = 0;
  // The item on which the given number, 0 to 1, falls: no draw is made.
  virtual T SelectRandomItem(float randomValue) const = 0;
};

}  // namespace velmora
