#include "economy/AutoCurrencyWidget.h"

#include "engine/scene/EventList.h"
#include "engine/scene/Node.h"
#include "framework/services/Locator.h"

namespace velmora {

ENGINE_DESCRIBE(AutoCurrencyWidget) {
  fields.Add("Currency", m_Currency);
  fields.Add("CountSeconds", m_CountSeconds);
  fields.Add("AnimateNegativeChanges", m_AnimateNegativeChanges);
}
ENGINE_OPERATION(AutoCurrencyWidget, Await);
ENGINE_OPERATION(AutoCurrencyWidget, Receive);

void AutoCurrencyWidget::Initialize(engine::Ref<IContext> context) {
  m_Display = GetNode().Find<CurrencyWidget>();
  m_Inventory = context->Services().Get<CurrencyInventoryService>();
  Messages().Subscribe(CurrencyMessagesChannelId::CURRENCY_CHANGED, *this,
                       &AutoCurrencyWidget::OnCurrencyChange);
}

void AutoCurrencyWidget::DeInitialize() {
  Messages().Unsubscribe(CurrencyMessagesChannelId::CURRENCY_CHANGED, *this,
                         &AutoCurrencyWidget::OnCurrencyChange);
}

void AutoCurrencyWidget::OnCurrencyChange(const CurrencyValue& change, bool silent) {
  if (silent || m_IsAwaiting || change.Currency != m_Currency) return;
  Refresh(true);
}

void AutoCurrencyWidget::Refresh(bool animated) {
  m_IsAwaiting = false;
  const CurrencyValue balance{m_Currency, m_Inventory->GetValue(m_Currency)};
  const CurrencyValue change{m_Currency, balance.Value - m_Display->CurrentAmount().Value};
  animated &= change.Value >= 0 || m_AnimateNegativeChanges;
  if (animated) {
    m_Display->SetAmountAnimate(balance, m_CountSeconds);
  } else {
    m_Display->SetAmount(balance);
  }
  currencyChanged.Emit(change, animated);
}

}  // namespace velmora
