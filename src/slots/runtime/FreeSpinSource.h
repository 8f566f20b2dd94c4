#pragma once

#include "engine/object/Signal.h"
#include "slots/runtime/ISlot.h"

namespace velmora {

// So many spins at a bet.
class FreeSpinSource : public engine::Object, public IFreeSpinSource {
 public:
  FreeSpinSource(int spinCount, CurrencyValue betValue)
      : m_SpinCount(spinCount), m_TotalSpinCount(spinCount), m_BetValue(std::move(betValue)) {}

  engine::Signal<FreeSpinSource&> OnSpinCountChanged;
  engine::Signal<FreeSpinSource&> OnTotalSpinCountChanged;

  int SpinCount() const override { return m_SpinCount; }
  int TotalSpinCount() const override { return m_TotalSpinCount; }
  CurrencyValue BetValue() const override { return m_BetValue; }
  bool IsActive() const override { return m_SpinCount > 0; }

  void AddSpins(int count) {
    m_SpinCount += count;
    m_TotalSpinCount += count;
    OnSpinCountChanged.Emit(*this);
    OnTotalSpinCountChanged.Emit(*this);
  }
  void Consume() override {
    --m_SpinCount;
    OnSpinCountChanged.Emit(*this);
  }
  void Dispose() override { OnSpinCountChanged.DisconnectAll(); }

 private:
  int m_SpinCount;
  int m_TotalSpinCount;
  CurrencyValue m_BetValue;
};

}  // namespace velmora
