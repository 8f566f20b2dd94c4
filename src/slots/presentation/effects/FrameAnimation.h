#pragma once

#include "engine/data/Fields.h"
#include "engine/scene/Component.h"

namespace velmora {

// An effect of a symbol that follows a FrameAnimationController.
class FrameAnimationComponent : public engine::Component {
 public:
  // Each frame; from 0 to 1 in `loopTime` seconds.
  virtual void SetProgress(float progress, float loopTime) = 0;
  // Another loop begins.
  virtual void ResetProgress() {}
};

// Leads effects through loops of equal length.
class FrameAnimationController final : public engine::Component {
  ENGINE_TYPE(FrameAnimationController)

  void OnFrame() override;

  float m_LoopTime = 1;
  std::vector<engine::Ref<FrameAnimationComponent>> m_Animations;
  bool m_Update = true;
  float m_Time = 0;
};

}  // namespace velmora
