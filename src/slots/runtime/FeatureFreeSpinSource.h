#pragma once

#include "slots/runtime/FeatureGameContext.h"
#include "slots/runtime/FreeSpinSource.h"

namespace velmora {

// The free spins of a feature game. The slot keeps them until the game is over, also when none is
// left.
class FeatureFreeSpinSource final : public FreeSpinSource {
 public:
  FeatureFreeSpinSource(const FeatureGameContext& context, int spinCount, CurrencyValue betValue)
      : FreeSpinSource(spinCount, std::move(betValue)), m_Context(context) {}

  bool IsActive() const override { return m_Context.GameActive(); }

 private:
  const FeatureGameContext& m_Context;  // which owns it
};

}  // namespace velmora
