#include "framework/audio/AudioAction.h"

#include <cmath>

#include "engine/motion/ValueTween.h"
#include "engine/task/Waits.h"
#include "framework/audio/AudioController.h"
#include "framework/audio/AudioManager.h"

namespace velmora {

using engine::Task;

namespace {

constexpr double kLongestWaitForBeat = 0.15;  // a longer one is felt as a delay

// What brings a sound from C to that key, by the shorter way up or down.
float PitchOf(int key) { return std::exp2((key > 6 ? key - 12 : key) / 12.0f); }

}  // namespace

Task<> AudioAction::Play(engine::Ref<AudioController> controller, float pitch) {
  m_Controller = std::move(controller);
  AudioClipSettings* const clip = m_Settings->GetAudioClip();
  if (!clip) co_return Stop();
  const auto sound = co_await clip->AudioClipSource.Load<engine::SoundClip>();
  clip->AudioClipSource.Release();
  if (!sound || m_Stop) co_return Stop();
  if (AudioManager* const audio = AudioManager::Instance()) audio->Keep(sound);
  m_Loading = false;
  m_ClipStartTime = clip->StartPos * sound->Length();
  m_ClipEndTime = clip->EndPos * sound->Length();
  m_Source.SetClip(sound);
  if (m_Settings->InKey && m_Controller) pitch *= PitchOf(m_Controller->Key());
  m_Source.SetPitch(pitch);
  m_Source.SetLooping(m_Settings->Loop);
  m_Source.SetGroup(m_Settings->MixerGroup);
  m_Source.SetVolume(m_Settings->VolumeOf(*clip));
  m_Source.SetPosition(m_ClipStartTime);
  const double wait = m_Settings->OnBeat && m_Controller ? m_Controller->SecondsToBeat() : 0;
  m_Source.PlayAt(wait < kLongestWaitForBeat ? engine::Mixer::Main().Time() + wait : 0);
  if (m_Paused) m_Source.Pause();
  if (m_Settings->LowersMusic > 0) {
    m_LoweredMusic = AudioManager::LowerMusic(m_Settings->LowersMusic);
  }
}

void AudioAction::Update() {
  // Its second half rings out.
  if (m_Source.GetPosition() > (m_ClipStartTime + m_ClipEndTime) / 2) m_LoweredMusic = nullptr;
  if (m_Loading || m_Paused || m_Source.GetPosition() <= m_ClipEndTime) return;
  if (m_Settings->Loop) {
    m_Source.SetPosition(m_ClipStartTime);
  } else {
    Stop();
  }
}

void AudioAction::Stop() {
  m_Stop = true;
  m_LoweredMusic = nullptr;
  m_Source.Stop();
}

void AudioAction::Pause(bool pause) {
  m_Paused = pause;
  if (pause) {
    m_Source.Pause();
  } else {
    m_Source.Resume();
  }
}

void AudioAction::FadeOut(float seconds) {
  if (!m_Source.IsPlaying() || seconds <= 0) return Stop();
  TweenValue(*this, m_Source.GetVolume(), 0.0f, {seconds, engine::Ease::Linear},
             [this](float volume) { m_Source.SetVolume(volume); })
      .OnEnd([this] { Stop(); });
}

bool AudioAction::IsPlaying() const {
  return !m_Stop && m_Controller && (m_Loading || m_Paused || m_Source.IsPlaying());
}

Task<> AudioAction::WaitForFinish() {
  co_await engine::Until([this] { return !IsPlaying(); });
}

}  // namespace velmora
