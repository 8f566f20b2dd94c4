#include "economy/PurseWidget.h"

#include "engine/scene/EventList.h"
#include "framework/services/Locator.h"
#include "framework/settings/SettingsManager.h"

namespace velmora {

ENGINE_DESCRIBE(PurseWidget) { fields.Add("CountSeconds", m_CountSeconds); }
ENGINE_OPERATION(PurseWidget, Receive);

void PurseWidget::Initialize(engine::Ref<IContext> context) {
  m_Display = GetNode().Find<CurrencyWidget>();
  m_Inventory = context->Services().Get<CurrencyInventoryService>();
  m_CoinID = context->Settings().Get<CurrencySettingsCollection>()->CoinID;
}

void PurseWidget::OnShow(bool) { m_Display->SetAmount(m_Inventory->GetShown(m_CoinID)); }

void PurseWidget::Receive() {
  if (m_Expected.empty()) return;
  m_Inventory->ShowSilentChange(m_Expected.front());
  m_Expected.pop_front();
  m_Display->SetAmountAnimate(m_Inventory->GetShown(m_CoinID), m_CountSeconds);
}

void PurseWidget::OnHide(bool stayOnStack, bool) {
  while (!stayOnStack && !m_Expected.empty()) Receive();
}

}  // namespace velmora
