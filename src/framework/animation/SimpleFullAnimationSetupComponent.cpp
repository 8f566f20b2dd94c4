#include "framework/animation/SimpleFullAnimationSetupComponent.h"

namespace velmora {

ENGINE_DESCRIBE(SimpleFullAnimationSetupComponent) {
  fields.Add("m_AnimationSetup", m_AnimationSetup);
}

ENGINE_OPERATION(SimpleFullAnimationSetupComponent, PlayAndForget);

}  // namespace velmora
