#pragma once

#include "slots/runtime/FreeSpinSource.h"

namespace velmora {

// The free spin that begins a feature game which was paid for. No counter shows it.
class FeatureStartSpin final : public FreeSpinSource {
 public:
  explicit FeatureStartSpin(CurrencyValue bet) : FreeSpinSource(1, std::move(bet)) {}
};

}  // namespace velmora
