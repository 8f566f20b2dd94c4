#pragma once

#include "slots/cascade/IZorvathFeatureGameAnimationsProvider.h"
#include "slots/cascade/ZorvathFeatureGameContext.h"
#include "slots/features/FeatureGameStates.h"
#include "slots/runtime/states/ProcessWinSlotState.h"
#include "slots/runtime/states/SpinSlotState.h"

// The states of free spins with cascades.
namespace velmora {

class ZorvathFeatureGameStartState final : public SpinnableFeatureGameStartState {
 public:
  ZorvathFeatureGameStartState(ISlot& slot, ZorvathFeatureGameContext& context)
      : SpinnableFeatureGameStartState(slot, context), m_Context(context) {}

 private:
  int GetStartFreeSpins() const override { return m_Context.StartFreeSpinCount; }
  engine::Task<> ShowFeatureStartScreen() override;

  ZorvathFeatureGameContext& m_Context;
};

class ZorvathFeatureGameExtensionState final : public SpinnableFeatureGameExtendState {
 public:
  ZorvathFeatureGameExtensionState(ISlot& slot, ZorvathFeatureGameContext& context)
      : SpinnableFeatureGameExtendState(slot, context), m_Context(context) {}

 private:
  int ExtendedFreeSpins() const override;
  engine::Task<> ShowFeatureStartScreen() override;

  ZorvathFeatureGameContext& m_Context;
};

class ZorvathFeatureGameFinishState final : public SpinnableFeatureGameFinishState {
 public:
  ZorvathFeatureGameFinishState(ISlot& slot, ZorvathFeatureGameContext& context)
      : SpinnableFeatureGameFinishState(slot, context) {}

 private:
  engine::Task<> ShowFeatureFinishScreen() override;
};

class ZorvathFeatureGameSpinState final : public SpinSlotState {
 public:
  explicit ZorvathFeatureGameSpinState(ISlot& slot) : SpinSlotState(slot) {}
  void Initialize(engine::Ref<ISlotContext> context) override;

 private:
  std::shared_ptr<AnimationCommand> GetSpinAnimation() override;

  engine::Ref<IZorvathFeatureGameAnimationsProvider> m_FeatureAnimations;
};

// Also for lost spins, whose scatters may bring more.
class ZorvathFeatureWinState final : public ProcessWinSlotState {
 public:
  explicit ZorvathFeatureWinState(ISlot& slot) : ProcessWinSlotState(slot, false) {}
  void Initialize(engine::Ref<ISlotContext> context) override;

 private:
  std::shared_ptr<AnimationCommand> GetWinAnimationCommand() override;
  // No screen covers a high win here.
  bool IsSkippable() const override { return true; }

  engine::Ref<IZorvathFeatureGameAnimationsProvider> m_FeatureAnimations;
};

}  // namespace velmora
