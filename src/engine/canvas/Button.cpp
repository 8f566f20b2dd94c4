#include "engine/canvas/Button.h"

#include <algorithm>

#include "engine/canvas/AlphaGroup.h"
#include "engine/scene/Node.h"
#include "engine/time/Clock.h"

namespace engine {

ENGINE_DESCRIBE(Button) {
  fields.Add("IsInteractable", m_IsInteractable);
  fields.Add("Colors", m_Colors);
  fields.Add("SinkDepth", m_SinkDepth);
  fields.Add("Clicked", clicked.GetStoredCalls());
}

bool Button::CanBeClicked() const {
  if (!m_IsInteractable || !IsActiveAndEnabled()) return false;
  for (const Node* node = &GetNode(); node; node = node->GetParent()) {
    const auto* group = node->Find<AlphaGroup>();
    if (group && group->IsEnabled() && !group->IsInteractable()) return false;
  }
  return true;
}

void Button::Click() {
  if (CanBeClicked()) clicked.Emit();
}

void Button::OnPointerDown(const PointerEvent& event) {
  if (!CanBeClicked()) return;
  m_IsPressed = true;
  m_ChangedAt = GameClock().RealNow();
}

void Button::OnPointerUp(const PointerEvent& event) {
  if (!m_IsPressed) return;
  m_IsPressed = false;
  m_ChangedAt = GameClock().RealNow();
}

void Button::Apply(CanvasState& state) const {
  state.color = state.color * (!m_IsInteractable ? m_Colors.disabled
                               : m_IsPressed     ? m_Colors.pressed
                                                 : m_Colors.normal);
  constexpr float kSinkTime = 0.06f;
  const float passed = Clamp01(float(GameClock().RealNow() - m_ChangedAt) / kSinkTime);
  const float depth = m_SinkDepth * (m_IsPressed ? passed : 1 - passed);
  const float height = GetNode().GetSize().y;
  if (m_ChangedAt < 0 || depth <= 0 || height <= m_SinkDepth) return;
  // Squeezed towards the lower edge, which stays where it is.
  const float bottom = GetNode().GetWorldCorners()[0].y;
  const float squeeze = 1 - depth / height;
  m_Bend = Matrix4();
  m_Bend.m[5] = squeeze;
  m_Bend.m[13] = bottom * (1 - squeeze);
  state.bend = &m_Bend;
}

}  // namespace engine
