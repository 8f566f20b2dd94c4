#include "slots/flooding/SymbolFloodingPrototype.h"

namespace velmora {

std::shared_ptr<SpinResult> SymbolFloodingPrototype::ToResult() const {
  const auto result = std::make_shared<SpinResultSequence>(CleanResult->grid);
  result->winDefinitions = CleanResult->winDefinitions;
  result->sequence.push_back(CleanResult);
  for (const FloodingPrototype& flood : FloodedPrototypes) result->sequence.push_back(flood.Result);
  result->winMultiplier = result->TotalWinMultiplier();
  return result;
}

}  // namespace velmora
