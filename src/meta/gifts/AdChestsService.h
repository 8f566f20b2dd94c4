#pragma once

#include "economy/CurrencyInventoryService.h"
#include "economy/IFreeCoins.h"
#include "economy/levels/PlayerBetsUnlockService.h"
#include "framework/random/SeedRandom.h"
#include "meta/gifts/AdChestsUserData.h"
#include "meta/gifts/ModulesSettings.h"
#include "services/ads/IAdsService.h"
#include "services/notifications/NotificationService.h"

namespace velmora {

// What was in a chest. The last one of a row also opens the vault, which multiplies its prize.
struct OpenedAdChest {
  int Chest = 0;
  CurrencyValue Coins;
  int VaultMultiplier = 0;  // 0: still closed
  CurrencyValue VaultCoins;
};

// A row of chests with free coins: the first one opens at once, each other one after an ad. Some
// time after the first that was opened there is a new row, a richer one if this one is empty.
//
// A chest is used up and paid before anything of it is shown. The balance changes silently: who
// shows the coins lets displays catch up.
class AdChestsService final : public engine::Object,
                              public IFreeCoins,
                              public ITimerClient,
                              public IInitializeWithContext<IContext> {
 public:
  static constexpr int kChests = AdChestsSettings::kChests;

  void Initialize(engine::Ref<IContext> context) override;
  void DeInitialize() override { m_TimerService->UnRegisterTimer(*this); }

  static bool NeedsAd(int chest) { return chest > 0; }
  bool IsOpened(int chest) const { return m_UserData->IsOpened(chest); }
  bool CanOpen(int chest) const;
  bool CanOpenAny() const;
  engine::TimeSpan GetTimeToFreeCoins() override;

  CurrencyValue GetCoins(int chest) const;
  CurrencyValue GetVaultCoins(int multiplier) const;
  const std::vector<VaultMultiplier>& VaultMultipliers() const {
    return m_Settings->VaultMultipliers;
  }

  // At once or after its ad; that pays also when nobody is left to hear of it.
  void Open(int chest, std::function<void(const OpenedAdChest&)> onOpened);

 private:
  void OnTimerExpired(std::int64_t expiredSecs) override;
  std::optional<OpenedAdChest> Pay(int chest);
  int DrawMultiplier();
  const AdChestsRow& Row() const;

  SeedRandom m_Random;
  engine::Ref<AdChestsSettings> m_Settings;
  engine::Ref<AdChestsUserData> m_UserData;
  engine::Ref<ITimerService> m_TimerService;
  engine::Ref<IAdsService> m_AdsService;
  engine::Ref<CurrencyInventoryService> m_Inventory;
  engine::Ref<PlayerBetsUnlockService> m_BetsUnlockService;
  engine::Ref<NotificationService> m_NotificationService;  // may be missing
};

}  // namespace velmora
