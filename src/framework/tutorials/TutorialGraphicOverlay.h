#pragma once

#include "framework/tutorials/FocusedRectView.h"
#include "framework/tutorials/ITutorialGraphicOverlay.h"
#include "framework/tutorials/TutorialClickGuide.h"
#include "framework/tutorials/TutorialHint.h"
#include "framework/tutorials/TutorialNavigation.h"

namespace velmora {

// An overlay without a guide, on the template "tutorials/focused-rectangle": a text, a hand,
// buttons to turn pages. Taps on the target reach it, so that the player uses it himself.
class TutorialGraphicOverlay final : public engine::Component, public ITutorialGraphicOverlay {
  ENGINE_TYPE(TutorialGraphicOverlay)
 public:
  void Reset() override;
  void SetTarget(engine::Node& target) override;
  void SetTarget(const engine::Rect& target);  // in units of the overlay's node
  // Until Reset.
  void SetAlpha(float alpha);
  void WithClickGuide() override { m_ClickGuideHolder->Show(); }
  TutorialHint& WithHint();
  TutorialNavigation& WithNavigation();
  FocusedRectView& FocusView() const { return *m_FocusView; }

  engine::Task<bool> WaitForAnyClick(engine::CancellationToken cancellation) override;
  engine::Task<> WaitForTargetClick(engine::CancellationToken cancellation) override;
  void InvalidateLastClick() { m_Clicked = m_ClickedInsideArea = false; }

 private:
  void OnFrame() override;
  void OnAfterFrame() override;

  engine::Ref<FocusedRectView> m_FocusView;
  engine::Ref<TutorialHint> m_HintHolder;
  engine::Ref<TutorialClickGuide> m_ClickGuideHolder;
  engine::Ref<TutorialNavigation> m_NavigationHolder;

  engine::Ref<engine::Node> m_Target;  // may move
  std::optional<float> m_LastAlpha;
  bool m_Clicked = false;
  bool m_ClickedInsideArea = false;
};

}  // namespace velmora
