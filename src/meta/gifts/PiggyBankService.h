#pragma once

#include "economy/CurrencyInventoryService.h"
#include "economy/levels/LevelProgressService.h"
#include "framework/time/ITimeService.h"
#include "meta/gifts/PiggyBankSettings.h"
#include "meta/gifts/PiggyBankUserData.h"
#include "services/ads/IAdsService.h"

namespace velmora {

// Saves coins with each paid spin. They are the player's once the pig is broken: that empties it
// and pays in one frame. It grows with the level, and what it holds with it.
class PiggyBankService final : public engine::Object, public IInitializeWithContext<IContext> {
 public:
  void Initialize(engine::Ref<IContext> context) override;
  void DeInitialize() override {}

  bool IsEnabled() const { return !m_Settings->Sizes.empty(); }
  CurrencyValue Coins() const { return {m_CoinID, m_Data->m_PiggyBankCoins}; }
  CurrencyValue MaxCoins() const { return {m_CoinID, m_Data->m_PiggyBankMaxCoins}; }
  float Fullness() const;
  bool IsFull() const {
    return IsEnabled() && m_Data->m_PiggyBankCoins >= m_Data->m_PiggyBankMaxCoins;
  }
  // It wants to be seen, as it never was since it is full.
  bool CanShowWhenFull() const { return m_Settings->OpenWhenFull && !m_Data->m_WasShownFull; }
  void SetShownFull();

  const ShopProductID& Product() const { return Size().Product; }
  // The player will get no less than he sees now.
  void Promise();
  // For a purchase, which pays them.
  CurrencyValue Empty(const ShopProductID& product);

  bool IsForAd() const { return IsFull() && m_Data->m_BrokenCount < m_Settings->PigsForAd; }
  bool CanBreakForAd() const;
  // Pays also when nobody is left to hear of it.
  void BreakForAd(std::function<void(const CurrencyValue&)> onBroken,
                  std::function<void()> onClosed);

 private:
  void OnPaidSpin(float, int);
  void OnLevelUp(const LevelUpEventHandler&) { Refresh(); }
  void Refresh();
  const PiggyBankSize& Size() const;

  engine::Ref<IContext> m_Context;
  engine::Ref<PiggyBankSettings> m_Settings;
  engine::Ref<PiggyBankUserData> m_Data;
  engine::Ref<ITimeService> m_TimeService;
  engine::Ref<IAdsService> m_AdsService;
  engine::Ref<CurrencyInventoryService> m_Inventory;
  SettingsID<CurrencySettings> m_CoinID;
};

}  // namespace velmora
