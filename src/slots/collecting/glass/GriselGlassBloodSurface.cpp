/*
 * Eases a shown fill towards the one that was set and adds a fading slosh. Each frame the surface
 * hands a level to its left and right drivers, which place their nodes along the glass's wall.
 */
#include "slots/collecting/glass/GriselGlassBloodSurface.h"

#include <algorithm>
#include <cmath>

#include "engine/time/Clock.h"

namespace velmora {
namespace {

constexpr float kSloshesASecond = 1.6f;
constexpr float kCalm = 2.4f;  // the larger, the sooner

}  // namespace

ENGINE_DESCRIBE(GriselGlassReference) {
  fields.Add("Root", m_Root);
  fields.Add("Target", m_Target);
  fields.Add("VerticalRange", m_VerticalRange);
  fields.Add("HorizontalRange", m_HorizontalRange);
  fields.Add("PositionCurve", m_PositionCurve);
}

void GriselGlassReference::OnFrame() {
  const auto between = [](engine::Vec2 range, float part) {
    // A slosh can push the level below 0 or above 1; the clamp keeps the node within its range.
    return range.x + (range.y - range.x) * std::clamp(part, 0.0f, 1.0f);
  };
  const engine::Vec2 glass = m_Root->GetRect().Size();
  m_Target->SetAnchoredPosition(
      {glass.x * between(m_HorizontalRange, m_PositionCurve.At(m_VerticalPosition)),
       glass.y * between(m_VerticalRange, m_VerticalPosition)});
}

ENGINE_DESCRIBE(GriselGlassBloodSurface) {
  fields.Add("LeftDriver", m_LeftDriver);
  fields.Add("RightDriver", m_RightDriver);
  fields.Add("FillSpeed", m_FillSpeed);
  fields.Add("ControlFill", m_ControlFill);
  fields.Add("Slosh", m_Slosh);
}

void GriselGlassBloodSurface::SetFill(float fill) {
  // Restarts the slosh for a rise only. The counter begins at 100 seconds, where the slosh has
  // long faded, so the surface starts out still.
  if (fill > m_Fill) m_SecondsSinceCoin = 0;
  m_Fill = fill;
  m_FillProgress = 0;
}

void GriselGlassBloodSurface::OnFrame() {
  const float seconds = engine::GameClock().DeltaTime();
  // Compared with the shown fill, so a lower goal that is still above it goes on rising.
  if (m_Fill < m_CurrentFill) {
    m_CurrentFill = m_Fill;
    m_FillProgress = 1;
  } else if (m_ControlFill) {
    m_FillProgress = std::min(m_FillProgress + seconds * m_FillSpeed, 1.0f);
    // The share grows to 1, so the goal is reached exactly, after 1 second at speed 1.
    m_CurrentFill += (m_Fill - m_CurrentFill) * m_FillProgress;
  }
  m_SecondsSinceCoin += seconds;
  const float turn = 6.28318f * kSloshesASecond * m_SecondsSinceCoin;
  // About 9 percent of the swing is left after one second.
  SetCurrentFill(m_Slosh * std::sin(turn) * std::exp(-kCalm * m_SecondsSinceCoin));
}

void GriselGlassBloodSurface::SetCurrentFill(float tilt) {
  // Opposite signs tilt the surface and keep its middle level.
  if (m_LeftDriver) m_LeftDriver->SetFill(m_CurrentFill + tilt);
  if (m_RightDriver) m_RightDriver->SetFill(m_CurrentFill - tilt);
}

}  // namespace velmora
