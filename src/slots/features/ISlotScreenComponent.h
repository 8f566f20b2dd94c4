#pragma once

namespace velmora {

// A widget that a feature game puts on the slot's screen, and that wants to know something of it:
// FeatureGameContext, a context of its own, or ISlot. It gets it once, before the first game.
template <typename T>
class ISlotScreenComponent {
 public:
  virtual ~ISlotScreenComponent() = default;
  virtual void SetContext(T& context) = 0;
};

}  // namespace velmora
