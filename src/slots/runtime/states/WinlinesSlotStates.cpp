#include "slots/runtime/states/WinlinesSlotStates.h"

#include "framework/services/Locator.h"
#include "services/ChannelId.h"
#include "slots/outcome/SlotSettings.h"
#include "slots/runtime/SlotChannels.h"

namespace velmora {

using Input = SlotChannelChannelId::Input;

void WinlinesSlotStateBase::Initialize(engine::Ref<ISlotContext> context) {
  SlotState::Initialize(context);
  m_BetsHandler = context->Services().Get<IBetsHandler>();
  m_Settlement = context->Services().Get<SpinSettlement>();
  Hear(*m_Messages, Input::SPIN, &WinlinesSlotStateBase::OnSpin);
  Hear(*m_Messages, Input::CLAIM, &WinlinesSlotStateBase::OnSpin);
  Hear(*m_Messages, Input::AUTO_SPIN, &WinlinesSlotStateBase::OnAutoSpin);
  Hear(*m_Messages, Input::BACK, &WinlinesSlotStateBase::OnBack);
  Hear(Messages(), ChannelId::ON_HARDWARE_BACK_PRESSED, &WinlinesSlotStateBase::OnBack);
}

void WinlinesSlotStateBase::Enter() {
  m_Finished = m_Back = m_IsSkipped = false;
  if (IsClaimActive()) m_BetsHandler->RemoveChangeBlocker(m_Slot.Get());
  m_SlotView->RemoveExitBlocker(m_Slot.Get());
  Run(ProcessClaim());
}

void WinlinesSlotStateBase::Exit() {
  if (IsClaimActive()) m_BetsHandler->AddChangeBlocker(m_Slot.Get());
}

engine::Task<> WinlinesSlotStateBase::ProcessClaim() {
  co_await ProcessClaimWin();
  const auto winLines = m_IsSkipped ? nullptr : GetWinLinesAnimation();
  if (winLines) co_await WhileCurrent(Play(winLines)->WaitForComplete());
  if (IsClaimActive()) {
    m_SlotContext->Win().ClaimWin();
    Messages().Publish(SlotChannelChannelId::LifeCycle::AFTER_CLAIM_ANIMATION);
  }
  m_Finished = true;
}

engine::Task<> WinlinesSlotStateBase::ProcessClaimWin() {
  if (!IsClaimActive()) co_return;
  m_SlotContext->Win().ProcessCurrentWin();
  const WinRecord win = m_Settlement->PayWin();
  // A game that waited for the player is paid before the first spin.
  const ISpinData* const spin = m_SlotContext->CurrentSpin();
  const CurrencyValue bet = spin ? spin->Bet() : m_SlotContext->CurrentBet();
  const WinMultiplier multiplier{bet.Value == 0 ? 0
                                                : ScaleAmount(win.baseValue.Value, 100, bet.Value)};
  Messages().Publish(SlotChannelChannelId::Output::HIGH_WIN_DONE,
                     m_SlotContext->GetSlotSettings().GetWin(multiplier));
  co_await WaitForImportantCommands();
}

void WinlinesSlotStateBase::OnSpin() {
  m_SpinHandle->SetNextSpinAuto(true);
  EndWinLines();
}

void WinlinesSlotStateBase::OnAutoSpin(bool on) {
  SetAutoSpin(on);
  if (on) {
    OnSpin();
  } else {
    EndWinLines();
  }
}

void WinlinesSlotStateBase::OnBack() {
  m_Back = m_SlotView->IsVisible() && !m_SlotView->ExitLocked();
  if (m_Back) EndWinLines();
}

void WinlinesSlotStateBase::EndWinLines() {
  m_IsSkipped = true;
  m_AnimationProcessor->ForceComplete();
}

}  // namespace velmora
