#include "hub/ReminderWidget.h"

#include "engine/time/Clock.h"
#include "framework/commands/CommandServiceBase.h"
#include "framework/services/Locator.h"
#include "platform/INotificationCenter.h"
#include "slots/features/ISlotFeatureBlocker.h"
#include "slots/runtime/ISlotView.h"

namespace velmora {
namespace {

constexpr double kSecondsToRead = 2.5;

}  // namespace

ENGINE_DESCRIBE(ReminderWidget) {
  fields.Add("Panel", m_Panel);
  fields.Add("Levels", m_Levels);
  fields.Add("Icon", m_Icon);
  fields.Add("Title", m_Title);
  fields.Add("Text", m_Text);
}

void ReminderWidget::OnUpdate(float, bool isTopScreen) {
  if (!m_IsShowing) {
    if (isTopScreen) ShowNext();
  } else if (m_Levels->IsLevelUpShown()) {
    m_Panel->HidePanel();
  }
}

void ReminderWidget::ShowNext() {
  const auto next = NotificationCenter()->FirstDisplayed();
  if (!next || !IsQuiet()) return;
  m_Icon->SetSprite(next->notification.largeIcon);
  m_Title->SetText(next->notification.title);
  m_Text->SetText(next->notification.text);
  m_IsShowing = true;
  m_Panel->ShowPanel(0, NotificationPanelController::VisibleClickBehaviour::DoNothing, {},
                     [this, id = next->id, start = engine::GameClock().Now()] {
                       m_IsShowing = false;
                       const bool wasRead = engine::GameClock().Now() - start > kSecondsToRead;
                       if (wasRead) NotificationCenter()->Cancel(id);
                     });
}

bool ReminderWidget::IsQuiet() const {
  ILocator& services = m_Context->Services();
  const auto popups = services.Get<WaitForAllImportantCommands>();
  const auto slot = services.Get<ISlotView>();
  return !m_Levels->IsLevelUpShown() && !(popups && popups->MustWait()) &&
         !(slot && slot->ExitLocked()) && !ISlotFeatureBlocker::IsAnyBlocked(services);
}

}  // namespace velmora
