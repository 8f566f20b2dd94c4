#include "slots/screens/SlotBusyDisableButtonWidget.h"

#include "engine/scene/Node.h"
#include "framework/services/Locator.h"

namespace velmora {

ENGINE_DESCRIBE(SlotBusyDisableButtonWidget) {}

engine::Task<> SlotBusyDisableButtonWidget::OnSetupBeforeShow() {
  m_SlotView = m_Context->Services().Get<ISlotView>();
  m_Button = GetNode().Find<engine::Button>();
  if (!m_SlotView || !m_Button) return {};
  m_SlotView->OnExitBlockerChanged().Connect(*this,
                                             &SlotBusyDisableButtonWidget::OnExitBlockerChanged);
  OnExitBlockerChanged(m_SlotView->ExitLocked());
  return {};
}

void SlotBusyDisableButtonWidget::DeInitialize() {
  if (!m_SlotView) return;
  m_SlotView->OnExitBlockerChanged().Disconnect(*this,
                                                &SlotBusyDisableButtonWidget::OnExitBlockerChanged);
}

}  // namespace velmora
