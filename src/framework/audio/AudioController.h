#pragma once

#include <vector>

#include "engine/data/Fields.h"
#include "engine/scene/Component.h"
#include "framework/audio/IAudioAction.h"

namespace velmora {

// Where sounds play: they end when it is destroyed. Nearly all play on the main one, which the
// AudioManager has; music that belongs to a scene or a screen may have its own.
//
// It remembers its playlists, so that the music of a feature can replace what played before and
// hand back to it.
class AudioController final : public engine::Component {
  ENGINE_TYPE(AudioController)
 public:
  // The one that a template names, else the main one. Null when the game has no sound.
  static AudioController* OrMain(const engine::Ref<AudioController>& named);

  engine::Ref<IAudioAction> PlaySong(const AudioActionSettingsId& id);
  // Stops the current playlist, or pauses it if it is one that resumes.
  engine::Ref<IAudioAction> PlayPlaylist(const AudioActionSettingsId& id);
  // Ends the current one and plays the one before it. Of two, each call plays the other.
  void PlayPreviousPlaylist();
  // For whoever began it, as other music may have come since and handed back: if it is the current
  // one, the one before it plays again; if it waits, its turn comes last.
  void EndPlaylist(const AudioActionSettingsId& id);
  // Silence, or a pause, if it is the current one.
  void StopPlaylist(const AudioActionSettingsId& id);
  // The current one stops on the spot, until it goes on or another one plays.
  void Silence() { StopCurrentPlaylist(); }
  void EndSilence();
  // Until the next beat of the playlist; infinite when there is none.
  double SecondsToBeat() const;
  // Of the playlist, in semitones above C.
  int Key() const { return m_Playlist ? m_Playlist->Key() : 0; }

 private:
  void StopCurrentPlaylist();

  engine::Ref<IAudioAction> m_Playlist;
  std::vector<AudioActionSettingsId> m_PlaylistStack;  // the last is the current one
};

}  // namespace velmora
