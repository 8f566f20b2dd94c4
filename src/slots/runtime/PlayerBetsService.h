#pragma once

#include "economy/levels/PlayerBetsUnlockService.h"
#include "framework/core/Listeners.h"
#include "framework/time/ITimeService.h"
#include "slots/runtime/IBetsHandler.h"

namespace velmora {

// The player's bet during one visit of a slot.
class PlayerBetsService final : public engine::Object,
                                public IBetsHandler,
                                public IInitializeWithContext<IContext>,
                                public IStarteable {
 public:
  void Initialize(engine::Ref<IContext> context) override;
  void DeInitialize() override;
  void OnStart() override { Report(false); }

  // The bet in force. While it is blocked the player may have chosen another one for later.
  const CurrencyValue& CurrentBet() const { return m_CurrentBet; }
  void SetBet(int betIndex, bool automaticMaxBet);
  int GetCurrentBetIndex() const { return m_BetsModule->CurrentBet(); }
  // Where it stands between the lowest and the highest bet of the player's level, 0 to 1.
  float GetCurrentBetDelta() const;
  bool IsCurrentBetOverBet() const;
  std::int64_t GetMaxUnlockedBet(bool withOverBet) const {
    return m_BetsUnlockService->GetMaxUnlockedBetValue(withOverBet);
  }

  void Register(engine::Ref<IBetChangedListener> listener) override;
  void UnRegister(engine::Ref<IBetChangedListener> listener) override;
  void SetMaxBet() override;
  void IncreaseBet() override;
  void DecreaseBet() override { SetBet(GetCurrentBetIndex() - 1, false); }
  bool CanIncreaseBet() const override;
  bool CanDecreaseBet() const override;
  void AddChangeBlocker(const void* blocker) override;
  void AddChangeBlocker(const void* blocker, const CurrencyValue& bet) override;
  void RemoveChangeBlocker(const void* blocker) override;
  bool CanDeductBet() const override;
  void DeductBet() override;
  bool TryInvokeUnderBetAction() override;
  std::int64_t GetClosestBet(std::int64_t coins, bool onlyLower) const override;

 private:
  void OnBetUnlock(const BetUnlockEventHandlerData&);
  void UseBet(const CurrencyValue& bet, bool automaticMaxBet);
  void Report(bool automaticMaxBet);
  void ReportActive();
  std::int64_t Balance() const;
  // Whether it may be chosen for the player.
  bool LastsFor(std::int64_t bet) const;

  CurrencyValue m_CurrentBet;
  CurrencyValue m_UserBet;            // chosen by the player
  bool m_IsUserBetAutomatic = false;  // or by an unlock
  Listeners<IBetChangedListener> m_Listeners;
  std::vector<const void*> m_BetChangeBlockers;

  engine::Ref<CurrencyInventoryService> m_CurrencyInventory;
  engine::Ref<PlayerBetsUnlockService> m_BetsUnlockService;
  engine::Ref<ITimeService> m_TimeService;
  engine::Ref<SlotBetsSettings> m_Settings;
  engine::Ref<PlayerBetsModule> m_BetsModule;
};

}  // namespace velmora
