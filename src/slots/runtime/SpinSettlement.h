#pragma once

#include "economy/CurrencyInventoryService.h"
#include "slots/runtime/IBetsHandler.h"
#include "slots/runtime/SlotContext.h"

namespace velmora {

// Sees to it that every spin is settled exactly once, whatever fails: when there is a result its
// win is paid, and when there is none the bet comes back. What is taken or paid is noted before the
// balance changes, since a listener of that may fail.
class SpinSettlement final : public engine::Object, public IInitializeWithContext<ISlotContext> {
 public:
  void Initialize(engine::Ref<ISlotContext> context) override;
  void DeInitialize() override {}

  // The steps of a spin: pay for it, know its result, add its win to the win data, pay that. Spins
  // that cost nothing begin with the second.
  void TakeBet();
  void ResultStands();
  void AddCurrentSpinWin();
  WinRecord PayWin();

  // Does what is left of them.
  void Settle();

 private:
  engine::Ref<ISlotContext> m_SlotContext;
  engine::Ref<IBetsHandler> m_BetsHandler;
  engine::Ref<CurrencyInventoryService> m_CurrencyService;
  std::optional<CurrencyValue> m_TakenBet;  // without a result so far
  bool m_OwesWin = false;                   // of the current spin, which the win data lacks
};

}  // namespace velmora
