/*
 * Declares the module that offers the gamble and the settings that create it. Initialize has to
 * come before the first state change, which uses the broker and the services fetched there. Setup
 * and TearDown form a pair around the connection to the state machine.
 */
#pragma once

#include "slots/features/gamble/RiskWinSlotState.h"
#include "slots/outcome/SlotModuleSetting.h"
#include "slots/runtime/ISlotModule.h"

namespace velmora {

class RedBlackRiskGameSlotModuleSettings final : public SlotModuleSetting {
  ENGINE_TYPE(RedBlackRiskGameSlotModuleSettings)
 public:
  std::shared_ptr<ISlotModule> CreateModule(const SlotSettings& slotSettings,
                                            std::optional<std::int32_t> seed) const override;

  RiskGameSelectorSetup RiskGameSelector;  // which colour comes up
};

// Offers the gamble on each win, once, while its lines are shown.
class RedBlackRiskGameSlotModule final : public engine::Object,
                                         public ISlotModule,
                                         public IInitializeWithContext<ISlotContext> {
 public:
  explicit RedBlackRiskGameSlotModule(const RedBlackRiskGameSlotModuleSettings& settings)
      : m_Settings(settings) {}

  void RegisterDependencies(IDependencyManager& manager) override;
  void Initialize(engine::Ref<ISlotContext> context) override;
  void DeInitialize() override {}
  void Setup(ISlot& slot, SlotStateMachine& machine) override;
  void TearDown(ISlot& slot, SlotStateMachine& machine) override;

 private:
  void OnSlotStateChange(IState* from, IState& to, const StateTransition& transition);
  void OnRisk() { m_TriggerRiskGame = true; }

  // Cleared when an offer begins and when win lines are left, so an old request can't start a
  // later gamble.
  bool m_TriggerRiskGame = false;
  // Not a copy: the settings must outlive the module.
  const RedBlackRiskGameSlotModuleSettings& m_Settings;
  engine::Ref<MessageBroker> m_Messages;
  engine::Ref<ISlotContext> m_SlotContext;
};

}  // namespace velmora
