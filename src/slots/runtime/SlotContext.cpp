/*
 * Works out wins and bets from the data of the visit, where free spins, if there are any, take
 * precedence over the player's own bet.
 */
#include "slots/runtime/SlotContext.h"

namespace velmora {

bool SpinData::IsWin() const {
  // Win definitions alone make a win, even when the multiplier pays nothing.
  return (m_Result->winMultiplier * m_Modificator).IsWin() || !m_Result->winDefinitions.empty();
}

CurrencyValue SpinData::GetWin(WinMultiplier multiplier) const {
  return m_Bet * multiplier * m_Modificator;
}

CurrencyValue SimpleSlotContext::CurrentBet() const {
  return freeSpinSources.empty() ? m_CurrentBet : freeSpinSources.back()->BetValue();
}

int SimpleSlotContext::FreeSpinCount() const {
  int count = 0;
  for (const auto& source : freeSpinSources) count += source->SpinCount();
  return count;
}

void SimpleSlotContext::SetCurrentBet(CurrencyValue bet) {
  // Stored in any case; only the records below depend on the currency.
  m_CurrentBet = std::move(bet);
  // The records take the currency of the first bet.
  if (m_WinData.TotalWin().TotalValue().Currency == m_CurrentBet.Currency) return;
  m_WinData.AddWin(CurrencyValue::Zero(m_CurrentBet.Currency));
  m_WinData.ClaimWin();
}

}  // namespace velmora
