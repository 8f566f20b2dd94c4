#include "slots/presentation/effects/SymbolAnimationController.h"

#include <algorithm>

#include "engine/scene/EventList.h"

namespace velmora {

ENGINE_DESCRIBE(SymbolAnimationController) {
  fields.Add("m_PlayableAnimation", m_PlayableAnimation);
  fields.Add("m_Animations", m_Animations);
}
ENGINE_VALUE_OPERATION(SymbolAnimationController, PlayAnimation,
                       SymbolAnimationController::AnimationType);

void SymbolAnimationController::AnimationSetup::DescribeTo(engine::Fields& fields) {
  fields.Add("m_Type", m_Type);
  fields.Add("m_Clip", m_Clip);
  fields.Add("m_Events", m_Events);
}

void SymbolAnimationController::PlayAnimation(AnimationType type) {
  if (!m_PlayableAnimation) return;
  const auto setup = std::ranges::find(m_Animations, type, &AnimationSetup::m_Type);
  if (setup != m_Animations.end()) m_PlayableAnimation->ChangeClip(setup->m_Clip, setup->m_Events);
  m_PlayableAnimation->Play();
}

}  // namespace velmora
