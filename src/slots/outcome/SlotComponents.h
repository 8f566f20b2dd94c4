#pragma once

#include <memory>
#include <vector>

#include "slots/outcome/SpinResult.h"

// The seats of a slot's outcome engine. A spin draws its win from the multiplier selector, takes a
// grid that pays it from the prototype provider, and lets the win processor evaluate that grid.
namespace velmora {

class SlotComponentLocator;

// Marks what a SlotComponentLocator holds.
class ISlotComponent {
 public:
  virtual ~ISlotComponent() = default;
};

class ISlotWinListProvider : public virtual ISlotComponent {
 public:
  // Every win that the slot can show.
  virtual const std::vector<WinMultiplier>& GetWinList() const = 0;
};

class ISlotWinMultiplierSelector : public virtual ISlotComponent {
 public:
  // The target win of the next spin.
  virtual WinMultiplier GetSpinWinValue() = 0;
};

class ISlotPrototypeProvider : public virtual ISlotComponent {
 public:
  // A grid of the caller's own that pays the win.
  virtual std::shared_ptr<SymbolGrid> GetPrototype(WinMultiplier win) = 0;
};

class IWinProcessor : public virtual ISlotComponent {
 public:
  // The result holds the grid itself. One evaluation at a time. Results that nobody holds any more
  // are used again: to know one later, hold it.
  virtual std::shared_ptr<SpinResult> ProcessWinnings(std::shared_ptr<SymbolGrid> grid) = 0;
};

// A component that needs partners takes them from the locator once all exist.
class ISlotComponentLocator {
 public:
  virtual ~ISlotComponentLocator() = default;
  virtual void LocateComponents(SlotComponentLocator& locator) = 0;
};

}  // namespace velmora
