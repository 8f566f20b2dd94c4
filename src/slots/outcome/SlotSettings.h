#pragma once

#include <memory>
#include <vector>

#include "slots/outcome/SlotSymbolSettings.h"

namespace velmora {

struct IntPair {
  std::int32_t x = 0;
  std::int32_t y = 0;
};

class SlotSettings {
 public:
  IntPair SlotSize() const { return m_Size; }
  int SymbolSlotCount() const { return m_Size.x * m_Size.y; }
  const std::vector<std::shared_ptr<SlotSymbolSettings>>& Symbols() const { return m_Symbols; }

  IntPair m_Size;
  std::vector<std::shared_ptr<SlotSymbolSettings>> m_Symbols;
};

}  // namespace velmora
