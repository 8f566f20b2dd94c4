#pragma once

namespace velmora {

// A feature game that begins when the grid shows its trigger symbol often enough.
class ISlotModuleWithStartingPrototype {
 public:
  virtual ~ISlotModuleWithStartingPrototype() = default;
  virtual int GetStartPrototypeMinTriggerSymbolsCount() const = 0;
  // So many bring more of it.
  virtual int GetExtensionMinTriggerSymbolsCount() const {
    return GetStartPrototypeMinTriggerSymbolsCount();
  }
};

}  // namespace velmora
