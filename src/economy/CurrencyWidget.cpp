/*
 * Writes an amount into the label, at once or by counting up or down to it. Set, SetAmount and
 * each step of the tween end in Show, which keeps the number on screen in m_Shown. A count starts
 * from that number, while m_CurrentAmount holds the currency and the goal.
 */
#include "economy/CurrencyWidget.h"

#include "engine/motion/ValueTween.h"
#include "framework/animation/TweenSequenceAnimationCommand.h"

namespace velmora {

ENGINE_DESCRIBE(CurrencyWidget) {
  fields.Add("Text", m_Text);
  fields.Add("Icon", m_Icon);
  fields.Add("Format", m_Format);
  fields.Add("StartDelay", m_StartDelay);
}

void CurrencyWidget::Set(const CurrencyValue& value) {
  if (m_Icon && value.Currency.IsValid()) m_Icon->SetSprite(value.Currency->Icon);
  SetAmount(value);
}

void CurrencyWidget::SetAmount(const CurrencyValue& value) {
  // A count still running would write over the new amount.
  m_Counting.Stop();
  // Before Show, which takes the currency from here.
  m_CurrentAmount = value;
  Show(value.Value);
}

void CurrencyWidget::SetAmountAnimate(const CurrencyValue& value, float seconds) {
  m_Counting.Stop();
  m_Counting = Count(value, seconds);
}

std::shared_ptr<AnimationCommand> CurrencyWidget::GetUpdateAnimCommand(const CurrencyValue& value,
                                                                       float seconds) {
  return engine::Make<TweenSequenceAnimationCommand>(Count(value, seconds));
}

engine::Tween CurrencyWidget::Count(CurrencyValue value, float seconds) {
  const engine::TweenSettings settings{
      .duration = seconds, .ease = engine::Ease::OutQuad, .startDelay = m_StartDelay};
  return engine::TweenValue(
      *this, 0, 1, settings,
      [this, value = std::move(value), from = std::optional<std::int64_t>()](float part) mutable {
        // Read at the first step, not when the tween is made, as a command may play much later.
        if (!from) {
          from = m_Shown;
          m_CurrentAmount = value;
        }
        // In double, as the difference of two 64-bit amounts can overflow. From 100 to 200, a part
        // of 0.25 shows 125.
        const auto way = static_cast<double>(value.Value) - static_cast<double>(*from);
        // The last step is the amount itself: a fraction could not hold every one.
        Show(part < 1 ? *from + static_cast<std::int64_t>(way * part) : value.Value);
      });
}

void CurrencyWidget::Show(std::int64_t amount) {
  m_Shown = amount;
  m_Text->SetText(CurrencyValue{m_CurrentAmount.Currency, amount}.FormatValue(m_Format));
}

}  // namespace velmora
