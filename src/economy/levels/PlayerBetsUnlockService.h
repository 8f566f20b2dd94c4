#pragma once

#include "economy/CurrencyInventoryService.h"
#include "economy/levels/LevelProgressService.h"
#include "economy/levels/PlayerBetsModule.h"
#include "economy/levels/SlotBetsSettings.h"

namespace velmora {

struct BetUnlockEventHandlerData {
  std::int64_t Bet = 0;  // the highest of the player's level
  std::int64_t BetWithOverBet = 0;
  bool AutomaticMaxBet = false;  // it is chosen by itself
  bool IsOverBetUnlock = false;  // the balance opened it, not the level
};

// Knows which bets of the ladder are open: those of the player's level and, for the rich, some more
// (over-bets). They are always the first of the ladder, so an index means the same in both.
class PlayerBetsUnlockService final : public engine::Object,
                                      public IInitializeWithContext<IContext> {
 public:
  void Initialize(engine::Ref<IContext> context) override;
  void DeInitialize() override;

  engine::Signal<const BetUnlockEventHandlerData&> BetUnlocked;

  bool IsOverBetEnabled() const;
  std::vector<std::int64_t> GetUnlockedBetsValues(bool withOverBet) const;
  int GetUnlockedBetCount(bool withOverBet) const;
  int GetMaxUnlockedBetIndex(bool withOverBet) const {
    return GetUnlockedBetCount(withOverBet) - 1;
  }
  std::int64_t GetMaxUnlockedBetValue(bool withOverBet) const;
  int GetUnlockedOverBetIndex() const;
  // The highest bet of the player's level: gifts and packages are measured by it.
  CurrencyValue GetSuggestedBet() const {
    return {m_BetSettings->BettingCurrency, GetMaxUnlockedBetValue(false)};
  }

  // The bet that opens at exactly that level; -1 when there is none.
  int GetUnlockedBetIndexAtLevel(int level) const;
  std::int64_t GetUnlockedBetValueAtLevel(int level) const;
  bool IsBetUnlockedAtLevel(int level) const { return GetUnlockedBetIndexAtLevel(level) >= 0; }

  void InvokeBetUnlock(bool isOverBet);

 private:
  void OnLevelUp(const LevelUpEventHandler& levels);
  void OnCurrencyChanged(CurrencyValue change, bool silent);

  engine::Ref<LevelProgressService> m_LevelProgressService;
  engine::Ref<CurrencyInventoryService> m_CurrencyInventoryService;
  engine::Ref<SlotBetsSettings> m_BetSettings;
  engine::Ref<PlayerBetsModule> m_BetsModule;
};

}  // namespace velmora
