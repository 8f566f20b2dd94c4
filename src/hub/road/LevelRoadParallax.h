#pragma once

#include "engine/canvas/ScrollView.h"
#include "engine/motion/Curve.h"

namespace velmora {

// A layer of a picture that scrolls. Far ones move less than near ones.
class ParallaxElement final : public engine::Component {
  ENGINE_TYPE(ParallaxElement)
 public:
  void SetProgress(float globalProgress);

 private:
  void SetLocalProgress() const;

  float m_Progress = 0;                   // its own
  engine::Vec2 m_LifetimeRange = {0, 1};  // between these parts of the whole it moves
  engine::Vec2 m_Movement = {0, 0};       // from x to x
};

// Moves the layers below its node as far as a view has scrolled.
class LevelRoadParallax final : public engine::Component {
  ENGINE_TYPE(LevelRoadParallax)
 public:
  void FindAllParallaxElements();

 private:
  void OnAwake() override { FindAllParallaxElements(); }
  void OnFrame() override;
  void HandleVerticalShift();

  engine::Ref<engine::ScrollView> m_Scroll;
  bool m_ManualOverride = false;  // the progress stays as it is
  float m_Progress = -1;          // that the layers show
  bool m_UseVerticalShift = false;
  float m_VerticalShiftPower = 0;
  engine::Curve m_VerticalShiftTimeline;
  std::vector<engine::Ref<ParallaxElement>> m_ParallaxElements;
};

}  // namespace velmora
