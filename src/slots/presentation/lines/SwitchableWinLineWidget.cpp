#include "slots/presentation/lines/SwitchableWinLineWidget.h"

#include <algorithm>

namespace velmora {

void SwitchableWinLineWidget::Choice::DescribeTo(engine::Fields& fields) {
  fields.Add("Key", Key);
  fields.Add("Value", Value);
}

ENGINE_DESCRIBE(SwitchableWinLineWidget) {
  WinLineWidget::DescribeTo(fields);
  fields.Add("Widgets", m_Widgets);
}

const WinLineWidget& SwitchableWinLineWidget::Selected() const {
  if (m_Widgets.empty()) throw std::runtime_error("Widgets: names none");
  const auto chosen = std::ranges::find(m_Widgets, GetSelectedWinLine(), &Choice::Key);
  return *(chosen == m_Widgets.end() ? m_Widgets.begin() : chosen)->Value;
}

}  // namespace velmora
