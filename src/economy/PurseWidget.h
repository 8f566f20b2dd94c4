#pragma once

#include <deque>

#include "economy/CurrencyInventoryService.h"
#include "economy/CurrencyWidget.h"

namespace velmora {

// The player's coins on a popup that gives some. They are paid before, silently, and fly here: the
// CurrencyWidget on its node counts when they arrive.
class PurseWidget final : public ScreenWidget, public IInitializeWithContext<IContext> {
  ENGINE_TYPE(PurseWidget)
 public:
  void Initialize(engine::Ref<IContext> context) override;
  void DeInitialize() override {}

  // They will arrive after those before. Who leaves earlier has them all the same.
  void Expect(const CurrencyValue& coins) { m_Expected.push_back(coins); }
  void Receive();

 private:
  void OnShow(bool isOnTop) override;
  void OnHide(bool stayOnStack, bool isOnTop) override;

  float m_CountSeconds = 0.9f;

  std::deque<CurrencyValue> m_Expected;
  engine::Ref<CurrencyWidget> m_Display;
  engine::Ref<CurrencyInventoryService> m_Inventory;
  SettingsID<CurrencySettings> m_CoinID;
};

}  // namespace velmora
