#include "slots/runtime/states/IdleSlotState.h"

#include "framework/services/Locator.h"
#include "services/ChannelId.h"
#include "slots/runtime/SlotChannels.h"

namespace velmora {

using engine::Task;
using Input = SlotChannelChannelId::Input;

void IdleSlotState::Initialize(engine::Ref<ISlotContext> context) {
  SlotState::Initialize(context);
  m_BetsService = context->Services().Get<IBetsHandler>();
  m_Settlement = context->Services().Get<SpinSettlement>();
  Hear(*m_Messages, Input::SPIN, &IdleSlotState::OnSpin);
  Hear(*m_Messages, Input::AUTO_SPIN, &IdleSlotState::OnAutoSpin);
  Hear(*m_Messages, Input::BACK, &IdleSlotState::OnBack);
  Hear(Messages(), ChannelId::ON_HARDWARE_BACK_PRESSED, &IdleSlotState::OnBack);
  Hear(Messages(), CurrencyMessagesChannelId::CURRENCY_CHANGED, &IdleSlotState::OnCurrencyChange);
}

void IdleSlotState::Enter() {
  m_TakesInput = m_Spin = m_Back = false;
  const bool goesOn = std::ranges::any_of(m_Detours, [](const auto& isDue) { return isDue(); });
  if (!goesOn) Run(BecomeReady());
}

void IdleSlotState::Exit() {
  StopAutoSpinWait();
  m_BetsService->AddChangeBlocker(m_Slot.Get());
  // The next animation would queue up behind what plays now.
  m_AnimationProcessor->ForceComplete();
}

Task<> IdleSlotState::BecomeReady() {
  m_SlotView->RemoveExitBlocker(m_Slot.Get());
  Messages().Publish(Input::IDLE_STATE_ENTERED);
  co_await WaitForImportantCommands();
  m_TakesInput = true;
  m_BetsService->RemoveChangeBlocker(m_Slot.Get());
  m_SlotContext->Win().ProcessCurrentWin();
  RefreshSpin();
  engine::Forget(PlayIdleAnimation());
  if (m_SpinHandle->AutoSpin()) {
    m_AutoSpinWait.emplace();
    Run(SpinAfterDelay(m_AutoSpinWait->Token()));
  } else if (m_SpinHandle->NextSpinAuto()) {
    m_SpinHandle->SetNextSpinAuto(false);
    ProcessSpin();
  } else {
    ComeToRest();
  }
}

// A win that was skipped has left its light on, which otherwise the next spin puts out.
void IdleSlotState::ComeToRest() { m_AnimationProvider->Reset(); }

// A failure is logged and no more: the slot would come back here and fail again, for ever.
Task<> IdleSlotState::PlayIdleAnimation() {
  co_await Play(m_AnimationProvider->GetIdleAnimationCommand())->WaitForComplete();
}

void IdleSlotState::ProcessSpin() {
  StopAutoSpinWait();
  if (m_Spin) return;
  if (m_SlotContext->FreeSpinCount() > 0 || TryToPaySpin()) {
    m_Spin = true;
    m_SlotView->AddExitBlocker(m_Slot.Get());
    m_SpinHandle->OnSpin();
  } else {
    OnAutoSpin(false);
  }
}

bool IdleSlotState::TryToPaySpin() {
  if (m_BetsService->TryInvokeUnderBetAction()) return false;
  if (!m_BetsService->CanDeductBet()) {
    Messages().Publish(CurrencyMessagesChannelId::INSUFFICIENT_COINS_ACTION);
    return false;
  }
  // Paying gives experience, and a new level may raise the bet at once: not that of this spin.
  m_BetsService->AddChangeBlocker(m_Slot.Get());
  m_Spin = true;  // already now, for those who hear that the balance changes
  m_Settlement->TakeBet();
  return true;
}

void IdleSlotState::OnAutoSpin(bool on) {
  StopAutoSpinWait();
  SetAutoSpin(on);
  if (!m_TakesInput) return;  // BecomeReady will look
  // A free spin that goes by itself needs no auto spin.
  if (on || (m_SpinHandle->NextSpinAuto() && m_SlotContext->FreeSpinCount() > 0)) {
    ProcessSpin();
  } else {
    ComeToRest();
  }
}

void IdleSlotState::OnBack() {
  if (m_TakesInput && m_SlotView->IsVisible()) m_Back = !m_SlotView->ExitLocked();
}

void IdleSlotState::OnCurrencyChange(CurrencyValue, bool) {
  if (m_TakesInput && !m_Spin) RefreshSpin();
}

void IdleSlotState::RefreshSpin() {
  const bool canSpin = m_SlotContext->FreeSpinCount() > 0 || m_BetsService->CanDeductBet();
  if (!canSpin && m_SpinHandle->AutoSpin()) {
    m_SpinHandle->SetAutoSpin(false);
    Messages().Publish(CurrencyMessagesChannelId::INSUFFICIENT_COINS_ACTION);
  }
  ShowSpinHandleReady();
}

void IdleSlotState::StopAutoSpinWait() {
  if (m_AutoSpinWait) m_AutoSpinWait->Cancel();
  m_AutoSpinWait.reset();
}

Task<> IdleSlotState::SpinAfterDelay(engine::CancellationToken cancellation) {
  const auto canSpin = [this] { return !m_Spin && m_SlotView->IsVisible(); };
  while (true) {
    const int milliseconds = m_AnimationProvider->GetAutoSpinDelay();
    if (milliseconds < 0) co_return;
    if (milliseconds > 0) co_await engine::Delay(milliseconds / 1000.0, cancellation);
    if (canSpin()) break;
    co_await engine::Until(canSpin, cancellation);
  }
  ProcessSpin();
}

}  // namespace velmora
