/*
 * Places the gamble between a slot's win lines and idle. When win lines begin, the module
 * publishes an offer on the slot's broker and listens for a request. The request only sets a flag,
 * and the transition out of the win lines reads it. A claimed gamble goes back to the win lines, a
 * lost one to idle.
 */
#include "slots/features/gamble/RedBlackRiskGameSlotModule.h"

#include "framework/services/Locator.h"
#include "slots/features/gamble/RedBlackRiskSlotScreen.h"
#include "slots/features/ISlotFeatureBlocker.h"
#include "slots/runtime/states/IdleSlotState.h"
#include "slots/runtime/states/WinlinesSlotStates.h"

namespace velmora {

using Channels = RiskGameChannelChannelId;

static const SelectorItemClasses<RiskType, RiskGameContext> g_RiskItems;

ENGINE_DESCRIBE(RedBlackRiskGameSlotModuleSettings) {
  SlotModuleSetting::DescribeTo(fields);
  fields.Add("RiskGameSelector", RiskGameSelector);
}

std::shared_ptr<ISlotModule> RedBlackRiskGameSlotModuleSettings::CreateModule(
    const SlotSettings&, std::optional<std::int32_t>) const {
  return engine::Make<RedBlackRiskGameSlotModule>(*this);
}

void RedBlackRiskGameSlotModule::RegisterDependencies(IDependencyManager& manager) {
  manager.Register(shared_from_this());
  manager.Register(engine::Make<RedBlackRiskGameView>());
}

void RedBlackRiskGameSlotModule::Initialize(engine::Ref<ISlotContext> context) {
  m_Messages = context->Services().Get<MessageBroker>();
  m_SlotContext = std::move(context);
}

void RedBlackRiskGameSlotModule::Setup(ISlot& slot, SlotStateMachine& machine) {
  const auto winLines = machine.TryGetState<WinlinesWithClaimSlotState>();
  const auto idle = machine.TryGetState<IdleSlotState>();
  if (!winLines || !idle) return;
  const auto risk = engine::Make<RiskWinSlotState>(slot, m_Settings.RiskGameSelector);
  machine.AddTransition(winLines, risk, [this] { return m_TriggerRiskGame; });
  // The guards hold the state by reference, so it must live as long as the machine can ask them.
  machine.AddTransition(risk, winLines, [&risk = *risk] { return risk.Claim(); });
  machine.AddTransition(risk, idle, [&risk = *risk] { return risk.Lose(); });
  machine.OnStateTransition.Connect(*this, &RedBlackRiskGameSlotModule::OnSlotStateChange);
}

void RedBlackRiskGameSlotModule::TearDown(ISlot&, SlotStateMachine& machine) {
  machine.OnStateTransition.Disconnect(*this, &RedBlackRiskGameSlotModule::OnSlotStateChange);
}

void RedBlackRiskGameSlotModule::OnSlotStateChange(IState* from, IState& to,
                                                   const StateTransition&) {
  // The state left may be null; dynamic_cast then gives null too, which counts as no win lines.
  const auto areWinLines = [](IState* state) {
    return dynamic_cast<WinlinesWithClaimSlotState*>(state) != nullptr;
  };
  const bool goesOn = ISlotFeatureBlocker::IsAnyBlocked(m_SlotContext->Services());
  // Win lines that come back from a gamble make no new offer, so one win can't be gambled twice. A
  // blocked feature holds the offer back as well.
  if (areWinLines(&to) && !dynamic_cast<RiskWinSlotState*>(from) && !goesOn) {
    m_TriggerRiskGame = false;
    m_Messages->Subscribe(Channels::TRIGGER_RISK, *this, &RedBlackRiskGameSlotModule::OnRisk);
    m_Messages->Publish(Channels::RISK_ACTIVE, true);
  }
  // Also runs for win lines that made no offer, so Unsubscribe may find nothing to remove.
  if (areWinLines(from)) {
    m_TriggerRiskGame = false;
    m_Messages->Unsubscribe(Channels::TRIGGER_RISK, *this, &RedBlackRiskGameSlotModule::OnRisk);
    m_Messages->Publish(Channels::RISK_ACTIVE, false);
  }
}

}  // namespace velmora
