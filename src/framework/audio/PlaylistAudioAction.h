#pragma once

#include <array>

#include "engine/sound/SoundSource.h"
#include "framework/audio/AudioActionSettings.h"
#include "framework/audio/IAudioAction.h"

namespace velmora {

// Plays songs one after another without a gap: while one plays, the next is loaded and told the
// sample at which to begin. Ends when a song can't be loaded.
class PlaylistAudioAction final : public engine::Object, public IAudioAction {
 public:
  explicit PlaylistAudioAction(std::shared_ptr<AudioActionSettings> settings)
      : m_Settings(std::move(settings)) {}
  ~PlaylistAudioAction() override { Stop(); }

  void Stop() override;
  void Pause(bool pause) override;
  void FadeOut(float) override {}
  bool IsPlaying() const override { return !m_Stop && m_Controller; }
  engine::Task<> WaitForFinish() override;
  void LetSoloPlay(bool plays) override;
  double SecondsToBeat() const override;
  int Key() const override;

  const std::string& ActionSettingsId() const override { return m_Settings->ID; }
  bool PauseOnly() const override { return m_Settings->PauseOnly; }
  bool Paused() const override { return m_Paused; }

  // The pitch is that of the songs.
  engine::Task<> Play(engine::Ref<AudioController> controller, float pitch) override;
  void Update() override;

 private:
  // They take turns.
  struct Song {
    engine::SoundSource source;
    engine::SoundSource solo;
    AudioClipSettings* settings = nullptr;  // whose clip it holds
    double start = 0;                       // on the audio clock
    double position = 0;                    // where in the clip it begins
  };
  engine::Task<> PrepareNextSong();
  engine::Task<> Prepare(AudioClipSettings* clip, double from);
  void Release(Song& song);
  void ReleaseAll();
  static void Schedule(Song& song, double earliest);
  void SetSoloVolume(Song& song);
  const Song& CurrentSong() const;

  std::shared_ptr<AudioActionSettings> m_Settings;
  engine::Ref<AudioController> m_Controller;
  std::array<Song, 2> m_Songs;
  int m_LastSong = 0;               // the one that was scheduled last
  double m_CurrentClipEndTime = 0;  // when that one ends
  double m_PausedAt = 0;
  double m_GoesOnAt = 0;                      // after the last pause
  AudioClipSettings* m_GoesOnWith = nullptr;  // after a long one, which has released it
  double m_GoesOnFrom = 0;                    // a fraction of that clip
  bool m_PlaysSolo = true;
  float m_SoloVolume = 1;  // follows that
  bool m_PreparingNewSong = false;
  bool m_Paused = false;
  bool m_Stop = false;
};

}  // namespace velmora
