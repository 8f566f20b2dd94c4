#pragma once

#include "slots/outcome/SpinResult.h"

namespace velmora {

class SlotSymbolSettings;

// A figure of cells, as settings store it: features put their symbol on it, and know it again.
class SymbolGridMask {
 public:
  void DescribeTo(engine::Fields& fields);
  void OnRead();

  const SymbolCoordinatesSet& Coords() const { return m_Cells; }

  // Whether all its cells show the symbol.
  bool IsMatch(const SymbolGrid& grid, std::int32_t symbolID) const;
  // Whether these are its cells, in any order.
  bool IsMatch(const SymbolCoordinatesSet& pattern) const;
  void SetSymbol(SymbolGrid& grid, std::int32_t symbolID) const;

  // Adds a win of nothing over the figure, unless the result has one there: so that it is shown.
  void EnsureExistingWinDefinition(SpinResult& result,
                                   const SlotSymbolSettings& featureSymbol) const;

 private:
  std::vector<SymbolCoordinates> m_Coords;  // as stored
  SymbolCoordinatesSet m_Cells;
};

}  // namespace velmora
