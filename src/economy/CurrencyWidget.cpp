#include "economy/CurrencyWidget.h"

#include "engine/motion/ValueTween.h"
#include "framework/services/Locator.h"

namespace velmora {

ENGINE_DESCRIBE(CurrencyWidget) {
  fields.Add("Currency", m_Currency);
  fields.Add("Text", m_Text);
  fields.Add("CountSeconds", m_CountSeconds);
}

void CurrencyWidget::Initialize(engine::Ref<IContext> context) {
  m_Inventory = context->Services().Get<CurrencyInventoryService>();
  Messages().Subscribe(CurrencyMessagesChannelId::CURRENCY_CHANGED, *this,
                       &CurrencyWidget::OnCurrencyChange);
}

void CurrencyWidget::DeInitialize() {
  Messages().Unsubscribe(CurrencyMessagesChannelId::CURRENCY_CHANGED, *this,
                         &CurrencyWidget::OnCurrencyChange);
}

void CurrencyWidget::OnShow(bool isOnTop) {
  m_Counting.Stop();
  ShowAmount(static_cast<double>(m_Inventory->GetValue(m_Currency)));
}

void CurrencyWidget::OnCurrencyChange(const CurrencyValue& change, bool silent) {
  if (silent || !(change.Currency == m_Currency)) return;
  m_Counting.Stop();
  const double from = m_Shown;
  const auto to = static_cast<double>(m_Inventory->GetValue(m_Currency));
  // As a part of the way: a float could not hold every amount.
  m_Counting = engine::TweenValue(*this, 0, 1, {m_CountSeconds}, [this, from, to](float part) {
    ShowAmount(part < 1 ? from + (to - from) * part : to);
  });
}

void CurrencyWidget::ShowAmount(double amount) {
  m_Shown = amount;
  const CurrencyValue value{m_Currency, static_cast<std::int64_t>(amount)};
  m_Text->SetText(value.FormatValue(CurrencyFormatType::Long));
}

}  // namespace velmora
