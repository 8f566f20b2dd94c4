#pragma once

#include "slots/collecting/CollectingContext.h"
#include "slots/collecting/MultiRiskCollectingGameSettings.h"
#include "slots/collecting/MultiRiskCollectingUserData.h"

namespace velmora {

// The ladder that a full meter opens. The house of each row is drawn before it begins; what a house
// is worth is read when its row is played, as earlier picks may have changed it.
class MultiRiskCollectingGameContext final
    : public CollectingContext<MultiRiskCollectingGameSettings, MultiRiskCollectingUserData> {
 public:
  static constexpr int STARTING_TIER_INDEX = -1;

  explicit MultiRiskCollectingGameContext(const MultiRiskCollectingGameSettings& settings,
                                          std::optional<std::int32_t> seed = std::nullopt)
      : CollectingContext(settings), m_ItemSelector(seed) {}

  void InitUserData(engine::Ref<ISlotContext> context) override;
  void PrepareGameDataAndRide();
  // Plays the next row. Only while AllTiersFinished is false.
  void Risk();
  void FinishCurrentCollectingGame() override;

  bool GameActive() const { return m_GameActive; }
  int AllTiersCount() const { return static_cast<int>(Settings.AllMultiplierTiers.size()); }
  bool AllTiersFinished() const { return m_CurrentTierIndex >= AllTiersCount() - 1; }

  // The row played last, and the house drawn there: -1 before the first.
  int CurrentTierIndex() const { return m_CurrentTierIndex; }
  int CurrentTierItemIndex() const;
  // As that house was when it was drawn; null before the first row.
  const CollectingItemLevel* CurrentItemLevel() const { return m_CurrentItemLevel; }
  WinMultiplier CurrentWinMultiplier() const { return m_CurrentWinMultiplier; }
  bool IsCurrentWheelLevelWin() const {
    return m_CurrentItemLevel && m_CurrentItemLevel->Type == CollectingItemType::Win;
  }

  const CollectingItemConfig& GetCollectingItem(int tier, int item) const {
    return Settings.AllMultiplierTiers.at(tier).Items.at(item);
  }
  // As the house is now. Null for a row that doesn't exist.
  const CollectingItemLevel* GetCollectingItemLevel(int tier, int item) const;

  WinMultiplier MaxWinMultiplier() const override { return m_MaxWinMultiplier; }
  WinMultiplier GetMaxWinMultiplierForTier(int tier) const;
  std::vector<WinMultiplier> GetMaxWinMultipliers() const;

  // For testers. The next row draws this house, if it has it.
  void DebugSetCurrentWinIndice(int item);
  void DebugUnlockHighestTiers();

 private:
  int SelectItem(int tier);
  void PreProcessWheelSpin();
  void RegisterItemPick(int tier, int item);
  void UpdateMaxWinMultiplier();

  DynamicRandomSelector<int> m_ItemSelector;
  bool m_GameActive = false;
  int m_CurrentTierIndex = STARTING_TIER_INDEX;
  const CollectingItemLevel* m_CurrentItemLevel = nullptr;
  WinMultiplier m_CurrentWinMultiplier;
  std::vector<int> m_TierWinIndices;
  WinMultiplier m_MaxWinMultiplier;
};

}  // namespace velmora
