#include "framework/visuals/buttons/RefusedTap.h"

#include "engine/canvas/Button.h"
#include "engine/scene/Node.h"

namespace velmora {

ENGINE_DESCRIBE(RefusedTap) { fields.Add("Refused", m_Refused.GetStoredCalls()); }

void RefusedTap::OnPointerDown(const engine::PointerEvent&) {
  const auto* button = GetNode().Find<engine::Button>();
  m_IsRefused = button && !button->CanBeClicked();
}

void RefusedTap::OnPointerClick(const engine::PointerEvent&) {
  if (m_IsRefused) m_Refused.Emit();
}

}  // namespace velmora
