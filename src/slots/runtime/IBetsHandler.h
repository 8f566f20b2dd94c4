#pragma once

#include "economy/CurrencyValue.h"

namespace velmora {

class IBetChangedListener {
 public:
  virtual ~IBetChangedListener() = default;
  // Also whether the bet rose by itself, as a higher one was unlocked.
  virtual void OnBetChanged(const CurrencyValue& newBet, bool automaticMaxBet) = 0;
  // Whether the player may change the bet.
  virtual void OnBetActiveChanged(bool active) = 0;
};

// The bet of a slot visit.
class IBetsHandler {
 public:
  virtual ~IBetsHandler() = default;
  virtual void Register(engine::Ref<IBetChangedListener> listener) = 0;
  virtual void UnRegister(engine::Ref<IBetChangedListener> listener) = 0;

  virtual void SetMaxBet() = 0;
  virtual void IncreaseBet() = 0;
  virtual void DecreaseBet() = 0;
  virtual bool CanIncreaseBet() const = 0;
  virtual bool CanDecreaseBet() const = 0;

  // The bet keeps still while anybody blocks it.
  virtual void AddChangeBlocker(const void* blocker) = 0;
  // The same at a bet of the blocker's own, such as that of free spins.
  virtual void AddChangeBlocker(const void* blocker, const CurrencyValue& bet) = 0;
  virtual void RemoveChangeBlocker(const void* blocker) = 0;

  virtual bool CanDeductBet() const = 0;
  virtual void DeductBet() = 0;
  // True when the player was asked to bet less instead of spinning.
  virtual bool TryInvokeUnderBetAction() = 0;
  virtual std::int64_t GetClosestBet(std::int64_t coins, bool onlyLower) const = 0;
};

}  // namespace velmora
