#pragma once

#include "economy/CurrencyInventoryService.h"
#include "economy/CurrencyWidget.h"

namespace velmora {

// The player's coins on a popup that gives some. They are paid before, silently, and fly here: the
// CurrencyWidget on its node counts when they arrive, and displays elsewhere catch up.
class PurseWidget final : public ScreenWidget, public IInitializeWithContext<IContext> {
  ENGINE_TYPE(PurseWidget)
 public:
  void Initialize(engine::Ref<IContext> context) override;
  void DeInitialize() override {}

  // These were paid and are still to come.
  void Hold(const CurrencyValue& coins);
  // All but those are here.
  void ShowOthers();
  void ShowAll();

 private:
  void OnShow(bool isOnTop) override { m_Display->SetAmount(Shown()); }
  void OnHide(bool stayOnStack, bool isOnTop) override;
  CurrencyValue Shown() const;

  float m_CountSeconds = 0.9f;

  std::int64_t m_Held = 0;
  engine::Ref<CurrencyWidget> m_Display;
  engine::Ref<CurrencyInventoryService> m_Inventory;
  SettingsID<CurrencySettings> m_CoinID;
};

}  // namespace velmora
