#include "services/screens/PlainScreens.h"

#include "engine/motion/NodeTweens.h"
#include "engine/scene/EventList.h"
#include "engine/task/Waits.h"
#include "platform/IDevice.h"

namespace velmora {

using engine::Task;

ENGINE_DESCRIBE(NoInternetScreen) {
  ScreenView::DescribeTo(fields);
  fields.Add("m_Panel", m_Panel);
}
ENGINE_DESCRIBE(RestartScreen) { ScreenView::DescribeTo(fields); }
ENGINE_DESCRIBE(ExitScreen) { AnimatedScreenView::DescribeTo(fields); }
ENGINE_DESCRIBE(NoInternetDialog) {}

ENGINE_OPERATION(RestartScreen, RestartGame);
ENGINE_OPERATION(ExitScreen, ExitApplication);
ENGINE_OPERATION(NoInternetDialog, Clicked);

Task<> NoInternetScreen::Slide(float from, float to) {
  if (!m_Panel) co_return;
  const float height = m_Panel->GetSize().y;
  co_await engine::TweenNode(*m_Panel, engine::NodeValue::AnchoredY, to * height,
                             {0.2f, engine::Ease::InExpo})
      .From(from * height);
}

void ExitScreen::ExitApplication() { Device()->Quit(); }

Task<> NoInternetDialog::Show() {
  m_Clicked = false;
  GetNode().SetActive(true);
  co_await engine::Until([this] { return m_Clicked || IsDestroyed(); });
  if (!IsDestroyed()) Hide();
}

void NoInternetDialog::Hide() { GetNode().SetActive(false); }

}  // namespace velmora
