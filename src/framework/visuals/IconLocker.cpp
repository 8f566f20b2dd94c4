#include "framework/visuals/IconLocker.h"

#include "engine/motion/TweenAnimator.h"
#include "framework/animation/ClipAnimator.h"
#include "framework/visuals/animators/ShinyAnimator.h"

namespace velmora {

ENGINE_DESCRIBE(IconLocker) {
  fields.Add("LockedColor", m_LockedColor);
  fields.Add("ToDisableOnLock", m_ToDisableOnLock);
}

void IconLocker::Apply(engine::CanvasState& state) const {
  if (m_IsLocked) state.color = state.color * m_LockedColor;
}

void IconLocker::UpdateLockState(bool locked) {
  m_IsLocked = locked;
  for (ShinyAnimator* shine : GetNode().FindAllInChildren<ShinyAnimator>()) {
    shine->SetEnabled(!locked);
  }
  for (ClipAnimator* clips : GetNode().FindAllInChildren<ClipAnimator>())
    clips->SetEnabled(!locked);
  for (auto* tweens : GetNode().FindAllInChildren<engine::TweenAnimator>()) {
    tweens->SetEnabled(!locked);
    if (!locked && !tweens->IsPlaying()) tweens->Play();
  }
  for (const auto& node : m_ToDisableOnLock) {
    if (node) node->SetActive(!locked);
  }
}

}  // namespace velmora
