#include "slots/runtime/states/SlotState.h"

#include "framework/services/Locator.h"
#include "slots/runtime/FeatureGameContext.h"

namespace velmora {

using engine::Task;

void SlotState::Initialize(engine::Ref<ISlotContext> context) {
  ILocator& services = context->Services();
  m_SlotContext = std::move(context);
  m_Messages = services.Get<MessageBroker>();
  m_AnimationProcessor = services.Get<IAnimationProcessor>();
  m_AnimationProvider = services.Get<ISlotAnimationsProvider>();
  m_SlotVisual = services.Get<ISlotVisual>();
  m_SlotView = services.Get<ISlotView>();
  m_SpinHandle = services.Get<ISpinHandle>();
  m_CommandsAwaiter = services.Get<WaitForAllImportantCommands>();
}

void SlotState::DeInitialize() {
  StopHearing();
  m_IsCurrent = false;
  ++m_Visit;
}

void SlotState::StopHearing() {
  for (engine::Connection& connection : m_Connections) connection.Disconnect();
  m_Connections.clear();
}

void SlotState::OnStateEnter() {
  m_IsCurrent = true;
  OnStateEntered.Emit();
  Enter();
}

void SlotState::OnStateExit() {
  m_IsCurrent = false;
  ++m_Visit;
  OnStateExited.Emit();
  Exit();
}

Task<> SlotState::Watch(Task<> task) {
  const int visit = m_Visit;
  try {
    co_await task;
  } catch (const std::exception& error) {
    // Nothing hangs on a state that was left: the slot goes on, and the log tells.
    if (visit != m_Visit) throw;
    OnException(error);
  }
}

Task<> SlotState::WhileCurrent(Task<> task) {
  const int visit = m_Visit;
  co_await task;
  // The slot goes first when the program ends.
  if (visit != m_Visit || !m_Slot) throw engine::Cancelled();
}

Task<> SlotState::WaitForImportantCommands() {
  if (m_CommandsAwaiter && m_CommandsAwaiter->MustWait()) {
    co_await WhileCurrent(m_CommandsAwaiter->Wait());
  }
}

void SlotState::OnException(const std::exception& error) {
  m_Slot->LogSlotException({this, error});
}

void SlotState::SpinAgainAfterLoss() {
  if (!m_SlotContext->CurrentSpin()->IsWin()) m_SpinHandle->SetNextSpinAuto(true);
}

void SlotState::SetAutoSpin(bool autoSpin) {
  m_SpinHandle->SetAutoSpin(autoSpin);
  ShowSpinHandleReady();
}

void SlotState::ShowSpinHandleReady(bool disabled) {
  // No spin can start while the last one leads into a feature game: taps hurry that.
  const bool isGameComing = FeatureGameContext::IsAnyComing(m_SlotContext->Services());
  const auto state = isGameComing ? SpinHandleState::Skip : SpinHandleState::Ready;
  m_SpinHandle->SetSpinHandle(SpinHandleData::Create(state, *m_SlotContext, disabled));
}

}  // namespace velmora
