#include "slots/outcome/prototypes/SymbolSuperposition.h"

#include <fmt/format.h>
#include <fmt/ranges.h>

#include "engine/object/Object.h"
#include "slots/outcome/SlotGridRules.h"
#include "slots/outcome/SlotSymbolSettings.h"

namespace velmora {

SymbolSuperposition::SymbolSuperposition(const SlotGridRules& rules) {
  for (const auto& symbol : rules.symbols) m_AllSymbolIDs.push_back(symbol->SymbolIndex);
  possibleSymbolIDs = m_AllSymbolIDs;
}

void SymbolSuperposition::Reset() {
  possibleSymbolIDs = m_AllSymbolIDs;
  finalSymbolID.reset();
  isWinningSymbol = false;
}

SymbolSuperposition& SymbolSuperposition::SetSymbol(int symbolIndex, bool setPossible) {
  finalSymbolID = symbolIndex;
  if (setPossible) possibleSymbolIDs = {symbolIndex};
  return *this;
}

SymbolSuperposition& SymbolSuperposition::SetWin(bool isWinning) {
  isWinningSymbol = isWinning;
  return *this;
}

std::string SymbolSuperposition::ToText() const {
  return fmt::format("{} FinalSymbolID: {} | IsWinningSymbol: {} | PossibleSymbolIDs: [{}]",
                     engine::ClassName(*this), finalSymbolID ? std::to_string(*finalSymbolID) : "?",
                     isWinningSymbol ? "Winning" : "Not Winning",
                     fmt::join(possibleSymbolIDs, ", "));
}

}  // namespace velmora
