#pragma once

#include "economy/CurrencyInventoryService.h"
#include "engine/canvas/Label.h"
#include "engine/motion/Tween.h"
#include "framework/screens/ScreenWidget.h"

namespace velmora {

// Shows the player's balance of a currency and counts to its new value when it changes, unless the
// change is silent.
class CurrencyWidget final : public ScreenWidget, public IInitializeWithContext<IContext> {
  ENGINE_TYPE(CurrencyWidget)
 public:
  void Initialize(engine::Ref<IContext> context) override;
  void DeInitialize() override;

 private:
  void OnShow(bool isOnTop) override;
  void OnCurrencyChange(const CurrencyValue& change, bool silent);
  void ShowAmount(double amount);

  SettingsID<CurrencySettings> m_Currency;
  engine::Ref<engine::Label> m_Text;
  float m_CountSeconds = 0.8f;

  engine::Ref<CurrencyInventoryService> m_Inventory;
  engine::Tween m_Counting;
  double m_Shown = 0;
};

}  // namespace velmora
