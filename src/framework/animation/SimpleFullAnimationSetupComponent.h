#pragma once

#include "engine/data/Fields.h"
#include "engine/scene/Component.h"
#include "framework/animation/SimpleFullAnimationSetup.h"

namespace velmora {

// An animation that stands by itself in a template, for events to play: ["Star", "PlayAndForget"].
class SimpleFullAnimationSetupComponent final : public engine::Component {
  ENGINE_TYPE(SimpleFullAnimationSetupComponent)
 public:
  const SimpleFullAnimationSetup& GetSetup() const { return m_AnimationSetup; }
  void PlayAndForget() { m_AnimationSetup.Play(); }

 private:
  SimpleFullAnimationSetup m_AnimationSetup;
};

}  // namespace velmora
