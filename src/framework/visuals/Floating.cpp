#include "framework/visuals/Floating.h"

#include <cmath>

#include "engine/scene/Node.h"
#include "engine/time/Clock.h"

namespace velmora {

ENGINE_DESCRIBE(Floating) {
  fields.Add("m_Height", m_Height);
  fields.Add("m_Tilt", m_Tilt);
  fields.Add("m_Seconds", m_Seconds);
}

void Floating::OnEnabled() {
  m_Place = GetNode().GetAnchoredPosition();
  m_Angle = GetNode().GetAngle();
  m_Phase = 0.37f * float(GetNode().GetIndex());
}

void Floating::OnFrame() {
  const double turns = engine::GameClock().Now() / m_Seconds + m_Phase;
  const float wave = float(std::sin(turns * 2 * M_PI));
  const float slower = float(std::sin(turns * 1.3 * M_PI));
  GetNode().SetAnchoredPosition(m_Place + engine::Vec2(0, m_Height * wave));
  GetNode().SetAngle(m_Angle + m_Tilt * slower);
}

}  // namespace velmora
