/*
 * Passes clicks on the two page buttons to whichever handler is set. The buttons are connected
 * once, on awaking; changing the handler needs no new connection.
 */
#include "framework/tutorials/TutorialNavigation.h"

namespace velmora {

ENGINE_DESCRIBE(TutorialNavigation) {
  fields.Add("NextButton", m_NextButton);
  fields.Add("PreviousButton", m_PreviousButton);
}

void TutorialNavigation::OnAwake() {
  m_NextButton->clicked.Connect(*this, &TutorialNavigation::OnNext);
  m_PreviousButton->clicked.Connect(*this, &TutorialNavigation::OnPrevious);
}

void TutorialNavigation::Hide() {
  ShowNext(false);
  ShowPrevious(false);
  m_NavigationHandler = nullptr;
}

TutorialNavigation& TutorialNavigation::WithNavigationHandler(
    engine::Ref<ITutorialNavigationHandler> handler) {
  m_NavigationHandler = handler;
  // The previous button is left as it is; showing it takes a call of ShowPrevious.
  ShowNext(true);
  return *this;
}

void TutorialNavigation::OnNext() {
  // After Hide there is no handler, and a click does nothing.
  if (m_NavigationHandler) m_NavigationHandler->OnNextClick();
}

void TutorialNavigation::OnPrevious() {
  if (m_NavigationHandler) m_NavigationHandler->OnPreviousClick();
}

}  // namespace velmora
