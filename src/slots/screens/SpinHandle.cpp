#include "slots/screens/SpinHandle.h"

#include "engine/scene/Node.h"
#include "engine/time/Clock.h"
#include "framework/audio/AudioManager.h"
#include "framework/services/Locator.h"
#include "slots/runtime/SlotChannels.h"

namespace velmora {

namespace {

using Input = SlotChannelChannelId::Input;

constexpr float kFeedbackAfter = 0.15f;
constexpr float kAutoSpinAfter = 0.75f;

}  // namespace

ENGINE_DESCRIBE(SpinHandle) {
  fields.Add("SpinButton", m_SpinButton);
  fields.Add("StopAutoSpinButton", m_StopAutoSpinButton);
  fields.Add("HoldFeedback", m_HoldFeedback);
  fields.Add("SpinSign", m_SpinSign);
  fields.Add("StopSign", m_StopSign);
  fields.Add("SpinAudioAction", SpinAudioAction);
  fields.Add("AutoSpinAudioAction", AutoSpinAudioAction);
  fields.Add("StopAutoSpinAudioAction", StopAutoSpinAudioAction);
}
ENGINE_OPERATION(SpinHandle, OnInterrupt);
ENGINE_OPERATION(SpinHandle, OnClaim);

void SpinHandle::Initialize(engine::Ref<IContext> context) {
  m_Messages = context->Services().Get<MessageBroker>();
  m_SpinButton->clicked.Connect(*this, &SpinHandle::OnTap);
  m_StopAutoSpinButton->clicked.Connect(*this, &SpinHandle::OnStopAutoSpin);
  Messages().Subscribe(Input::SPIN_FINISHED_STATE_ENTERED, *this, &SpinHandle::OnReelsRest);
  Messages().Subscribe(Input::IDLE_STATE_ENTERED, *this, &SpinHandle::OnReelsRest);
  ShowStops(false);
  if (AudioManager* audio = AudioManager::Instance()) audio->PreLoadAudio(Sounds());
}

void SpinHandle::DeInitialize() {
  if (AudioManager* audio = AudioManager::Instance()) audio->UnloadAudio(Sounds());
  m_SpinButton->clicked.Disconnect(*this, &SpinHandle::OnTap);
  m_StopAutoSpinButton->clicked.Disconnect(*this, &SpinHandle::OnStopAutoSpin);
  Messages().Unsubscribe(Input::SPIN_FINISHED_STATE_ENTERED, *this, &SpinHandle::OnReelsRest);
  Messages().Unsubscribe(Input::IDLE_STATE_ENTERED, *this, &SpinHandle::OnReelsRest);
}

void SpinHandle::SetSpinHandle(const SpinHandleData& data) {
  m_SpinButton->SetInteractable(!data.disabled);
  const bool skips = data.state == SpinHandleState::Skip;
  m_SpinButton->GetNode().SetActive(skips || data.state == SpinHandleState::Ready);
  if (skips) ShowStops(!data.disabled);
  // One that can't be stopped leaves the button to taps that hurry it.
  m_StopAutoSpinButton->GetNode().SetActive(m_AutoSpin && !m_AutoSpinLocked);
}

void SpinHandle::OnSpin() {
  SpinAudioAction.PlayOnMainController();
  m_NextSpinAuto = false;
  ShowStops(true);
}

void SpinHandle::LockAutoSpin(bool locked) {
  m_AutoSpinLocked = locked;
  ShowStops(false);
}

void SpinHandle::ShowStops(bool stops) {
  stops |= m_AutoSpin && m_AutoSpinLocked;
  if (m_SpinSign) m_SpinSign->SetActive(!stops);
  if (m_StopSign) m_StopSign->SetActive(stops);
}

void SpinHandle::OnTap() {
  // Letting go after a hold is no tap: it would cut short the spin that the hold has begun.
  if (std::exchange(m_HoldBeganAutoSpin, false)) return;
  m_Messages->Publish(Input::SPIN);
}

void SpinHandle::OnFrame() {
  if (!m_Messages) return;
  // On the press, as a celebration that opens before the finger is lifted takes the tap.
  if (m_StopAutoSpinButton->IsPressed()) OnStopAutoSpin();
  if (!m_SpinButton->IsPressed()) {
    if (m_HeldSince) EndHold();
    return;
  }
  if (m_HoldBeganAutoSpin) return;
  // Real time: a slow game makes nobody hold longer. It counts from this frame on, as the last one
  // may have been long before the press.
  const double now = engine::GameClock().RealNow();
  if (!m_HeldSince) m_HeldSince = now;
  const double held = now - *m_HeldSince;
  if (m_HoldFeedback) m_HoldFeedback->SetActive(held >= kFeedbackAfter);
  if (held < kAutoSpinAfter) return;
  m_HoldBeganAutoSpin = true;
  if (m_HoldFeedback) m_HoldFeedback->SetActive(false);
  AutoSpinAudioAction.PlayOnMainController();
  m_Messages->Publish(Input::AUTO_SPIN, true);
}

void SpinHandle::EndHold() {
  m_HeldSince.reset();
  m_HoldBeganAutoSpin = false;
  if (m_HoldFeedback) m_HoldFeedback->SetActive(false);
}

void SpinHandle::OnStopAutoSpin() {
  if (!std::exchange(m_AutoSpin, false)) return;
  m_Messages->Publish(Input::AUTO_SPIN, false);
  StopAutoSpinAudioAction.PlayOnMainController();
}

void SpinHandle::OnInterrupt() { m_Messages->Publish(Input::INTERRUPT); }

void SpinHandle::OnClaim() { m_Messages->Publish(Input::CLAIM); }

}  // namespace velmora
