#pragma once

#include "framework/core/IDebugService.h"
#include "framework/random/SeedRandom.h"
#include "slots/collecting/ISlotCollectingModule.h"
#include "slots/features/ISlotFeatureBlocker.h"
#include "slots/outcome/SlotComponents.h"
#include "slots/runtime/ISlotAnimationsProvider.h"
#include "slots/runtime/ISlotModule.h"

namespace velmora {

// Puts coins on cells of each spin that win nothing, and fills the meter with them. From a full one
// the slot goes on to the game, which a derived class plays.
class CollectingModuleBase : public engine::Object,
                             public ISlotModule,
                             public ISlotCollectingModule,
                             public ISlotFeatureBlocker,
                             public ISlotSpinPostProcessor,
                             public IInitializeWithContextAsync<ISlotContext>,
                             public IDebugCommandsProvider {
 public:
  const SimpleCollectingGameSettings& CollectingSettings() const override { return m_Settings; }
  CollectingContextBase& ModuleContext() override { return *m_Context; }
  void RegisterBusyAnimator(engine::Ref<IIsAsyncBusy> animator) override {
    m_BusyAnimators.push_back(std::move(animator));
  }
  bool IsBusyWithAnimations() const;
  bool IsBlocked() const override { return m_Context->IsCollectingFull(); }

  void RegisterDependencies(IDependencyManager& manager) override;
  void Setup(ISlot& slot, SlotStateMachine& machine) override;
  void TearDown(ISlot& slot, SlotStateMachine& machine) override;
  engine::Task<> InitializeAsync(engine::Ref<ISlotContext> context) override;
  void DeInitialize() override {}

  int SpinPostprocessPriority() const override { return -10; }
  std::shared_ptr<SpinResult> PostProcessSpinResult(std::shared_ptr<SpinResult> result) override;

  // From the full meter to a win of the slot, which waits to be paid. It ends well, whatever fails.
  virtual engine::Task<> PlayModuleGame() = 0;

  void RegisterDebugCommands(IDebugService& debugService) override;
  void UnregisterDebugCommands(IDebugService& debugService) override;

 protected:
  CollectingModuleBase(const SimpleCollectingGameSettings& settings,
                       std::shared_ptr<CollectingContextBase> context,
                       std::optional<std::int32_t> seed);

  ICollectingAnimationProvider* AnimationProvider() const { return m_CollectingAnimations.Get(); }

 private:
  CurrencyValue DrawSymbolValue();
  void DebugFill(int count);

  const SimpleCollectingGameSettings& m_Settings;
  std::shared_ptr<CollectingContextBase> m_Context;
  SeedRandom m_Random;  // chooses the cells
  std::unique_ptr<IRandomSelector<std::int32_t>> m_SymbolCountSelector;
  std::unique_ptr<IRandomSelector<std::int32_t>> m_SymbolBetPromileSelector;
  std::vector<engine::Ref<IIsAsyncBusy>> m_BusyAnimators;

  engine::Ref<ISlot> m_Slot;
  engine::Ref<IWinProcessor> m_WinProcessor;
  engine::Ref<ISlotAnimationsProvider> m_SlotAnimations;
  engine::Ref<ICollectingAnimationProvider> m_CollectingAnimations;  // may be missing
};

}  // namespace velmora
