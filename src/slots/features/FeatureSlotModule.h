#pragma once

#include "framework/core/IDebugService.h"
#include "framework/messages/Messages.h"
#include "framework/random/SeedRandom.h"
#include "framework/screens/ScreenWidget.h"
#include "slots/features/ISlotFeatureBlocker.h"
#include "slots/features/ISlotScreenComponent.h"
#include "slots/outcome/SlotComponents.h"
#include "slots/runtime/analytics/FeatureRunReport.h"
#include "slots/runtime/FeatureGameContext.h"
#include "slots/runtime/ISlotAnimationsProvider.h"
#include "slots/runtime/ISlotModule.h"
#include "slots/runtime/ISlotView.h"
#include "slots/runtime/SlotContext.h"
#include "slots/screens/SlotScreenComponentDefinition.h"

namespace velmora {

class FeatureGamePurchase;
class IdleSlotState;
class SlotUserData;
class WinlinesWithClaimSlotState;

// The base of feature games. It decides when one starts: by chance, by a scripted win, when it was
// bought or when a tester wants it. From that spin on it makes the slot's results, until its
// context says that the game is over. docs/slots.md tells what a feature game adds.
class FeatureSlotModule : public engine::Object,
                          public ISlotModule,
                          public ISlotFeatureBlocker,
                          public ISpinResultProvider,
                          public ISlotSpinPreProcessor,
                          public ISlotSpinListeners,
                          public IInitializeWithContextAsync<ISlotContext>,
                          public IDebugCommandsProvider {
 public:
  const std::shared_ptr<FeatureGameContext>& Context() const { return m_FeatureContext; }
  bool IsBlocked() const override {
    return m_FeatureContext->GameActive() || m_FeatureContext->ShouldTrigger();
  }

  // Whether the next spin may start the game; StartFeatureGame lets it.
  virtual bool CanStartFeatureGame() const;
  virtual void StartFeatureGame();

  void RegisterDependencies(IDependencyManager& manager) override;
  void Setup(ISlot& slot, SlotStateMachine& machine) override;
  void TearDown(ISlot& slot, SlotStateMachine& machine) override;
  engine::Task<> InitializeAsync(engine::Ref<ISlotContext> context) override;
  void DeInitialize() override;

  void PreProcessSpin() override;
  void OnSpin(const ISlotRuntimeData& slotData, std::int64_t maxUnlockedBet) override;
  bool CanActivate(const WinTypeBase& winType) const override;
  void Activate(const WinTypeBase& winType) override;

  void RegisterDebugCommands(IDebugService& debugService) override;
  void UnregisterDebugCommands(IDebugService& debugService) override;

 protected:
  FeatureSlotModule(const FeatureGameSettings& settings,
                    std::shared_ptr<FeatureGameContext> context, std::optional<std::int32_t> seed)
      : m_Settings(settings), m_FeatureContext(std::move(context)), m_Random(seed) {}

  // However a spin has ended, the slot's idle state leads on when this is due: to a game that the
  // spin has brought, or to its end.
  void GoOnFromIdle(SlotStateMachine& machine, std::shared_ptr<IState> to,
                    std::function<bool()> isDue);

  // What the spin that starts the game would show without it.
  std::shared_ptr<SpinResult> GetFeatureStartSpinResult();

  // Once, when the slot opens. All games come with what sells them, unless they have no price.
  virtual engine::Task<> InitializeScreenComponents(engine::Ref<ISlotView> slotView);
  // Widgets come hidden, and each gets what it asks for: see ISlotScreenComponent.
  template <typename TContext>
  engine::Task<> AddScreenComponents(engine::Ref<ISlotView> slotView,
                                     std::vector<SlotScreenComponentDefinition> components,
                                     engine::Ref<TContext> context);

  // For testers.
  virtual void DebugSkipFeatureGame();
  void AddDebugButton(IDebugService& debugService, std::string_view name,
                      std::function<void()> action) const;

  ISlot& GetSlot() const { return *m_Slot; }
  ISlotAnimationsProvider& GetAnimationProvider() const { return *m_AnimationProvider; }

 private:
  bool IsReadyToSpin() const;
  float StartChancePercent() const;
  void OnFeatureGameActivation(bool active, FeatureGameContext& context);
  void OnFeatureGameFinishClaim(FeatureGameContext&) { m_Report->End(); }
  void DebugStartFeatureGame(std::optional<WinMultiplier> win);

  const FeatureGameSettings& m_Settings;
  std::shared_ptr<FeatureGameContext> m_FeatureContext;
  std::shared_ptr<FeatureGamePurchase> m_Purchase;
  SeedRandom m_Random;  // for the chance to start
  bool m_MakesResults = false;
  bool m_WillStartFeatureGame = false;  // a tester wants it
  std::optional<WinMultiplier> m_DebugPreferredStartWin;

  engine::Ref<ISlot> m_Slot;
  engine::Ref<IdleSlotState> m_IdleState;
  engine::Ref<WinlinesWithClaimSlotState> m_WinlinesWithClaimState;

  engine::Ref<GeneralSlotSettings> m_GeneralSlotSettings;
  engine::Ref<MessageBroker> m_Messages;
  engine::Ref<ISlotAnimationsProvider> m_AnimationProvider;
  engine::Ref<ISlotPrototypeProvider> m_PrototypeProvider;
  engine::Ref<ISlotWinListProvider> m_WinListProvider;
  engine::Ref<IWinProcessor> m_WinProcessor;
  engine::Ref<SlotUserData> m_SlotUserData;
  std::shared_ptr<FeatureRunReport> m_Report = engine::Make<FeatureRunReport>();
};

template <typename TContext>
engine::Task<> FeatureSlotModule::AddScreenComponents(
    engine::Ref<ISlotView> slotView, std::vector<SlotScreenComponentDefinition> components,
    engine::Ref<TContext> context) {
  for (const SlotScreenComponentDefinition& each : components) {
    const engine::Ref<ScreenWidget> widget =
        co_await slotView->InstantiateComponent(each.Prefab.Key(), each.Placement, false);
    const auto give = [&widget]<typename T>(T& what) {
      if (auto* wants = dynamic_cast<ISlotScreenComponent<T>*>(widget.Get())) {
        wants->SetContext(what);
      }
    };
    give(*context);
    give(static_cast<FeatureGameContext&>(*context));
    give(GetSlot());
  }
}

}  // namespace velmora
