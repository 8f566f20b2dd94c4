#include "framework/visuals/buttons/RefusedTap.h"

#include "engine/canvas/Button.h"
#include "engine/scene/Node.h"

namespace velmora {

ENGINE_DESCRIBE(RefusedTap) { fields.Add("Refused", m_Refused.GetStoredCalls()); }

// The button hears of a tap last: one that works may switch it off.
void RefusedTap::OnPointerClick(const engine::PointerEvent&) {
  const auto* button = GetNode().Find<engine::Button>();
  if (button && !button->CanBeClicked()) m_Refused.Emit();
}

}  // namespace velmora
