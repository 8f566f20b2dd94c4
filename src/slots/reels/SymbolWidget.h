#pragma once

#include "slots/outcome/SlotSymbolSettings.h"
#include "slots/presentation/SlotAnimator.h"

namespace velmora {

// A symbol with all its life, as it stands on a reel at rest. While a reel runs, its cells show
// plain pictures instead.
class SymbolWidget final : public SlotAnimatorController {
  ENGINE_TYPE(SymbolWidget)
 public:
  const SlotSymbolSettingId& GetSymbolID() const { return SymbolID; }
  int GetSymbolVariant() const { return SymbolVariant; }

  // Once, by the pool that made it.
  void Initialize();
  // As it was before it played anything: back in the pool, or for the next win.
  void Reset();
  // What the result says of its cell, such as a multiplier.
  void SetSymbolData(const std::any& data);
  // Higher ones are drawn above lower ones.
  void SetSymbolSoringOrder(int order);

 private:
  SlotSymbolSettingId SymbolID;
  std::int32_t SymbolVariant = 0;
};

}  // namespace velmora
