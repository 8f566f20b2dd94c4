#include "engine/canvas/AlphaGroup.h"

namespace engine {

ENGINE_DESCRIBE(AlphaGroup) {
  fields.Add("Alpha", m_Alpha);
  fields.Add("IsInteractable", m_IsInteractable);
  fields.Add("TakesTaps", m_TakesTaps);
}

void AlphaGroup::Apply(CanvasState& state) const {
  state.color.a *= m_Alpha;
  if (!m_TakesTaps) state.takesTaps = false;
}

}  // namespace engine
