#include "slots/runtime/states/SpinFinishedSlotState.h"

#include "framework/services/Locator.h"
#include "services/AppCommandCategories.h"
#include "slots/runtime/SlotChannels.h"

namespace velmora {

using Input = SlotChannelChannelId::Input;

void SpinFinishedSlotState::Initialize(engine::Ref<ISlotContext> context) {
  SlotState::Initialize(context);
  m_SlotStateAwaiter = context->Services().Get<SlotStateAwaiter>();
  Hear(*m_Messages, Input::SPIN, &SpinFinishedSlotState::SpinAgainAfterLoss);
  Hear(*m_Messages, Input::AUTO_SPIN, &SpinFinishedSlotState::SetAutoSpin);
}

void SpinFinishedSlotState::Enter() {
  m_Finished = false;
  m_Win = m_SlotContext->CurrentSpin()->IsWin();
  Run(WaitForOthers());
}

engine::Task<> SpinFinishedSlotState::WaitForOthers() {
  Messages().Publish(Input::SPIN_FINISHED_STATE_ENTERED);
  while (IsCommandRunning()) co_await WhileCurrent(engine::NextFrame());
  if (m_SlotStateAwaiter->SpinFinishedSlotState.IsBlocked()) {
    co_await WhileCurrent(m_SlotStateAwaiter->SpinFinishedSlotState.WaitForUnblocked());
  }
  m_Finished = true;
}

bool SpinFinishedSlotState::IsCommandRunning() const {
  const auto processor = m_CommandsAwaiter ? m_CommandsAwaiter->GetCommandProcessor()
                                           : engine::Ref<CommandProcessor>();
  return processor && processor->IsCommandCategoryRunning(
                          AppCommandCategories::SlotSpinFinishedStateEntered, false);
}

}  // namespace velmora
