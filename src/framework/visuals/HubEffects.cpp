#include "framework/visuals/HubEffects.h"

#include <algorithm>
#include <cmath>

#include "engine/motion/Ease.h"
#include "engine/motion/ValueTween.h"
#include "engine/scene/Node.h"
#include "engine/time/Clock.h"

namespace velmora {

ENGINE_DESCRIBE(InCircleDistrubutor) {
  fields.Add("Prefab", m_Prefab);
  fields.Add("TotalCount", m_TotalCount);
  fields.Add("Range", m_Range);
  fields.Add("Clockwise", m_Clockwise);
}

void InCircleDistrubutor::GenerateClones() {
  for (const auto& clone : std::exchange(m_Clones, {})) {
    if (clone) clone->Destroy();
  }
  m_Prefab->SetActive(false);
  const float step = m_Range / static_cast<float>(m_TotalCount) * (m_Clockwise ? 1.0f : -1.0f);
  for (int i = 0; i < m_TotalCount; ++i) {
    engine::Node& clone = engine::Instantiate(*m_Prefab, GetNode());
    clone.SetAngle(step * static_cast<float>(i));
    m_Clones.emplace_back(clone);
  }
}

void InCircleDistrubutor::SetProgress(float progress) {
  if (m_Clones.empty()) GenerateClones();
  const int current = static_cast<int>(static_cast<float>(m_TotalCount) * progress);
  for (int i = 0; const auto& clone : m_Clones) clone->SetActive(i++ <= current);
}

ENGINE_DESCRIBE(TextSlideAnimator) {
  fields.Add("Elements", m_Elements);
  fields.Add("StartIndex", m_StartIndex);
  fields.Add("SwitchDuration", m_SwitchDuration);
  fields.Add("StayDuration", m_StayDuration);
}

void TextSlideAnimator::OnEnabled() {
  m_CurrentIndex = m_StartIndex;
  m_NextSwitch = engine::GameClock().Now() + m_StayDuration;
  SetPosition(static_cast<float>(m_CurrentIndex));
}

void TextSlideAnimator::OnFrame() {
  if (m_Elements.size() < 2 || engine::GameClock().Now() < m_NextSwitch) return;
  m_NextSwitch = engine::GameClock().Now() + m_StayDuration;
  const int next = (m_CurrentIndex + 1) % static_cast<int>(m_Elements.size());
  engine::TweenValue(*this, static_cast<float>(std::exchange(m_CurrentIndex, next)),
                     static_cast<float>(next), {.duration = m_SwitchDuration},
                     [this](float index) { SetPosition(index); });
}

// One element is as wide as what the strip is seen through.
void TextSlideAnimator::SetPosition(float index) {
  const engine::Node* const window = GetNode().GetParent();
  if (!window || m_Elements.empty()) return;
  const float last = static_cast<float>(m_Elements.size() - 1);
  GetNode().SetAnchoredPosition({-window->GetSize().x * std::clamp(index, 0.0f, last), 0});
}

ENGINE_DESCRIBE(GameObjectToggle) {
  fields.Add("On", m_On);
  fields.Add("Off", m_Off);
}

void GameObjectToggle::Toggle(bool isOn) {
  m_On->SetActive(isOn);
  m_Off->SetActive(!isOn);
}

ENGINE_DESCRIBE(GameObjectToggleAnimator) {
  fields.Add("CycleDuration", m_CycleDuration);
  fields.Add("TrainLenght", m_TrainLenght);
}

void GameObjectToggleAnimator::OnAwake() {
  for (GameObjectToggle* toggle : GetNode().FindAllInChildren<GameObjectToggle>()) {
    m_Toggles.emplace_back(toggle);
  }
}

void GameObjectToggleAnimator::OnFrame() {
  const double part = std::fmod(engine::GameClock().Now() / m_CycleDuration, 1.0);
  for (int i = 0; const auto& toggle : m_Toggles) toggle->Toggle((part < 0.5) == (i++ % 2 == 0));
}

void GameObjectToggleAnimator::AnimateTrain(float progress) {
  const auto count = static_cast<float>(m_Toggles.size());
  const float length = static_cast<float>(m_TrainLenght) / count;
  for (int i = 0; const auto& toggle : m_Toggles) {
    const float place = static_cast<float>(i++) / count;
    toggle->Toggle(place > progress - length && place < progress);
  }
}

ENGINE_DESCRIBE(LoadingScreenIconAnimator) {
  fields.Add("Image", m_Image);
  fields.Add("RotationDuration", m_RotationDuration);
}

void LoadingScreenIconAnimator::OnFrame() {
  if (!m_Image || m_RotationDuration <= 0) return;
  m_ElapsedTime = std::fmod(m_ElapsedTime + engine::GameClock().DeltaTime(), m_RotationDuration);
  const float turn = engine::Evaluate(engine::Ease::InOutQuint, m_ElapsedTime / m_RotationDuration);
  m_Image->GetNode().SetAngle(-360 * turn);
}

}  // namespace velmora
