#pragma once

#include "economy/boosters/BoosterService.h"
#include "framework/core/Listeners.h"
#include "slots/outcome/SlotComponents.h"
#include "slots/runtime/ISlotModule.h"
#include "slots/runtime/PlayerBetsService.h"
#include "slots/runtime/SpinSettlement.h"
#include "slots/runtime/states/ProcessExceptionsState.h"

namespace velmora {

class SlotComponentLocator;
class SlotDebugSpins;
class SlotVisitReport;

// The components that take the four seats of a spin.
struct SlotSeats {
  engine::Ref<ISlotWinListProvider> winListProvider;
  engine::Ref<ISlotWinMultiplierSelector> multiplierSelector;
  engine::Ref<ISlotPrototypeProvider> prototypeProvider;
  engine::Ref<IWinProcessor> winProcessor;
};

// The running slot of one visit: leads from state to state and decides each spin.
// SlotSettings::CreateSlot makes it. Its scene lets it register its dependencies and registers it,
// calls Start once and then OnUpdate every frame.
class SimpleSlot final : public engine::Object,
                         public ISlot,
                         public ISlotExceptionsHandler,
                         public IBetChangedListener,
                         public IInitializeWithContext<SimpleSlotContext> {
 public:
  using Modules = std::vector<std::shared_ptr<ISlotModule>>;
  SimpleSlot(const SlotSettings& settings, std::shared_ptr<SlotComponentLocator> components,
             Modules modules, SlotSeats seats);

  void RegisterDependencies(IDependencyManager& manager);
  void Initialize(engine::Ref<SimpleSlotContext> context) override;
  void DeInitialize() override;
  void Start();
  // False when the player has left.
  bool OnUpdate(float deltaTime);
  // Pays the player all that the slot still owes: for when the program ends.
  void Settle() { m_Settlement->Settle(); }
  // The scene goes to sleep, or ends.
  void Finish();

  const ISlotRuntimeData& Data() const override { return *m_SlotContext; }
  bool IsAsyncBusy() const override;
  const SlotStateMachine& StateMachine() const { return m_StateMachine; }
  const SlotSeats& Seats() const { return m_Seats; }

  void LogSlotException(SlotException error) override { m_Errors.push_back(std::move(error)); }
  void ProcessExceptions() override;

  void NewSpin() override;

  void RegisterPreProcessor(engine::Ref<ISlotSpinPreProcessor> preProcessor) override;
  void UnRegisterPreProcessor(engine::Ref<ISlotSpinPreProcessor> preProcessor) override;
  void RegisterPostProcessor(engine::Ref<ISlotSpinPostProcessor> postProcessor) override;
  void UnRegisterPostProcessor(engine::Ref<ISlotSpinPostProcessor> postProcessor) override;
  void RegisterSpinListener(engine::Ref<ISlotSpinListeners> listener) override;
  void UnRegisterSpinListener(engine::Ref<ISlotSpinListeners> listener) override;

  void AddFreeSpinSource(engine::Ref<IFreeSpinSource> source) override;
  void RegisterFreeSpinSourceChangeListener(
      engine::Ref<IFreeSpinSourceChangeListener> listener) override;
  void UnRegisterFreeSpinSourceChangeListener(
      engine::Ref<IFreeSpinSourceChangeListener> listener) override;
  void OnFeatureActive(bool active) override;

  bool CanRegisterSpinResultProvider() const override { return !m_CurrentSpinResultProvider; }
  void RegisterSpinResultProvider(engine::Ref<ISpinResultProvider> provider) override;
  void UnRegisterSpinResultProvider(engine::Ref<ISpinResultProvider> provider) override;

  // The slot's own results.
  std::shared_ptr<SpinResult> GetSpinResult() override;
  bool CanActivate(const WinTypeBase& winType) const override;
  void Activate(const WinTypeBase& winType) override;

  void OnBetChanged(const CurrencyValue& newBet, bool automaticMaxBet) override;
  void OnBetActiveChanged(bool) override {}

  // Testers: the next spin starts at once and shows this grid.
  void DebugSymbolGrid(const SymbolGrid& grid);

 private:
  void BuildBaseGraph();
  std::shared_ptr<SpinResult> MakeResult();
  void ApplyCoinBooster();
  void ConsumeFreeSpin();
  void UseBetOf(const IFreeSpinSource& source);
  void DropFinishedFreeSpinSource();
  void TellFreeSpinSource();

  const SlotSettings& m_SlotSettings;
  std::shared_ptr<SlotComponentLocator> m_ComponentLocator;
  Modules m_SlotModules;
  SlotSeats m_Seats;
  SlotStateMachine m_StateMachine;
  std::shared_ptr<SpinSettlement> m_Settlement = engine::Make<SpinSettlement>();
  std::shared_ptr<SlotDebugSpins> m_DebugSpins;
  std::shared_ptr<SlotVisitReport> m_Report;
  std::vector<SlotException> m_Errors;

  Listeners<ISlotSpinPreProcessor> m_SpinPreProcessors;
  Listeners<ISlotSpinPostProcessor> m_SpinPostProcessors;
  Listeners<ISlotSpinListeners> m_SpinListeners;
  Listeners<IFreeSpinSourceChangeListener> m_FreeSpinSourceListeners;
  engine::Ref<ISpinResultProvider> m_CurrentSpinResultProvider;  // none: the slot itself
  std::optional<WinMultiplier> m_NextSpinResultWinMultiplier;    // forced by a scripted win

  engine::Ref<SimpleSlotContext> m_SlotContext;
  engine::Ref<PlayerBetsService> m_BetsService;
  engine::Ref<BoosterService> m_BoosterService;  // may be missing
};

}  // namespace velmora
