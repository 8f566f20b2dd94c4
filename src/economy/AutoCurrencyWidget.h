#pragma once

#include "economy/CurrencyInventoryService.h"
#include "economy/CurrencyWidget.h"

namespace velmora {

// Keeps the CurrencyWidget on its node at the player's balance of a currency. Silent changes show
// when the screen is shown again.
class AutoCurrencyWidget final : public ScreenWidget, public IInitializeWithContext<IContext> {
  ENGINE_TYPE(AutoCurrencyWidget)
 public:
  void Initialize(engine::Ref<IContext> context) override;
  void DeInitialize() override;

  // Whatever changes from now on is shown when the first coin has flown here.
  void Await() { m_IsAwaiting = true; }
  void Receive() { Refresh(true); }

  // By how much what is shown changes, and whether it counts there.
  engine::Signal<const CurrencyValue&, bool> currencyChanged;

 private:
  void OnShow(bool isOnTop) override { Refresh(false); }
  void OnCurrencyChange(const CurrencyValue& change, bool silent);
  void Refresh(bool animated);

  SettingsID<CurrencySettings> m_Currency;
  float m_CountSeconds = 0.4f;
  bool m_AnimateNegativeChanges = true;
  bool m_IsAwaiting = false;

  engine::Ref<CurrencyWidget> m_Display;
  engine::Ref<CurrencyInventoryService> m_Inventory;
};

}  // namespace velmora
