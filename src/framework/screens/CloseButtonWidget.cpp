#include "framework/screens/CloseButtonWidget.h"

#include "engine/scene/Node.h"

namespace velmora {

ENGINE_DESCRIBE(CloseButtonWidget) { fields.Add("m_Button", m_Button); }

void CloseButtonWidget::OnShow(bool isOnTop) {
  if (!m_Button) m_Button = GetNode().Find<engine::Button>();
  m_Button->clicked.Connect(*this, &CloseButtonWidget::CloseScreen);
}

void CloseButtonWidget::OnHide(bool stayOnStack, bool isOnTop) {
  m_Button->clicked.Disconnect(*this, &CloseButtonWidget::CloseScreen);
}

void CloseButtonWidget::CloseScreen() { GetWidgetProvider()->CloseParentScreen(); }

}  // namespace velmora
