#include "economy/levels/PlayerBetsUnlockService.h"

#include "framework/services/Locator.h"

namespace velmora {

void PlayerBetsUnlockService::Initialize(engine::Ref<IContext> context) {
  m_LevelProgressService = context->Services().Get<LevelProgressService>();
  m_CurrencyInventoryService = context->Services().Get<CurrencyInventoryService>();
  m_BetSettings = context->Settings().Get<SlotBetsSettings>();
  m_BetsModule = context->UserData().Get<PlayerBetsModule>();
  m_LevelProgressService->LevelUp.Connect(*this, &PlayerBetsUnlockService::OnLevelUp);
  Messages().Subscribe(CurrencyMessagesChannelId::CURRENCY_CHANGED, *this,
                       &PlayerBetsUnlockService::OnCurrencyChanged);
}

void PlayerBetsUnlockService::DeInitialize() {
  m_LevelProgressService->LevelUp.Disconnect(*this, &PlayerBetsUnlockService::OnLevelUp);
  Messages().Unsubscribe(CurrencyMessagesChannelId::CURRENCY_CHANGED, *this,
                         &PlayerBetsUnlockService::OnCurrencyChanged);
}

bool PlayerBetsUnlockService::IsOverBetEnabled() const {
  return m_BetSettings->OverBetEnabled &&
         m_LevelProgressService->GetLevel() >= m_BetSettings->DisableOverBetUntilLevel;
}

int PlayerBetsUnlockService::GetUnlockedBetCount(bool withOverBet) const {
  const std::vector<BetUnlockDefinition>& bets = m_BetSettings->Bets;
  const int level = m_LevelProgressService->GetLevel();
  const auto closed = std::ranges::find_if(
      bets, [level](const BetUnlockDefinition& bet) { return bet.RequiredLevel > level; });
  const auto count = static_cast<int>(closed - bets.begin());
  if (!withOverBet) return count;
  return std::min(std::max(count, GetUnlockedOverBetIndex() + 1), static_cast<int>(bets.size()));
}

std::vector<std::int64_t> PlayerBetsUnlockService::GetUnlockedBetsValues(bool withOverBet) const {
  std::vector<std::int64_t> values(GetUnlockedBetCount(withOverBet));
  for (std::size_t i = 0; i < values.size(); ++i) values[i] = m_BetSettings->Bets[i].Bet;
  return values;
}

std::int64_t PlayerBetsUnlockService::GetMaxUnlockedBetValue(bool withOverBet) const {
  return m_BetSettings->Bets.at(GetMaxUnlockedBetIndex(withOverBet)).Bet;
}

int PlayerBetsUnlockService::GetUnlockedOverBetIndex() const {
  return IsOverBetEnabled() ? m_BetsModule->UnlockedOverBet() : 0;
}

int PlayerBetsUnlockService::GetUnlockedBetIndexAtLevel(int level) const {
  const std::vector<BetUnlockDefinition>& bets = m_BetSettings->Bets;
  const auto found = std::ranges::find(bets, level, &BetUnlockDefinition::RequiredLevel);
  return found == bets.end() ? -1 : static_cast<int>(found - bets.begin());
}

std::int64_t PlayerBetsUnlockService::GetUnlockedBetValueAtLevel(int level) const {
  const int index = GetUnlockedBetIndexAtLevel(level);
  return index < 0 ? -1 : m_BetSettings->Bets[index].Bet;
}

void PlayerBetsUnlockService::InvokeBetUnlock(bool isOverBet) {
  BetUnlocked.Emit({.Bet = GetMaxUnlockedBetValue(false),
                    .BetWithOverBet = GetMaxUnlockedBetValue(true),
                    .AutomaticMaxBet =
                        m_BetSettings->MaxAutoSetBetOnUnlockIndex >= GetMaxUnlockedBetIndex(false),
                    .IsOverBetUnlock = isOverBet});
}

void PlayerBetsUnlockService::OnLevelUp(const LevelUpEventHandler& levels) {
  if (IsBetUnlockedAtLevel(levels.CurrentLevel)) InvokeBetUnlock(false);
}

void PlayerBetsUnlockService::OnCurrencyChanged(CurrencyValue change, bool) {
  if (change.Currency != m_BetSettings->BettingCurrency || !IsOverBetEnabled()) return;
  const auto balance =
      static_cast<float>(m_CurrencyInventoryService->GetValue(m_BetSettings->BettingCurrency));
  const float ratio = balance / static_cast<float>(GetMaxUnlockedBetValue(false));
  const OverBetDefinition* reached = nullptr;
  for (const OverBetDefinition& row : m_BetSettings->OverBets) {
    if (row.BalanceBetMultiplier <= ratio) reached = &row;
  }
  if (!reached) return;
  const int index = reached->UnlockDeltaBetIndex + GetMaxUnlockedBetIndex(false);
  if (m_BetsModule->UnlockedOverBet() >= index) return;
  m_BetsModule->SetOverBet(index);
  InvokeBetUnlock(true);
}

}  // namespace velmora
