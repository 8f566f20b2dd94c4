#include "app/StartFailedScreen.h"

#include "platform/IDevice.h"

namespace velmora {

ENGINE_DESCRIBE(StartFailedScreen) {
  AnimatedScreenView::DescribeTo(fields);
  fields.Add("ReasonText", m_ReasonText);
}
ENGINE_OPERATION(StartFailedScreen, Quit);

void StartFailedScreen::Quit() { Device()->Quit(); }

engine::Task<> StartFailedScreen::OnSetupBeforeShow(std::string reason) {
  m_ReasonText->SetText(std::move(reason));
  return {};
}

}  // namespace velmora
