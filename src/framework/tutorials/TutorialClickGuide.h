#pragma once

#include "engine/data/Fields.h"
#include "engine/scene/Component.h"

namespace velmora {

// A hand that shows where to tap: its pivot is the fingertip, which comes down once a second.
class TutorialClickGuide final : public engine::Component {
  ENGINE_TYPE(TutorialClickGuide)
 public:
  void Show();
  void Hide();
  // Taps the upper edge of a rectangle, so that what stands on it can be read; its lower half or
  // its lower edge where the hand would leave the screen. Both are seen from the hand's parent.
  void PointAt(const engine::Rect& target, const engine::Rect& screen);

  // Since the last tap; negative before it and while the hand is hidden.
  float SecondsSinceTap() const { return m_SinceTap; }

 private:
  void OnFrame() override;

  double m_Begin = 0;
  float m_SinceTap = -1;
};

}  // namespace velmora
