#include "slots/runtime/states/ProcessWinSlotState.h"

#include "engine/object/WhileAlive.h"
#include "services/ChannelId.h"
#include "slots/runtime/FeatureGameContext.h"
#include "slots/runtime/SlotChannels.h"

namespace velmora {
namespace {

// Seconds that every win is shown, however fast the player taps.
constexpr float kUnskipableTime = 0.35f;

}  // namespace

using Input = SlotChannelChannelId::Input;

void ProcessWinSlotState::Initialize(engine::Ref<ISlotContext> context) {
  SlotState::Initialize(std::move(context));
  Hear(*m_Messages, Input::SPIN, &ProcessWinSlotState::OnInterruptWithAutoSpin);
  Hear(*m_Messages, Input::INTERRUPT, &ProcessWinSlotState::OnInterruptWithAutoSpin);
  Hear(*m_Messages, Input::BACK, &ProcessWinSlotState::OnBackInterrupt);
  Hear(Messages(), ChannelId::ON_HARDWARE_BACK_PRESSED, &ProcessWinSlotState::OnBackInterrupt);
  Hear(*m_Messages, Input::AUTO_SPIN, &ProcessWinSlotState::OnAutoSpin);
}

void ProcessWinSlotState::Enter() {
  m_BackActionRequested = m_Finished = m_ForceCompleted = false;
  // Until its screen has closed, taps on the button do nothing.
  ShowSpinHandleReady(!IsSkippable());
  Run(ProcessWin());
}

engine::Task<> ProcessWinSlotState::ProcessWin() {
  const auto animation = Play(GetWinAnimationCommand(), {.UnskipableTime = kUnskipableTime});
  animation->OnForceComplete(WhileAlive<void>(*this, [this] { m_ForceCompleted = true; }));
  co_await WhileCurrent(animation->WaitForComplete());
  m_Finished = true;
}

bool ProcessWinSlotState::IsSkippable() const {
  if (!IsHighWin(m_SlotContext->CurrentSpin()->WinType())) return true;
  return FeatureGameContext::IsAnyComing(m_SlotContext->Services());
}

void ProcessWinSlotState::OnInterruptWithAutoSpin() {
  if (!IsSkippable()) return;
  m_AnimationProcessor->ForceComplete();
  // A tap that comes too early does nothing, nor does it begin a spin when the lines have ended.
  if (m_ForceCompleted) m_SpinHandle->SetNextSpinAuto(m_AutoSpinAfterSkip);
}

void ProcessWinSlotState::OnBackInterrupt() {
  if (!IsSkippable() || !m_SlotView->IsVisible()) return;
  m_BackActionRequested = true;
  m_AnimationProcessor->ForceComplete();
}

void ProcessWinSlotState::OnAutoSpin(bool on) {
  SetAutoSpin(on);
  ShowSpinHandleReady(!IsSkippable());
  if (on) {
    OnInterruptWithAutoSpin();
  } else {
    m_AnimationProcessor->ForceComplete();
  }
}

}  // namespace velmora
