#include "slots/outcome/WinLinesProcessorSettings.h"

namespace velmora {

void WinLineConfig::DescribeTo(engine::Fields& fields) {
  fields.Add("CylinderIndexes", CylinderIndexes);
}

SymbolCoordinatesSet WinLineConfig::GetSymbolCoordinates() const {
  SymbolCoordinatesSet cells;
  for (std::int32_t x = 0; const std::int32_t row : CylinderIndexes) cells.Add({x++, row});
  return cells;
}

}  // namespace velmora
