#include "slots/collecting/MultiRiskCollectingGameContext.h"

namespace velmora {

void MultiRiskCollectingGameContext::InitUserData(engine::Ref<ISlotContext> context) {
  CollectingContext::InitUserData(std::move(context));
  UpdateMaxWinMultiplier();
}

int MultiRiskCollectingGameContext::CurrentTierItemIndex() const {
  return m_CurrentTierIndex < 0 ? -1 : m_TierWinIndices[m_CurrentTierIndex];
}

const CollectingItemLevel* MultiRiskCollectingGameContext::GetCollectingItemLevel(int tier,
                                                                                  int item) const {
  if (tier < 0 || tier >= AllTiersCount()) return nullptr;
  const std::vector<CollectingItemLevel>& levels = GetCollectingItem(tier, item).Levels;
  const int last = static_cast<int>(levels.size()) - 1;
  return &levels[std::clamp(Data->GetCollectedItemCurrentLevel(tier, item), 0, last)];
}

WinMultiplier MultiRiskCollectingGameContext::GetMaxWinMultiplierForTier(int tier) const {
  WinMultiplier best;
  for (int item = 0; item < std::ssize(Settings.AllMultiplierTiers[tier].Items); ++item) {
    const CollectingItemLevel& level = *GetCollectingItemLevel(tier, item);
    if (level.Type == CollectingItemType::Win) best = std::max(best, level.Multiplier);
  }
  return best;
}

std::vector<WinMultiplier> MultiRiskCollectingGameContext::GetMaxWinMultipliers() const {
  std::vector<WinMultiplier> multipliers;
  for (int tier = 0; tier < AllTiersCount(); ++tier) {
    multipliers.push_back(GetMaxWinMultiplierForTier(tier));
  }
  return multipliers;
}

void MultiRiskCollectingGameContext::UpdateMaxWinMultiplier() {
  m_MaxWinMultiplier = WinMultiplier::ONE;
  for (const WinMultiplier tier : GetMaxWinMultipliers()) {
    m_MaxWinMultiplier = m_MaxWinMultiplier * tier;
  }
}

void MultiRiskCollectingGameContext::PrepareGameDataAndRide() {
  m_GameActive = true;
  UpdateMaxWinMultiplier();
  m_CurrentTierIndex = STARTING_TIER_INDEX;
  SetCurrentBet(Data->CollectedCoinsSum());
  m_CurrentWinMultiplier = WinMultiplier::ONE;
  SetTotalWinMultiplier(WinMultiplier::ONE);

  const auto script = std::ranges::find(Settings.ScriptedWins, Data->GamesPlayed(),
                                        &WheelCollectingLevelDrivenScriptedWin::GamePlayed);
  m_TierWinIndices.clear();
  for (int tier = 0; tier < AllTiersCount(); ++tier) {
    const bool isScripted =
        script != Settings.ScriptedWins.end() && tier < std::ssize(script->WinIndices) &&
        script->WinIndices[tier] >= 0 &&
        script->WinIndices[tier] < std::ssize(Settings.AllMultiplierTiers[tier].Items);
    m_TierWinIndices.push_back(isScripted ? script->WinIndices[tier] : SelectItem(tier));
  }
}

int MultiRiskCollectingGameContext::SelectItem(int tier) {
  m_ItemSelector.Clear();
  for (int item = 0; item < std::ssize(Settings.AllMultiplierTiers[tier].Items); ++item) {
    m_ItemSelector.Add(item, GetCollectingItemLevel(tier, item)->Weight);
  }
  return m_ItemSelector.HasItems() ? m_ItemSelector.Build().SelectRandomItem() : 0;
}

void MultiRiskCollectingGameContext::Risk() {
  PreProcessWheelSpin();
  RegisterItemPick(m_CurrentTierIndex, CurrentTierItemIndex());
}

void MultiRiskCollectingGameContext::PreProcessWheelSpin() {
  ++m_CurrentTierIndex;
  m_CurrentItemLevel = GetCollectingItemLevel(m_CurrentTierIndex, CurrentTierItemIndex());
  m_CurrentWinMultiplier =
      IsCurrentWheelLevelWin() ? m_CurrentItemLevel->Multiplier : WinMultiplier::ZERO;
  SetTotalWinMultiplier(TotalWinMultiplier() * m_CurrentWinMultiplier);
}

void MultiRiskCollectingGameContext::RegisterItemPick(int tier, int item) {
  switch (GetCollectingItemLevel(tier, item)->CollectAction) {
    case CollectingItemLevelCollectAction::FullReset:
      Data->ClearAllCollectedItemCounts();
      break;
    case CollectingItemLevelCollectAction::TryLevelUpSelf:
      if (Data->GetCollectedItemCurrentLevel(tier, item) <
          std::ssize(GetCollectingItem(tier, item).Levels) - 1) {
        Data->AddCollectedItemsCount(tier, item, 1);
      }
      break;
    case CollectingItemLevelCollectAction::None:
      break;
  }
  UpdateMaxWinMultiplier();
}

void MultiRiskCollectingGameContext::FinishCurrentCollectingGame() {
  if (!std::exchange(m_GameActive, false)) return;
  CollectingContext::FinishCurrentCollectingGame();
  Data->RegisterGamePlayed();
  SetCurrentBet(CurrencyValue::Coins(0));
  m_CurrentWinMultiplier = WinMultiplier::ZERO;
  SetTotalWinMultiplier(WinMultiplier::ZERO);
  m_CurrentItemLevel = nullptr;
  m_CurrentTierIndex = STARTING_TIER_INDEX;
}

void MultiRiskCollectingGameContext::DebugSetCurrentWinIndice(int item) {
  const int tier = m_CurrentTierIndex + 1;
  if (tier >= AllTiersCount() || item >= std::ssize(Settings.AllMultiplierTiers[tier].Items)) {
    return;
  }
  m_TierWinIndices[tier] = item;
}

void MultiRiskCollectingGameContext::DebugUnlockHighestTiers() {
  for (int tier = 0; tier < AllTiersCount(); ++tier) {
    for (int item = 0; item < std::ssize(Settings.AllMultiplierTiers[tier].Items); ++item) {
      const auto& levels = GetCollectingItem(tier, item).Levels;
      Data->SetCollectedItemsCount(tier, item, static_cast<int>(levels.size()) - 1);
    }
  }
}

}  // namespace velmora
