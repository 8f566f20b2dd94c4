#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/data/AssetReference.h"
#include "engine/sound/SoundClip.h"

namespace velmora {

// One recording of a sound and how much of it is heard. "sounds/coin" alone is all of it.
struct AudioClipSettings {
  engine::AssetReference AudioClipSource;
  engine::AssetReference Solo = {};  // of music: an instrument of its own; may be missing
  float Volume = 1;
  float StartPos = 0;  // fractions of the clip's length
  float EndPos = 1;

  // Null without one. Each wants its release.
  engine::Task<std::shared_ptr<engine::SoundClip>> LoadSolo();
  void Release();

  static std::optional<AudioClipSettings> Parse(std::string_view clip);
  void DescribeTo(engine::Fields& fields);
};

enum class AudioClipSelectionMode { RandomButNotLastPlayed, PureRandom, Sequential };

// A sound of the game, or a playlist of music: what may be heard when it is asked for.
class AudioActionSettings final {
 public:
  std::string ID;
  bool Enabled = true;
  bool IsPlaylist = false;
  bool PauseOnly = false;  // a playlist that goes on where it was when it is played again
  float MasterVolume = 1;
  bool Loop = false;
  bool OnBeat = false;    // begins with the next beat of the music, if that comes at once
  bool InKey = false;     // made in C, and heard in the key of the music
  float LowersMusic = 0;  // decibels by which the music steps back, until the sound dies away
  std::string MixerGroup = "Effects";
  float PlayProbability = 1;
  float TimeSafeZoneSeconds = 0;  // the least time from one start to the next
  AudioClipSelectionMode RandomMode = AudioClipSelectionMode::RandomButNotLastPlayed;
  std::vector<AudioClipSettings> Clips;

  // Asked for each start; draws against the probability.
  bool CanBePlayed() const;
  // The clip to play next. Null, and an error in the log, without any.
  AudioClipSettings* GetAudioClip();
  float VolumeOf(const AudioClipSettings& clip) const;
  // A sequence begins again, and no clip counts as the last one.
  void ResetState() { m_LastClipPlayedIndex = -1; }

  void DescribeTo(engine::Fields& fields);

 private:
  int m_LastClipPlayedIndex = -1;
};

}  // namespace velmora
