#pragma once

namespace velmora {

// Below a SlotCanvas: hears that the slot has another size or place on the display, which a
// component whose own node keeps its size does not learn from OnResized.
class ISlotResizeListener {
 public:
  virtual ~ISlotResizeListener() = default;
  virtual void RefreshSize() = 0;
};

}  // namespace velmora
