#include "services/AudioService.h"

#include "engine/data/Preferences.h"
#include "framework/settings/SettingsManager.h"

namespace velmora {
namespace {

constexpr const char* kSoundsMutedKey = "sounds_muted";

void Mute(const MixerGroupParametersList& volumes, bool mute) {
  constexpr float kSilent = -80;
  constexpr float kFull = 0;
  volumes.SetValues(mute ? kSilent : kFull);
}

}  // namespace

void AudioService::Initialize(engine::Ref<IContext> context) {
  m_AudioSystemSettings = context->Settings().Get<AudioSystemSettings>();
  m_CommonData = context->UserData().Get<CommonUserData>();
}

bool AudioService::WereSoundsMuted() {
  return engine::PlayerPreferences().GetInt(kSoundsMutedKey) != 0;
}

void AudioService::OnStart() { Apply(); }

void AudioService::Apply() const {
  Mute(m_AudioSystemSettings->MusicVolumes, MusicMuted());
  Mute(m_AudioSystemSettings->SFXVolumes, SFXMuted());
  if (WereSoundsMuted() == SFXMuted()) return;
  engine::PlayerPreferences().SetInt(kSoundsMutedKey, SFXMuted());
  engine::PlayerPreferences().Flush();  // the next start asks for it, also after a crash
}

void AudioService::MuteMusic(bool mute) {
  m_CommonData->AudioMuteAll = mute;
  m_CommonData->MarkAsDirty();
  Apply();
}

void AudioService::MuteSFX(bool mute) {
  m_CommonData->SoundsMuteAll = mute;
  m_CommonData->MarkAsDirty();
  Apply();
}

}  // namespace velmora
