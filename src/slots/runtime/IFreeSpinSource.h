#pragma once

#include "economy/CurrencyValue.h"
#include "engine/object/Ref.h"

namespace velmora {

// Spins that cost nothing. The slot plays them before it takes a bet again.
class IFreeSpinSource {
 public:
  virtual ~IFreeSpinSource() = default;
  virtual int SpinCount() const = 0;
  virtual int TotalSpinCount() const = 0;
  virtual CurrencyValue BetValue() const = 0;
  virtual bool IsActive() const = 0;
  virtual void Consume() = 0;
  // The slot has dropped it.
  virtual void Dispose() = 0;
};

class IFreeSpinSourceChangeListener {
 public:
  virtual ~IFreeSpinSourceChangeListener() = default;
  // The one that the next spin is taken from, or none.
  virtual void FreeSpinSourceChanged(engine::Ref<IFreeSpinSource> current) = 0;
};

}  // namespace velmora
