#pragma once

#include "slots/features/FeatureGameStates.h"
#include "slots/features/ladder/ProgressiveFreeSpinMultiplierFeatureAnimationProvider.h"
#include "slots/features/ladder/ProgressiveFreeSpinMultiplierFeatureGameContext.h"
#include "slots/runtime/states/PrepareSpinSlotState.h"

// What the ladder adds to the states of free spins with a multiplier.
namespace velmora {

// Shows the ladder before the first free spin.
class ProgressiveFreeSpinMultiplierGameStartState : public FeatureGameState {
 public:
  ProgressiveFreeSpinMultiplierGameStartState(
      ISlot& slot, ProgressiveFreeSpinMultiplierFeatureGameContext& context)
      : FeatureGameState(slot, context) {}

  void Initialize(engine::Ref<ISlotContext> context) override;

 protected:
  using Animations = ProgressiveFreeSpinMultiplierFeatureAnimationProvider;

  engine::Task<> Play() override;
  virtual std::shared_ptr<AnimationCommand> GetAnimation(Animations& animations) const {
    return animations.GetFeatureWidgetActivationAnimation();
  }

 private:
  engine::Ref<Animations> m_FeatureAnimationProvider;  // may be missing
};

// Puts it away after the last.
class ProgressiveFreeSpinMultiplierGameFinishState final
    : public ProgressiveFreeSpinMultiplierGameStartState {
 public:
  using ProgressiveFreeSpinMultiplierGameStartState::ProgressiveFreeSpinMultiplierGameStartState;

 private:
  std::shared_ptr<AnimationCommand> GetAnimation(Animations& animations) const override {
    return animations.GetFeatureWidgetDeactivationAnimation();
  }
};

// Climbs the next step.
class ProgressiveFreeSpinMultiplierPrepareSpinState final : public PrepareSpinSlotState {
 public:
  ProgressiveFreeSpinMultiplierPrepareSpinState(
      ISlot& slot, ProgressiveFreeSpinMultiplierFeatureGameContext& context)
      : PrepareSpinSlotState(slot), m_FeatureGameContext(context) {}

 private:
  void OnPrepareSpin() override { m_FeatureGameContext.IncreaseMultiplierIndex(); }

  ProgressiveFreeSpinMultiplierFeatureGameContext& m_FeatureGameContext;
};

}  // namespace velmora
