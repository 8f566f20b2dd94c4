#pragma once

#include "framework/animation/SimpleFullAnimationSetup.h"
#include "slots/reels/conditions/AggregatedConditionSetup.h"
#include "slots/reels/SlotAnimator.h"

namespace velmora {

// Animations that data describes, and when each plays:
//
//   "SymbolFullAnimationSetupComponent": {"States": [
//     {"PlayCondition": {"Condition": "When-ReelStops-------A"},
//      "AnimationItems": [{"$type": "PlayPuppetAnimationItem", "Puppet": "Puppet", "Clip":
//      "land"}]}]}
//
// The subclass says of which moments it hears: those of the whole slot, a reel or a symbol.
class BaseFullAnimationSetupComponent : public engine::Component, public ISlotAnimatorComponent {
 public:
  bool ShouldPlay(const SlotAnimationContext& context) const override;
  std::shared_ptr<AnimationCommand> GetAnimationTask(const SlotAnimationContext& context) override;

  // Skip what plays. Once that is cleared, a state that waits for its last animation may start
  // again.
  void ForceCompleteAnimTask(int index) { ForceComplete(index, false); }
  void ForceCompleteAndClearAnimTask(int index) { ForceComplete(index, true); }
  void ForceCompleteAllPlayingTasks(bool clearAnimTask = true);

 protected:
  virtual bool IsContext(const SlotAnimationContext& context) const = 0;
  void DescribeTo(engine::Fields& fields);

 private:
  struct StateAnimations {
    AggregatedConditionSetup PlayCondition;
    SimpleFullAnimationSetup Animation;
    float StartDelay = 0;  // seconds
    // Starts only while its last animation is in one of these; none: always.
    std::vector<AnimationCommandStatus> StartableStates;
    std::shared_ptr<AnimationCommand> currentTask;

    bool ShouldPlay(const SlotAnimationContext& context) const;
    std::shared_ptr<AnimationCommand> GetAnimationTask(const SlotAnimationContext& context);
    void ForceCompletePlayingTask(bool clear);
    void DescribeTo(engine::Fields& fields);
  };
  void ForceComplete(int index, bool clear);

  bool m_Enable = true;
  std::vector<StateAnimations> m_States;
};

template <typename TContext>
class FullAnimationSetupComponentFor : public BaseFullAnimationSetupComponent {
  bool IsContext(const SlotAnimationContext& context) const final {
    return dynamic_cast<const TContext*>(&context);
  }
};

class SlotFullAnimationSetupComponent final
    : public FullAnimationSetupComponentFor<SlotAnimationContext> {
  ENGINE_TYPE(SlotFullAnimationSetupComponent)
};
class CylinderFullFeatureAnimationSetupComponent final
    : public FullAnimationSetupComponentFor<CylinderSlotAnimationContext> {
  ENGINE_TYPE(CylinderFullFeatureAnimationSetupComponent)
};
class SymbolFullAnimationSetupComponent final
    : public FullAnimationSetupComponentFor<SymbolSlotAnimationContext> {
  ENGINE_TYPE(SymbolFullAnimationSetupComponent)
};
class FeatureGameFullAnimationSetupComponent final
    : public FullAnimationSetupComponentFor<FeatureGameAnimationContext> {
  ENGINE_TYPE(FeatureGameFullAnimationSetupComponent)
};

}  // namespace velmora
