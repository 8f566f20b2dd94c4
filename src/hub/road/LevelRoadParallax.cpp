#include "hub/road/LevelRoadParallax.h"

#include <algorithm>

namespace velmora {

ENGINE_DESCRIBE(ParallaxElement) {
  fields.Add("Progress", m_Progress);
  fields.Add("LifetimeRange", m_LifetimeRange);
  fields.Add("Movement", m_Movement);
}

void ParallaxElement::SetProgress(float globalProgress) {
  if (!IsEnabled()) return;
  const auto [start, end] = m_LifetimeRange;
  m_Progress = start == end ? 0 : std::clamp((globalProgress - start) / (end - start), 0.0f, 1.0f);
  SetLocalProgress();
}

void ParallaxElement::SetLocalProgress() const {
  const auto [from, to] = m_Movement;
  GetNode().SetAnchoredPosition({from + (to - from) * m_Progress, 0});
}

ENGINE_DESCRIBE(LevelRoadParallax) {
  fields.Add("Scroll", m_Scroll);
  fields.Add("ManualOverride", m_ManualOverride);
  fields.Add("Progress", m_Progress);
  fields.Add("UseVerticalShift", m_UseVerticalShift);
  fields.Add("VerticalShiftPower", m_VerticalShiftPower);
  fields.Add("VerticalShiftTimeline", m_VerticalShiftTimeline);
}

void LevelRoadParallax::FindAllParallaxElements() {
  m_ParallaxElements.clear();
  for (ParallaxElement* const element : GetNode().FindAllInChildren<ParallaxElement>()) {
    m_ParallaxElements.emplace_back(*element);
  }
}

void LevelRoadParallax::OnFrame() {
  const float progress = m_Scroll->GetProgress().x;
  if (m_ManualOverride || progress == m_Progress) return;
  m_Progress = progress;
  for (const auto& element : m_ParallaxElements) element->SetProgress(progress);
  HandleVerticalShift();
}

void LevelRoadParallax::HandleVerticalShift() {
  if (!m_UseVerticalShift) return;
  const float x = GetNode().GetAnchoredPosition().x;
  GetNode().SetAnchoredPosition({x, m_VerticalShiftTimeline.At(m_Progress) * m_VerticalShiftPower});
}

}  // namespace velmora
