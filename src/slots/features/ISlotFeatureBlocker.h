#pragma once

namespace velmora {

// A service of a slot that wants no other feature beside it for the moment.
class ISlotFeatureBlocker {
 public:
  virtual ~ISlotFeatureBlocker() = default;
  virtual bool IsBlocked() const = 0;
};

}  // namespace velmora
