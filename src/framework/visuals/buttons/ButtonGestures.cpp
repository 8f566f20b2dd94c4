#include "framework/visuals/buttons/ButtonGestures.h"

#include "engine/canvas/Button.h"
#include "engine/task/Waits.h"
#include "engine/time/Clock.h"

namespace velmora {
namespace {

bool CanBeClicked(const engine::Component& listener) {
  const auto* button = listener.GetNode().Find<engine::Button>();
  return button && button->CanBeClicked();
}

}  // namespace

ENGINE_DESCRIBE(ButtonLongPressListener) {
  fields.Add("HoldDuration", m_HoldDuration);
  fields.Add("OnLongPress", onLongPress.GetStoredCalls());
}

void ButtonLongPressListener::OnPointerDown(const engine::PointerEvent&) {
  engine::Forget(Hold(GetRoutineToken()));
}

engine::Task<> ButtonLongPressListener::Hold(engine::CancellationToken token) {
  co_await engine::DelayReal(m_HoldDuration, token);
  if (CanBeClicked(*this)) onLongPress.Emit();
}

ENGINE_DESCRIBE(ButtonNClickListener) {
  fields.Add("DoubleClickDuration", m_DoubleClickDuration);
  fields.Add("ClickCount", m_ClickCount);
  fields.Add("OnDoubleClick", onDoubleClick.GetStoredCalls());
}

void ButtonNClickListener::OnPointerClick(const engine::PointerEvent&) {
  const double now = engine::GameClock().RealNow();
  if (m_Clicks == 0 || now - m_FirstClickTime > m_DoubleClickDuration) {
    m_Clicks = 0;
    m_FirstClickTime = now;
  }
  if (++m_Clicks < m_ClickCount) return;
  m_Clicks = 0;
  if (CanBeClicked(*this)) onDoubleClick.Emit();
}

}  // namespace velmora
