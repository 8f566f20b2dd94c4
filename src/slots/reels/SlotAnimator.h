#pragma once

#include "engine/scene/Component.h"
#include "framework/animation/AnimationCommand.h"
#include "slots/reels/AnimationContexts.h"

namespace velmora {

// A part of a slot that moves, glows or sounds at certain moments.
class ISlotAnimatorComponent {
 public:
  virtual ~ISlotAnimatorComponent() = default;
  virtual bool ShouldPlay(const SlotAnimationContext& context) const = 0;
  // A new command; only asked for after ShouldPlay said yes.
  virtual std::shared_ptr<AnimationCommand> GetAnimationTask(
      const SlotAnimationContext& context) = 0;
};

// Animates what lies on and below its node, through the animator components there.
class SlotAnimatorController : public engine::Component {
 public:
  // Those that want to play, together; never null.
  virtual std::shared_ptr<AnimationCommand> GetAnimationTask(const SlotAnimationContext& context);

 protected:
  void GatherAnimatorComponents();

 private:
  std::vector<engine::Ref<ISlotAnimatorComponent>> m_AnimatorComponents;
};

}  // namespace velmora
