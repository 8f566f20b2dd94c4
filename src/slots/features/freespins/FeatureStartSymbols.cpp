#include "slots/features/freespins/FeatureStartSymbols.h"

#include <algorithm>

namespace velmora {

std::shared_ptr<SpinResult> FeatureStartSymbols::AddTo(SpinResult& result,
                                                       IWinProcessor& winProcessor) const {
  const int count = std::clamp(m_CountSelector->SelectRandomItem(),
                               m_Settings.MinFeatureStartSymbolCount, result.grid->Width());
  result.EnsureMinSymbolCount(m_Settings.FeatureStartSymbol->SymbolIndex, count, m_Random, true,
                              false);
  return winProcessor.ProcessWinnings(result.grid);
}

}  // namespace velmora
