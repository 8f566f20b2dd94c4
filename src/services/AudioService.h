#pragma once

#include "framework/app/Context.h"
#include "framework/audio/AudioSystemSettings.h"
#include "services/player/CommonUserData.h"

namespace velmora {

// Lets the player switch the music and the sounds off.
class AudioService final : public engine::Object,
                           public IInitializeWithContext<IContext>,
                           public IStarteable {
 public:
  void Initialize(engine::Ref<IContext> context) override;
  void DeInitialize() override {}
  void OnStart() override;

  // As the last run left it: for sounds that come before the player's data.
  static bool WereSoundsMuted();

  bool MusicMuted() const { return m_CommonData->AudioMuteAll; }
  bool SFXMuted() const { return m_CommonData->SoundsMuteAll; }
  // Remembered in the player's data.
  void MuteMusic(bool mute);
  void MuteSFX(bool mute);

 private:
  void Apply() const;

  engine::Ref<AudioSystemSettings> m_AudioSystemSettings;
  engine::Ref<CommonUserData> m_CommonData;
};

}  // namespace velmora
