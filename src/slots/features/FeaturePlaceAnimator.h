#pragma once

#include "engine/scene/Node.h"
#include "slots/presentation/SlotPlace.h"
#include "slots/reels/SlotAnimator.h"

namespace velmora {

// Takes the machine to the place of the slot's feature game and back. While the game makes its
// promise one sees the place alone.
class FeaturePlaceAnimator final : public engine::Component, public ISlotAnimatorComponent {
  ENGINE_TYPE(FeaturePlaceAnimator)
 public:
  bool ShouldPlay(const SlotAnimationContext& context) const override;
  std::shared_ptr<AnimationCommand> GetAnimationTask(const SlotAnimationContext& context) override;

 private:
  engine::Task<> Arrive();
  engine::Task<> Leave();
  void FadeMachine(float to, float seconds);

  engine::Ref<SlotPlace> m_Place;
  std::vector<engine::Ref<engine::Node>> m_Machine;  // all of it that is no part of the views
};

}  // namespace velmora
