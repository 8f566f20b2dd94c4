#include "framework/screens/Screen.h"

#include "engine/scene/EventList.h"
#include "engine/task/Waits.h"
#include "framework/screens/IScreenHolder.h"

namespace velmora {

void Screen::DescribeTo(engine::Fields& fields) {
  fields.Add("m_CanvasGroup", m_CanvasGroup);
  fields.Add("m_IsTransparentScreen", m_IsTransparentScreen);
}

ENGINE_OPERATION(Screen, CloseScreen);

engine::Task<> Screen::WaitForShow() {
  return engine::Until([self = engine::Ref(*this)] { return !self || self->m_ScreenVisible; });
}

engine::Task<> Screen::WaitForHide() {
  // Counted: it may be closed and shown again within a frame.
  return engine::Until([self = engine::Ref(*this), count = m_ShowCount] {
    return !self || !self->m_ScreenOnStack || self->m_ShowCount != count;
  });
}

void Screen::CloseScreen() { m_WidgetProvider->CloseParentScreen(); }

void Screen::EnterStack() {
  if (m_ScreenOnStack) return;
  m_ScreenOnStack = true;
  ++m_ShowCount;
}

void Screen::Show(bool isOnTop) {
  m_ScreenVisible = true;
  OnShow(isOnTop);
}

void Screen::Hide(bool stayOnStack, bool isOnTop) {
  m_ScreenVisible = false;
  OnHide(stayOnStack, isOnTop);
}

void Screen::CleanUp() {
  m_ScreenOnStack = false;
  if (m_CanvasGroup) m_CanvasGroup->SetAlpha(1);
  OnCleanUp();
}

}  // namespace velmora
