#pragma once

#include "engine/motion/Curve.h"
#include "engine/scene/Node.h"
#include "slots/collecting/glass/CollectingProgressWidget.h"

namespace velmora {

// An end of the drink's surface: it follows the glass's wall.
class GriselGlassReference final : public engine::Component {
  ENGINE_TYPE(GriselGlassReference)
 public:
  void SetFill(float fill) { m_VerticalPosition = fill; }
  engine::Node& Target() const { return *m_Target; }

 private:
  void OnFrame() override;

  engine::Ref<engine::Node> m_Root;    // the glass
  engine::Ref<engine::Node> m_Target;  // what is moved
  // Parts of the glass's size, when it is empty and when it is full.
  engine::Vec2 m_VerticalRange{0, 1};
  engine::Vec2 m_HorizontalRange{0, 1};
  engine::Curve m_PositionCurve = engine::Curve::Line();  // across, by the fill
  float m_VerticalPosition = 0;
};

// The surface of the drink: rises softly and sloshes with each coin, and drops at once.
class GriselGlassBloodSurface final : public CollectingProgressWidget {
  ENGINE_TYPE(GriselGlassBloodSurface)
 public:
  void SetFill(float fill) override;
  float Fill() const { return m_Fill; }

 private:
  void OnFrame() override;
  void SetCurrentFill(float tilt);

  engine::Ref<GriselGlassReference> m_LeftDriver;
  engine::Ref<GriselGlassReference> m_RightDriver;
  float m_FillSpeed = 1;  // rises a second
  bool m_ControlFill = true;
  float m_Slosh = 0.03f;  // how far a coin lifts one side

  float m_Fill = 0;
  float m_CurrentFill = 0;
  float m_FillProgress = 1;
  float m_SecondsSinceCoin = 100;
};

}  // namespace velmora
