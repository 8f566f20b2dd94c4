#include "slots/presentation/effects/IdleMusic.h"

#include "engine/input/Input.h"
#include "engine/time/Clock.h"
#include "framework/audio/AudioManager.h"
#include "framework/messages/Messages.h"
#include "slots/runtime/SlotChannels.h"

namespace velmora {

ENGINE_DESCRIBE(IdleMusic) {
  fields.Add("Seconds", m_Seconds);
  fields.Add("Decibels", m_Decibels);
}

void IdleMusic::OnAwake() {
  Messages().Subscribe(SlotChannelChannelId::Output::PAID_SPIN_STARTED, *this, &IdleMusic::OnSpin);
  // Free spins too.
  Messages().Subscribe(SlotChannelChannelId::Input::SPIN_FINISHED_STATE_ENTERED, *this,
                       &IdleMusic::OnEnabled);
}

void IdleMusic::OnEnabled() {
  m_TimeLeft = m_Seconds;
  m_QuietMusic = nullptr;
}

void IdleMusic::OnFrame() {
  // In some games nothing spins: there a tap turns a wheel, or sends the bats.
  if (engine::GameInput().GetPointer().wentDown) OnEnabled();
  m_TimeLeft -= engine::GameClock().DeltaTime();
  if (m_TimeLeft <= 0 && !m_QuietMusic) m_QuietMusic = AudioManager::LowerMusic(m_Decibels);
}

}  // namespace velmora
