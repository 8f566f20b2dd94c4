#include "slots/runtime/states/SpinSlotState.h"

#include "slots/runtime/SlotChannels.h"

namespace velmora {

using Input = SlotChannelChannelId::Input;

void SpinSlotState::Initialize(engine::Ref<ISlotContext> context) {
  SlotState::Initialize(std::move(context));
  Hear(*m_Messages, Input::SPIN, &SpinSlotState::OnInterrupt);
  Hear(*m_Messages, Input::INTERRUPT, &SpinSlotState::OnInterrupt);
  Hear(*m_Messages, Input::AUTO_SPIN, &SpinSlotState::SetAutoSpin);
}

void SpinSlotState::Enter() {
  m_Finished = false;
  m_CompleteDelay = 0;
  m_AnimationTask = nullptr;
  Run(StartSpin());
}

engine::Task<> SpinSlotState::StartSpin() {
  m_SlotVisual->SetSymbols(m_SlotContext->CurrentSpin()->Result()->grid);
  m_AnimationTask = Play(GetSpinAnimation());
  co_await WhileCurrent(m_AnimationTask->WaitForComplete());
  if (m_CompleteDelay > 0) co_await WhileCurrent(engine::Delay(m_CompleteDelay / 1000.0));
  m_Finished = true;
}

void SpinSlotState::OnInterrupt() {
  if (!m_AnimationTask) return;
  if (m_AnimationTask->Finished()) return SpinAgainAfterLoss();
  // Set first: who waits for the animation goes on within the call. A win that comes early is given
  // a moment to be seen.
  if (m_SlotContext->CurrentSpin()->IsWin()) {
    m_CompleteDelay = std::max(m_CompleteDelay, m_AnimationProvider->GetSpeedUpSpinDelay());
  }
  m_AnimationTask->ForceComplete();
}

}  // namespace velmora
