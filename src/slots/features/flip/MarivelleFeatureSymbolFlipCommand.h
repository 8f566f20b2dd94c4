#pragma once

#include "framework/animation/AnimationCommand.h"
#include "slots/reels/AnimationContexts.h"

namespace velmora {

class ReelSpinAnimator;
class SymbolWidget;

// Brings the new result into a reel that stands still: all its symbols hide, others take their
// places, and from the top on these show one after another. How they hide and show is up to each
// symbol's animator components, which play at the start and at the end of a spin.
class MarivelleFeatureSymbolFlipCommand final : public AnimationCommand {
 public:
  // They hide after startDelay, so that a wave can run over the reels. Each shows revealDelay after
  // the one before; in seconds.
  MarivelleFeatureSymbolFlipCommand(int reelIndex, engine::Ref<ReelSpinAnimator> reel,
                                    const SlotAnimationContext& context, double revealDelay,
                                    double startDelay);

  // What is still hidden shows at once.
  void ForceComplete() override;

 private:
  engine::Task<> PlayInternal() override;
  void PutNewSymbols();
  // Of the placed symbols, from the top on.
  AnimationCommands GetSymbolAnimations(SpinPhase phase) const;
  std::shared_ptr<AnimationCommand> GetSymbolAnimation(SymbolWidget& symbol, int row,
                                                       SpinPhase phase) const;
  std::shared_ptr<AnimationCommand> Skippable(std::shared_ptr<AnimationCommand> command);

  int m_ReelIndex;
  engine::Ref<ReelSpinAnimator> m_Reel;
  SlotAnimationContext m_SlotAnimationContext;
  double m_RevealSymbolDelay;
  double m_CylinderStartDelay;
  AnimationCommands m_Skippable;
};

}  // namespace velmora
