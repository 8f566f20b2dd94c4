#pragma once

#include <map>
#include <memory>
#include <vector>

#include "engine/sound/SoundClip.h"
#include "framework/audio/AudioController.h"
#include "framework/audio/MusicLevel.h"
#include "framework/services/Lifecycle.h"

namespace velmora {

// The service that plays the sounds of the game. Most code does not call it, but plays what its
// settings name: see AudioActionSettingsId. In templates SoundPlayer and PlaylistPlayer do that.
//
// What it hands out is empty when nothing plays: the sound is unknown or disabled, its probability
// was against it, or its last start was too short a time ago.
class AudioManager final : public engine::Object, public IUpdateable, public IDeInitialize {
 public:
  AudioManager();
  ~AudioManager() override;
  // Null when there is none, as in tests.
  static AudioManager* Instance();

  // On the main controller, if no other is given.
  engine::Ref<IAudioAction> PlayAction(const AudioActionSettingsId& id, float pitch = 1) {
    return PlayAction(*m_MainController, id, pitch);
  }
  engine::Ref<IAudioAction> PlayAction(AudioController& controller, const AudioActionSettingsId& id,
                                       float pitch = 1);
  AudioController& GetMainController() const { return *m_MainController; }
  // Where it stands, which nobody hears yet. Only a higher priority moves it again.
  void SetMainAudioControllerPosition(int priority, engine::Vec3 position);
  engine::Vec3 MainAudioControllerPosition() const { return m_Position; }

  // Lets the music step back for as long as the result is kept: by 6 decibels under a win, 14 under
  // a big one. Of several wishes at once the deepest counts. Null when the game has no sound.
  //
  //   m_QuietMusic = AudioManager::LowerMusic(6);
  [[nodiscard]] static std::shared_ptr<const float> LowerMusic(float decibels);

  // No sound effect can be heard: the player muted them or the whole program is silent.
  bool IsMuted() const;

  // Loads the clips of sounds that must answer at once the first time; each call wants its
  // UnloadAudio.
  void PreLoadAudio(const std::vector<AudioActionSettingsId>& ids);
  void UnloadAudio(const std::vector<AudioActionSettingsId>& ids);

  // A sound that was heard stays loaded, so that it answers at once the next time. A scene lets go
  // of those that were heard first while it was open.
  void Keep(std::shared_ptr<engine::SoundClip> sound);
  size_t CountKept() const { return m_Kept.size(); }
  void LetGoOfKept(size_t from);

  void OnUpdate() override;
  void DeInitialize() override;

 private:
  std::shared_ptr<AudioController> m_MainController;
  engine::Vec3 m_Position;
  int m_PositionPriority = 0;
  MusicLevel m_MusicLevel;
  std::vector<std::shared_ptr<IAudioAction>> m_Actions;
  std::vector<std::shared_ptr<engine::SoundClip>> m_Kept;
  std::map<AudioActionSettingsId, double> m_ActionPlaySafezone;  // when it may start again
};

}  // namespace velmora
