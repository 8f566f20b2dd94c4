#include "slots/runtime/PlayerBetsService.h"

#include "framework/random/ListExtensions.h"
#include "framework/services/Locator.h"
#include "services/ChannelId.h"
#include "slots/runtime/SlotChannels.h"

namespace velmora {

void PlayerBetsService::Initialize(engine::Ref<IContext> context) {
  m_BetsUnlockService = context->Services().Get<PlayerBetsUnlockService>();
  m_CurrencyInventory = context->Services().Get<CurrencyInventoryService>();
  m_TimeService = context->Services().Get<ITimeService>();
  m_Settings = context->Settings().Get<SlotBetsSettings>();
  m_BetsModule = context->UserData().Get<PlayerBetsModule>();
  m_BetsUnlockService->BetUnlocked.Connect(*this, &PlayerBetsService::OnBetUnlock);
  // Other settings may have closed the one that was saved.
  const int highest = m_BetsUnlockService->GetMaxUnlockedBetIndex(true);
  const int index = std::clamp(m_BetsModule->CurrentBet(), 0, highest);
  if (index != m_BetsModule->CurrentBet()) m_BetsModule->SetBet(index);
  m_CurrentBet = m_UserBet = {m_Settings->BettingCurrency, m_Settings->Bets[index].Bet};
}

void PlayerBetsService::DeInitialize() {
  m_BetsUnlockService->BetUnlocked.Disconnect(*this, &PlayerBetsService::OnBetUnlock);
}

void PlayerBetsService::Register(engine::Ref<IBetChangedListener> listener) {
  m_Listeners.Add(listener);
}

void PlayerBetsService::UnRegister(engine::Ref<IBetChangedListener> listener) {
  m_Listeners.Remove(listener);
}

void PlayerBetsService::SetBet(int betIndex, bool automaticMaxBet) {
  const int index = std::clamp(betIndex, 0, m_BetsUnlockService->GetMaxUnlockedBetIndex(true));
  m_BetsModule->SetBet(index);
  m_UserBet = {m_Settings->BettingCurrency, m_Settings->Bets[index].Bet};
  m_IsUserBetAutomatic = automaticMaxBet;
  if (m_BetChangeBlockers.empty()) UseBet(m_UserBet, std::exchange(m_IsUserBetAutomatic, false));
}

void PlayerBetsService::UseBet(const CurrencyValue& bet, bool automaticMaxBet) {
  if (m_CurrentBet == bet) return;
  m_CurrentBet = bet;
  Report(automaticMaxBet);
}

void PlayerBetsService::Report(bool automaticMaxBet) {
  m_Listeners.ForEach([&](auto& each) { each.OnBetChanged(m_CurrentBet, automaticMaxBet); });
}

void PlayerBetsService::ReportActive() {
  m_Listeners.ForEach([&](auto& each) { each.OnBetActiveChanged(m_BetChangeBlockers.empty()); });
}

void PlayerBetsService::SetMaxBet() {
  SetBet(m_BetsUnlockService->GetMaxUnlockedBetIndex(true), false);
}

void PlayerBetsService::IncreaseBet() { SetBet(GetCurrentBetIndex() + 1, false); }

bool PlayerBetsService::CanIncreaseBet() const {
  return m_BetChangeBlockers.empty() &&
         GetCurrentBetIndex() < m_BetsUnlockService->GetMaxUnlockedBetIndex(true);
}

bool PlayerBetsService::CanDecreaseBet() const {
  return m_BetChangeBlockers.empty() && GetCurrentBetIndex() > 0;
}

float PlayerBetsService::GetCurrentBetDelta() const {
  if (IsCurrentBetOverBet()) return 1;
  const int highest = m_BetsUnlockService->GetMaxUnlockedBetIndex(false);
  if (highest == 0) return 0;
  return static_cast<float>(GetCurrentBetIndex()) / static_cast<float>(highest);
}

bool PlayerBetsService::IsCurrentBetOverBet() const {
  return GetCurrentBetIndex() > m_BetsUnlockService->GetMaxUnlockedBetIndex(false);
}

void PlayerBetsService::AddChangeBlocker(const void* blocker) {
  if (Contains(m_BetChangeBlockers, blocker)) return;
  m_BetChangeBlockers.push_back(blocker);
  ReportActive();
}

void PlayerBetsService::AddChangeBlocker(const void* blocker, const CurrencyValue& bet) {
  AddChangeBlocker(blocker);
  UseBet(bet, false);
}

void PlayerBetsService::RemoveChangeBlocker(const void* blocker) {
  if (std::erase(m_BetChangeBlockers, blocker) == 0) return;
  ReportActive();
  // That it was raised by itself is told once, not after each ride at another bet.
  if (m_BetChangeBlockers.empty()) UseBet(m_UserBet, std::exchange(m_IsUserBetAutomatic, false));
}

std::int64_t PlayerBetsService::Balance() const {
  return m_CurrencyInventory->GetValue(m_Settings->BettingCurrency);
}

bool PlayerBetsService::CanDeductBet() const { return Balance() >= m_CurrentBet.Value; }

void PlayerBetsService::DeductBet() {
  const CurrencyValue price = -m_CurrentBet;
  m_CurrencyInventory->Add(price);
  Messages().Publish(SlotChannelChannelId::Output::PAID_SPIN_STARTED, GetCurrentBetDelta(),
                     GetCurrentBetIndex());
  Messages().Publish(ChannelId::SPENT_EXP_GOLD, price);
}

bool PlayerBetsService::TryInvokeUnderBetAction() {
  if (!m_Settings->UnderBetEnabled) return false;
  const std::int64_t spinsLeft = m_CurrentBet.Value < 1 ? 0 : Balance() / m_CurrentBet.Value;
  if (static_cast<double>(spinsLeft) > m_Settings->UnderBetThreshold) return false;
  const engine::DateTime now = m_TimeService->UtcNow();
  if (m_BetsModule->NextUnderBetCooldownExpiration() > now) return false;
  m_BetsModule->SetNextUnderBetCooldownExpiration(now + m_Settings->UnderBetCooldown);
  Messages().Publish(CurrencyMessagesChannelId::UNDER_BET_ACTION);
  return true;
}

std::int64_t PlayerBetsService::GetClosestBet(std::int64_t coins, bool onlyLower) const {
  const std::vector<std::int64_t> bets = m_BetsUnlockService->GetUnlockedBetsValues(true);
  std::int64_t closest = bets.front();
  for (const std::int64_t bet : bets) {
    const bool isFurther = std::abs(coins - bet) > std::abs(coins - closest);
    if (onlyLower ? bet > coins : isFurther) break;
    closest = bet;
  }
  return closest;
}

void PlayerBetsService::OnBetUnlock(const BetUnlockEventHandlerData&) {
  const int highest = m_BetsUnlockService->GetMaxUnlockedBetIndex(false);
  if (m_Settings->MaxAutoSetBetOnUnlockIndex < highest) return;
  int index = highest;
  while (index > GetCurrentBetIndex() && !LastsFor(m_Settings->Bets[index].Bet)) --index;
  if (index > GetCurrentBetIndex()) SetBet(index, true);
}

bool PlayerBetsService::LastsFor(std::int64_t bet) const {
  return Balance() / bet >= m_Settings->AutoSetBetSpins;
}

}  // namespace velmora
