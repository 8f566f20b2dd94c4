#pragma once

#include <vector>

#include "slots/outcome/SlotComponentSettings.h"

namespace velmora {

// Where a line may pay: from its first cell, from both ends, or anywhere along it.
enum class WinEvaluationStyle { None = 0, FromStart = 1, FromStartAndEnd = 2, Anywhere = 3 };

// One pay line: the row that it crosses on each cylinder, from the first on.
struct WinLineConfig {
  std::vector<std::int32_t> CylinderIndexes;

  SymbolCoordinatesSet GetSymbolCoordinates() const;
  void DescribeTo(engine::Fields& fields);
};

class WinLinesProcessorSettings final : public SlotComponentSettings {
  ENGINE_TYPE(WinLinesProcessorSettings)
 public:
  std::shared_ptr<ISlotComponent> CreateComponent(const SlotSettings& slotSettings) const override;

  WinEvaluationStyle EvalStyle = WinEvaluationStyle::FromStart;
  std::vector<WinLineConfig> WinLines;
};

}  // namespace velmora
