#pragma once

#include "engine/scene/Node.h"
#include "slots/presentation/SlotPlace.h"
#include "slots/reels/SlotAnimator.h"
#include "slots/runtime/FreeSpinsFeatureGameContext.h"
#include "slots/runtime/ISlotVisual.h"

namespace velmora {

// Takes the machine to the place of the slot's feature game and back. While the game makes its
// promise one sees the place alone. Something there may rise from the first free spin to the last,
// and more of it may show. The old place returns with the symbols that began it all.
class FeaturePlaceAnimator final : public engine::Component, public ISlotAnimatorComponent {
  ENGINE_TYPE(FeaturePlaceAnimator)
 public:
  bool ShouldPlay(const SlotAnimationContext& context) const override;
  std::shared_ptr<AnimationCommand> GetAnimationTask(const SlotAnimationContext& context) override;

 private:
  engine::Task<> Arrive(engine::Ref<FeatureGameContext> game);
  engine::Task<> Leave(engine::Ref<FeatureGameContext> game, engine::Ref<ISlotVisual> reels);
  void FadeReels(float to, float seconds);
  void FadeMachine(float to, float seconds);
  void OnSpinsChanged(FreeSpinSource& spins);
  void ShowStages(const engine::Node& view, float done);

  engine::Ref<SlotPlace> m_Place;
  std::vector<engine::Ref<engine::Node>> m_Machine;  // all of it that is no part of the views
  std::string m_Rising;                              // a path in the feature's view; may be empty
  float m_RiseHeight = 100;
  std::vector<std::string> m_Stages;  // paths there: each shows after a further part of the ride
};

}  // namespace velmora
