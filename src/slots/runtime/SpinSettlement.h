#pragma once

#include "economy/CurrencyInventoryService.h"
#include "slots/runtime/IBetsHandler.h"
#include "slots/runtime/SlotContext.h"

namespace velmora {

// Sees to it that every spin is settled exactly once, whatever fails: when there is a result its
// win is paid, and when there is none the bet comes back.
//
// What the slot would still pay stands in the player's data all the time (CurrencyInventoryService
// owes it), so that a killed program loses nothing. Whatever the slot is to pay later must
// therefore stand in its WinData, from the frame on in which it is decided.
class SpinSettlement final : public engine::Object, public IInitializeWithContext<ISlotContext> {
 public:
  void Initialize(engine::Ref<ISlotContext> context) override;
  void DeInitialize() override {}

  // The steps of a spin: pay for it, know its result and what that wins, pay the win. Spins that
  // cost nothing begin with the second.
  void TakeBet();
  void ResultStands();
  WinRecord PayWin();

  // Takes the price of a feature that begins with the next spin. Add its free spin first: an error
  // gives the price back unless that spin waits.
  //
  //   m_Slot->AddFreeSpinSource(spin);
  //   settlement->TakePrice(price);
  void TakePrice(const CurrencyValue& price);

  // An error has ended a spin. A ride that is drawn and waits for its start is paid at its end.
  void SettleSpin();
  // The visit ends: pays all that is owed, also for spins that were not played.
  void Settle();

 private:
  void AddWinOf(const ISpinData& spin);
  void Owe();

  engine::Ref<ISlotContext> m_SlotContext;
  engine::Ref<IBetsHandler> m_BetsHandler;
  engine::Ref<CurrencyInventoryService> m_CurrencyService;
  CurrencyValue m_Taken;  // without a result so far
  CurrencyValue m_Owed;   // as noted last
};

}  // namespace velmora
