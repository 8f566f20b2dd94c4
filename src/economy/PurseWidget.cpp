/*
 * Shows the coin balance less the coins still held back, and reveals the silent payment to other
 * displays once none are held.
 */
#include "economy/PurseWidget.h"

#include "engine/scene/EventList.h"
#include "framework/services/Locator.h"
#include "framework/settings/SettingsManager.h"

namespace velmora {

ENGINE_DESCRIBE(PurseWidget) { fields.Add("CountSeconds", m_CountSeconds); }
ENGINE_OPERATION(PurseWidget, ShowOthers);
ENGINE_OPERATION(PurseWidget, ShowAll);

void PurseWidget::Initialize(engine::Ref<IContext> context) {
  m_Display = GetNode().Find<CurrencyWidget>();
  m_Inventory = context->Services().Get<CurrencyInventoryService>();
  m_CoinID = context->Settings().Get<CurrencySettingsCollection>()->CoinID;
}

CurrencyValue PurseWidget::Shown() const {
  // With 1,500 owned and 500 held, 1,000 are shown.
  return {m_CoinID, m_Inventory->GetValue(m_CoinID) - m_Held};
}

void PurseWidget::Hold(const CurrencyValue& coins) { m_Held = coins.Value; }

void PurseWidget::ShowOthers() {
  m_Display->SetAmountAnimate(Shown(), m_CountSeconds);
  if (m_Held == 0) m_Inventory->ShowSilentChanges(m_CoinID);
}

void PurseWidget::ShowAll() {
  // First, as ShowOthers both subtracts m_Held and tests it.
  m_Held = 0;
  ShowOthers();
}

// Who leaves early has them all the same.
void PurseWidget::OnHide(bool stayOnStack, bool) {
  // Still on the stack, the popup keeps what it holds, so that OnShow can leave it out again.
  if (stayOnStack) return;
  m_Held = 0;
  m_Inventory->ShowSilentChanges(m_CoinID);
}

}  // namespace velmora
