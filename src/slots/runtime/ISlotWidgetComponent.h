#pragma once

namespace velmora {

// Marks what the scene of a slot makes a service of its own: components below its SlotCanvas that
// others look for, or that want the slot's context.
class ISlotWidgetComponent {
 public:
  virtual ~ISlotWidgetComponent() = default;
};

}  // namespace velmora
