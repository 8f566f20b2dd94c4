/*
 * Keeps what the currency service owes equal to the bet or price without a result plus the unpaid
 * wins. TakeBet and TakePrice raise m_Taken, ResultStands swaps it for the wins in WinData, and
 * PayWin or the settling calls pay out. Owe runs after changes of m_Taken and, through
 * OnOwedWinChanged, after those of the wins.
 */
#include "slots/runtime/SpinSettlement.h"

#include "framework/services/Locator.h"

namespace velmora {

void SpinSettlement::Initialize(engine::Ref<ISlotContext> context) {
  m_BetsHandler = context->Services().Get<IBetsHandler>();
  m_CurrencyService = context->Services().Get<CurrencyInventoryService>();
  context->Win().OnOwedWinChanged().Connect(*this, &SpinSettlement::Owe);
  m_SlotContext = std::move(context);
}

// Owed first, and paid last: a listener of the balance may fail, or save at once.
void SpinSettlement::TakeBet() {
  m_Taken += m_SlotContext->CurrentBet();
  Owe();
  m_BetsHandler->DeductBet();
}

void SpinSettlement::TakePrice(const CurrencyValue& price) {
  m_Taken += price;
  Owe();
  m_CurrencyService->Remove(price, true);
}

void SpinSettlement::ResultStands() {
  // The wins are added while m_Taken still counts, so the debt doesn't dip in between: a bet of
  // 100 and a win of 250 make it 100, 350, 250.
  AddWinOf(*m_SlotContext->CurrentSpin());
  m_Taken = {};
  Owe();
}

void SpinSettlement::AddWinOf(const ISpinData& spin) {
  const std::shared_ptr<SpinResult>& result = spin.Result();
  IWinData& win = m_SlotContext->Win();
  const auto* sequence = dynamic_cast<const SpinResultSequence*>(result.get());
  if (!sequence) {
    win.AddWin(spin.Win(), result.get());
    return;
  }
  for (const auto& step : sequence->sequence)
    win.AddWin(spin.GetWin(step->winMultiplier), step.get());
  for (const auto& modifier : sequence->winModifiers) {
    // Just the gain counts: a modifier that takes a win from 2 to 6 adds a multiplier of 4.
    win.AddWin(spin.GetWin(modifier->resultWin - modifier->baseWin), modifier.get());
  }
}

WinRecord SpinSettlement::PayWin() {
  IWinData& win = m_SlotContext->Win();
  const WinRecord total = win.TotalWin() + win.UnprocessedWin();
  // Emptied before the payment, so that a failing Add leaves no win to be paid again.
  win.ClearWin();
  m_CurrencyService->Add(total.TotalValue());
  return total;
}

void SpinSettlement::SettleSpin() {
  if (const CurrencyValue taken = std::exchange(m_Taken, {}); taken.Value != 0) {
    Owe();
    m_CurrencyService->Add(taken);
  }
  IWinData& win = m_SlotContext->Win();
  const bool rideWaits = win.ComingWin().TotalValue().Value != 0;
  if (rideWaits || (win.TotalWin() + win.UnprocessedWin()).TotalValue().Value == 0) return;
  PayWin();
  // ClearWin has told the displays nothing; this does.
  win.ClaimWin();
}

void SpinSettlement::Settle() {
  if (!m_SlotContext) return;  // the slot is still loading
  IWinData& win = m_SlotContext->Win();
  // Just the base, since AddWin puts the booster's share on again.
  const CurrencyValue coming = win.ComingWin().baseValue;
  // Must be empty before SettleSpin, which pays no win while one is coming.
  win.SetComingWin({});
  win.AddWin(coming);
  SettleSpin();
}

void SpinSettlement::Owe() {
  const IWinData& win = m_SlotContext->Win();
  const WinRecord wins = win.TotalWin() + win.UnprocessedWin() + win.ComingWin();
  const CurrencyValue owed = m_Taken + wins.TotalValue();
  // Sends the difference alone: 250 now, after 350 was noted, sends -100.
  const CurrencyValue change = owed - std::exchange(m_Owed, owed);
  if (change.Value != 0) m_CurrencyService->Owe(change);
}

}  // namespace velmora
