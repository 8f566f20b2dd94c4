#pragma once

#include "slots/features/FeatureGameStates.h"
#include "slots/flooding/IFloodingFeatureGameAnimationsProvider.h"
#include "slots/flooding/SymbolFloodingFeatureGameContext.h"
#include "slots/runtime/states/ProcessWinSlotState.h"

// The states of free spins with floods.
namespace velmora {

class SymbolFloodingGameStartState final : public SpinnableFeatureGameStartState,
                                           public IIsAsyncBusy {
 public:
  SymbolFloodingGameStartState(ISlot& slot, SymbolFloodingFeatureGameContext& context)
      : SpinnableFeatureGameStartState(slot, context), m_Context(context) {}
  bool IsAsyncBusy() const override { return !Finished(); }

 private:
  int GetStartFreeSpins() const override { return m_Context.Settings.FeatureSpins; }
  // Ends when the ride is there, too.
  engine::Task<> ShowFeatureStartScreen() override;
  void OnAfterTransition() override;

  SymbolFloodingFeatureGameContext& m_Context;
};

class SymbolFloodingGameExtendState final : public SpinnableFeatureGameExtendState,
                                            public IIsAsyncBusy {
 public:
  SymbolFloodingGameExtendState(ISlot& slot, SymbolFloodingFeatureGameContext& context)
      : SpinnableFeatureGameExtendState(slot, context), m_Context(context) {}
  bool IsAsyncBusy() const override { return !Finished(); }

 private:
  int ExtendedFreeSpins() const override { return m_Context.Settings.FeatureSpins; }
  engine::Task<> ShowFeatureStartScreen() override;
  engine::Task<> OnAfterTransition() override;

  SymbolFloodingFeatureGameContext& m_Context;
};

class SymbolFloodingGameFinishState final : public SpinnableFeatureGameFinishState {
 public:
  SymbolFloodingGameFinishState(ISlot& slot, SymbolFloodingFeatureGameContext& context)
      : SpinnableFeatureGameFinishState(slot, context), m_Context(context) {}

 private:
  engine::Task<> ShowFeatureFinishScreen() override;

  SymbolFloodingFeatureGameContext& m_Context;
};

// Shows what a free spin has won: the clean grid, then flood after flood.
class SymbolFloodingProcessWinState final : public ProcessWinSlotState {
 public:
  SymbolFloodingProcessWinState(ISlot& slot, SymbolFloodingFeatureGameContext& context)
      : ProcessWinSlotState(slot, true), m_FeatureGameContext(context) {}
  void Initialize(engine::Ref<ISlotContext> context) override;

 private:
  engine::Task<> ProcessWin() override;
  void Exit() override;
  // No screen covers a high win here.
  bool IsSkippable() const override { return true; }

  engine::Task<> ProcessFeatureGame(SymbolFloodingPrototype spin);
  engine::Task<> PlayStep(std::shared_ptr<AnimationCommand> animation);
  void ShowGrid(const SpinResult& result);

  SymbolFloodingFeatureGameContext& m_FeatureGameContext;
  engine::Ref<IFloodingFeatureGameAnimationsProvider> m_FeatureAnimations;
  bool m_Skip = false;  // the player is in a hurry
};

}  // namespace velmora
