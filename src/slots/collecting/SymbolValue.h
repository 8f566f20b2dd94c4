#pragma once

#include "economy/CurrencyValue.h"
#include "slots/outcome/SymbolCoordinates.h"

namespace velmora {

// A symbol with coins on it.
struct SymbolValue {
  velmora::CurrencyValue CurrencyValue;
  velmora::SymbolCoordinates SymbolCoordinates;  // None: coins that no symbol has brought
};

}  // namespace velmora
