#pragma once

#include <algorithm>

#include "framework/services/Locator.h"

namespace velmora {

// A service of a slot that wants no other feature beside it for the moment.
class ISlotFeatureBlocker {
 public:
  virtual ~ISlotFeatureBlocker() = default;
  virtual bool IsBlocked() const = 0;

  // Of all that the slot with these services has.
  static bool IsAnyBlocked(ILocator& services) {
    return std::ranges::any_of(services.GetAll<ISlotFeatureBlocker>(),
                               [](const auto& blocker) { return blocker->IsBlocked(); });
  }
};

}  // namespace velmora
