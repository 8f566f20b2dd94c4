#include "slots/runtime/SpinSettlement.h"

#include "framework/services/Locator.h"

namespace velmora {

void SpinSettlement::Initialize(engine::Ref<ISlotContext> context) {
  m_BetsHandler = context->Services().Get<IBetsHandler>();
  m_CurrencyService = context->Services().Get<CurrencyInventoryService>();
  m_SlotContext = std::move(context);
}

void SpinSettlement::TakeBet() {
  m_TakenBet = m_SlotContext->CurrentBet();
  m_BetsHandler->DeductBet();
}

void SpinSettlement::ResultStands() {
  m_TakenBet.reset();
  m_OwesWin = true;
}

void SpinSettlement::AddCurrentSpinWin() {
  if (!std::exchange(m_OwesWin, false)) return;
  const ISpinData& spin = *m_SlotContext->CurrentSpin();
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
    win.AddWin(spin.GetWin(modifier->resultWin - modifier->baseWin), modifier.get());
  }
}

WinRecord SpinSettlement::PayWin() {
  IWinData& win = m_SlotContext->Win();
  const WinRecord total = win.TotalWin() + win.UnprocessedWin();
  win.ClearWin();
  m_CurrencyService->Add(total.TotalValue());
  return total;
}

void SpinSettlement::Settle() {
  if (!m_SlotContext) return;  // the slot is still loading
  if (const auto bet = std::exchange(m_TakenBet, std::nullopt)) m_CurrencyService->Add(*bet);
  AddCurrentSpinWin();
  IWinData& win = m_SlotContext->Win();
  if ((win.TotalWin() + win.UnprocessedWin()).TotalValue().Value == 0) return;
  PayWin();
  win.ClaimWin();
}

}  // namespace velmora
