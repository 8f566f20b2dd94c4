#include "slots/outcome/evaluation/WinLinesProcessorSettings.h"

#include "slots/outcome/evaluation/WinLinesWinProcessor.h"
#include "slots/outcome/SlotSettings.h"

namespace velmora {

void WinLineConfig::DescribeTo(engine::Fields& fields) {
  fields.Add("CylinderIndexes", CylinderIndexes);
}

SymbolCoordinatesSet WinLineConfig::GetSymbolCoordinates() const {
  SymbolCoordinatesSet cells;
  for (std::int32_t x = 0; const std::int32_t row : CylinderIndexes) cells.Add({x++, row});
  return cells;
}

ENGINE_DESCRIBE(WinLinesProcessorSettings) {
  SettingObject::DescribeTo(fields);
  fields.Add("EvalStyle", EvalStyle);
  fields.Add("WinLines", WinLines);
}

std::shared_ptr<ISlotComponent> WinLinesProcessorSettings::CreateComponent(
    const SlotSettings& slotSettings) const {
  const SlotGridRules& rules = slotSettings.GridRules();
  for (std::size_t i = 0; i < WinLines.size(); ++i) {
    if (WinLines[i].CylinderIndexes.empty()) Refuse(fmt::format("WinLines[{}]", i), "is empty");
    for (const SymbolCoordinates cell : WinLines[i].GetSymbolCoordinates()) {
      if (cell.X < rules.width && cell.Y >= 0 && cell.Y < rules.height) continue;
      Refuse(fmt::format("WinLines[{}].CylinderIndexes[{}]", i, cell.X),
             fmt::format("{} is beyond the grid of {} x {}", cell.Y, rules.width, rules.height));
    }
  }
  return engine::Make<WinLinesWinProcessor>(rules, *this);
}

}  // namespace velmora
