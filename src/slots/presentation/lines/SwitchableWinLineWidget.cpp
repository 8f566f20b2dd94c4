#include "slots/presentation/lines/SwitchableWinLineWidget.h"

namespace velmora {

ENGINE_DESCRIBE(SwitchableWinLineWidget) {
  WinLineWidget::DescribeTo(fields);
  fields.Add("Widgets", m_Widgets);
}

const WinLineWidget& SwitchableWinLineWidget::Selected() const {
  if (m_Widgets.empty()) throw std::runtime_error("Widgets: names none");
  const auto chosen = m_Widgets.find(GetSelectedWinLine());
  return *(chosen == m_Widgets.end() ? m_Widgets.begin() : chosen)->second;
}

}  // namespace velmora
