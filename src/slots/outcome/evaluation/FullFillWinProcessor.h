#pragma once

#include "engine/object/Object.h"
#include "slots/outcome/evaluation/PayTable.h"
#include "slots/outcome/Recycler.h"
#include "slots/outcome/SlotComponents.h"

namespace velmora {

// Evaluates grids of slots without lines: every chain of one symbol that runs from the first
// cylinder over neighbouring ones, a cell on each, pays as far as it goes. Wilds stand in and may
// multiply.
class FullFillWinProcessor final : public engine::Object, public IWinProcessor {
 public:
  explicit FullFillWinProcessor(const SlotGridRules& rules);

  std::shared_ptr<SpinResult> ProcessWinnings(std::shared_ptr<SymbolGrid> grid) override;

 private:
  bool SearchPaths(SpinResult& result, int cylinder, std::int32_t pathSymbol);
  void PayPath(SpinResult& result, std::int32_t pathSymbol) const;
  void AddWin(SpinResult& result, std::int32_t symbol) const;

  PayTable m_PayTable;
  std::vector<std::int32_t> m_Wilds;
  std::vector<int> m_WildCounts;  // on the path, in the order of m_Wilds
  std::vector<SymbolCoordinates> m_Path;
  Recycler<SpinResult> m_Results;
};

}  // namespace velmora
