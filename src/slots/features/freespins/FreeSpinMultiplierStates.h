#pragma once

#include "slots/features/FeatureGameStates.h"
#include "slots/features/freespins/FreeSpinMultiplierFeatureGameContext.h"
#include "slots/features/freespins/IFreeSpinMultiplierFeatureGameAnimationProvider.h"
#include "slots/runtime/states/ProcessWinSlotState.h"
#include "slots/runtime/states/SpinSlotState.h"

// The states of free spins with a multiplier, also of one that climbs.
namespace velmora {

class FreeSpinMultiplierGameStartState final : public SpinnableFeatureGameStartState {
 public:
  // What the popup promises; the settings' own multiplier if nothing else is given.
  using Multiplier = std::function<WinMultiplier()>;

  FreeSpinMultiplierGameStartState(ISlot& slot, FreeSpinMultiplierFeatureGameContext& context,
                                   Multiplier multiplier = nullptr)
      : SpinnableFeatureGameStartState(slot, context),
        m_Context(context),
        m_Multiplier(std::move(multiplier)) {}

 private:
  int GetStartFreeSpins() const override { return m_Context.Settings.FreeSpins; }
  engine::Task<> ShowFeatureStartScreen() override;

  FreeSpinMultiplierFeatureGameContext& m_Context;
  Multiplier m_Multiplier;
};

class FreeSpinMultiplierGameExtensionState final : public SpinnableFeatureGameExtendState {
 public:
  using Multiplier = FreeSpinMultiplierGameStartState::Multiplier;

  FreeSpinMultiplierGameExtensionState(ISlot& slot, FreeSpinMultiplierFeatureGameContext& context,
                                       Multiplier multiplier = nullptr)
      : SpinnableFeatureGameExtendState(slot, context),
        m_Context(context),
        m_Multiplier(std::move(multiplier)) {}

  void Initialize(engine::Ref<ISlotContext> context) override;

 private:
  int ExtendedFreeSpins() const override { return m_Context.Settings.FreeSpins; }
  engine::Task<> ShowFeatureStartScreen() override;
  engine::Task<> OnAfterTransition() override;

  FreeSpinMultiplierFeatureGameContext& m_Context;
  Multiplier m_Multiplier;
  engine::Ref<IFreeSpinMultiplierFeatureGameAnimationProvider> m_FeatureAnimations;
};

class FreeSpinMultiplierGameFinishState final : public SpinnableFeatureGameFinishState {
 public:
  FreeSpinMultiplierGameFinishState(ISlot& slot, FreeSpinMultiplierFeatureGameContext& context)
      : SpinnableFeatureGameFinishState(slot, context) {}

 private:
  engine::Task<> ShowFeatureFinishScreen() override;
};

// Spins and wins as the feature shows them, if it has a way of its own.
class FreeSpinMultiplierGameSpinState final : public SpinSlotState {
 public:
  explicit FreeSpinMultiplierGameSpinState(ISlot& slot) : SpinSlotState(slot) {}
  void Initialize(engine::Ref<ISlotContext> context) override;

 private:
  std::shared_ptr<AnimationCommand> GetSpinAnimation() override;

  engine::Ref<IFreeSpinMultiplierFeatureGameAnimationProvider> m_FeatureAnimations;
};

class FreeSpinMultiplierProcessWinState final : public ProcessWinSlotState {
 public:
  explicit FreeSpinMultiplierProcessWinState(ISlot& slot) : ProcessWinSlotState(slot, true) {}
  void Initialize(engine::Ref<ISlotContext> context) override;

 private:
  std::shared_ptr<AnimationCommand> GetWinAnimationCommand() override;
  // No screen covers a high win here.
  bool IsSkippable() const override { return true; }

  engine::Ref<IFreeSpinMultiplierFeatureGameAnimationProvider> m_FeatureAnimations;
};

}  // namespace velmora
