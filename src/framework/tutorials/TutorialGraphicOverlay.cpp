/*
 * Joins the darkness, the hand, the hint and the page buttons into one overlay, and notes where
 * the player taps. OnFrame sorts taps by the lit rectangle into two flags, which the waits poll;
 * OnAfterFrame keeps rectangle and hand on a moving target. The flags stay set until Reset or
 * InvalidateLastClick, so a second wait without either ends at once on the old tap.
 */
#include "framework/tutorials/TutorialGraphicOverlay.h"

#include "engine/input/Input.h"
#include "engine/scene/Node.h"
#include "engine/task/Waits.h"

namespace velmora {

using engine::CancellationToken;
using engine::Rect;
using engine::Task;

ENGINE_DESCRIBE(TutorialGraphicOverlay) {
  fields.Add("FocusView", m_FocusView);
  fields.Add("HintHolder", m_HintHolder);
  fields.Add("ClickGuideHolder", m_ClickGuideHolder);
  fields.Add("NavigationHolder", m_NavigationHolder);
}

void TutorialGraphicOverlay::Reset() {
  GetNode().SetActive(true);
  GetNode().SetLast();
  InvalidateLastClick();
  SetTarget(Rect());
  // Taken out as it is restored, so a second Reset does not put back an alpha that is out of date.
  if (m_LastAlpha) m_FocusView->SetAlpha(*std::exchange(m_LastAlpha, std::nullopt));
  m_ClickGuideHolder->Hide();
  m_HintHolder->Hide();
  m_HintHolder->Reset();
  m_NavigationHolder->Hide();
}

// Masks belong to the former target and go first. The update at once spares a frame in which light
// and hand are still at the old place.
void TutorialGraphicOverlay::SetTarget(engine::Node& target) {
  m_FocusView->SetMasks({});
  m_Target = target;
  OnAfterFrame();
}

// Dropping the node matters: otherwise OnAfterFrame would replace this rectangle with the node's.
void TutorialGraphicOverlay::SetTarget(const Rect& target) {
  m_FocusView->SetMasks({});
  m_Target = nullptr;
  m_FocusView->SetRectangle(target);
}

void TutorialGraphicOverlay::SetAlpha(float alpha) {
  m_LastAlpha = m_FocusView->GetAlpha();
  m_FocusView->SetAlpha(alpha);
}

TutorialHint& TutorialGraphicOverlay::WithHint() {
  m_HintHolder->Show();
  return *m_HintHolder;
}

TutorialNavigation& TutorialGraphicOverlay::WithNavigation() { return *m_NavigationHolder; }

Task<bool> TutorialGraphicOverlay::WaitForAnyClick(CancellationToken cancellation) {
  co_await engine::Until([this] { return IsDestroyed() || m_Clicked || m_ClickedInsideArea; },
                         cancellation);
  if (IsDestroyed()) throw engine::Cancelled();
  // Tells of all taps since the flags were cleared, not of the last: one outside and one inside
  // give true.
  co_return m_ClickedInsideArea;
}

Task<> TutorialGraphicOverlay::WaitForTargetClick(CancellationToken cancellation) {
  // The overlay may be destroyed during the wait; the test comes first to end it, and the wait
  // then fails as cancelled.
  co_await engine::Until([this] { return IsDestroyed() || m_ClickedInsideArea; }, cancellation);
  if (IsDestroyed()) throw engine::Cancelled();
}

void TutorialGraphicOverlay::OnFrame() {
  const engine::Input::Pointer& pointer = engine::GameInput().GetPointer();
  if (!pointer.wentDown) return;
  // The pointer is brought into the units of this node, in which the rectangle is given.
  const bool isInside =
      m_FocusView->GetRectangle().Contains(GetNode().ToLocal(pointer.position).XY());
  (isInside ? m_ClickedInsideArea : m_Clicked) = true;
}

void TutorialGraphicOverlay::OnAfterFrame() {
  if (m_Target) m_FocusView->SetRectangle(m_FocusView->RectOf(*m_Target));
  m_ClickGuideHolder->PointAt(m_FocusView->GetRectangle(), GetNode().GetRect());
}

}  // namespace velmora
