#include "slots/outcome/SymbolSuperposition.h"

#include <fmt/format.h>
#include <fmt/ranges.h>

#include "engine/object/Object.h"
#include "slots/outcome/SlotGridRules.h"
#include "slots/outcome/SlotSymbolSettings.h"

namespace velmora {

SymbolSuperposition::SymbolSuperposition(const SlotGridRules& rules) {
  for (const auto& symbol : rules.symbols) m_AllSymbolIDs.push_back(symbol->SymbolIndex);
  PossibleSymbolIDs = m_AllSymbolIDs;
}

void SymbolSuperposition::Reset() {
  PossibleSymbolIDs = m_AllSymbolIDs;
  FinalSymbolID.reset();
  IsWinningSymbol = false;
}

SymbolSuperposition& SymbolSuperposition::SetSymbol(int symbolIndex, bool setPossible) {
  FinalSymbolID = symbolIndex;
  if (setPossible) PossibleSymbolIDs = {symbolIndex};
  return *this;
}

SymbolSuperposition& SymbolSuperposition::SetWin(bool isWinning) {
  IsWinningSymbol = isWinning;
  return *this;
}

std::string SymbolSuperposition::ToText() const {
  return fmt::format("{} FinalSymbolID: {} | IsWinningSymbol: {} | PossibleSymbolIDs: [{}]",
                     engine::ClassName(*this), FinalSymbolID ? std::to_string(*FinalSymbolID) : "?",
                     IsWinningSymbol ? "Winning" : "Not Winning",
                     fmt::join(PossibleSymbolIDs, ", "));
}

}  // namespace velmora
