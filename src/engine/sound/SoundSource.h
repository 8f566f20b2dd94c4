#pragma once

#include <memory>

#include "engine/object/Object.h"
#include "engine/sound/Mixer.h"
#include "engine/sound/SoundClip.h"

namespace engine {

// Plays one clip at a time. Whatever changes while it sounds is smoothed over 5 ms, so that nothing
// clicks, and a source can take its next clip at once. Without a clip it is silent.
class SoundSource final : public Object {
 public:
  explicit SoundSource(Mixer& mixer = Mixer::Main());
  ~SoundSource() override;

  void SetClip(std::shared_ptr<const SoundClip> clip);  // stops what played
  const std::shared_ptr<const SoundClip>& Clip() const { return m_Clip; }

  void SetVolume(float volume);  // 0 to 1
  float Volume() const { return m_Volume; }
  void SetPitch(float pitch);  // 2 is twice as fast and an octave higher
  float Pitch() const { return m_Pitch; }
  void SetLoop(bool loop);
  bool Loop() const { return m_Loop; }
  void SetGroup(const SoundGroup* group);  // null: no group's volume applies
  const SoundGroup* Group() const { return m_Group; }

  void Play();
  // Starts when the audio clock, Mixer::Time, reaches `time`, exact to the sample. A time that has
  // passed is now; give it 50 ms ahead to be exact.
  void PlayAt(double time);
  void Stop();
  void Pause();
  void Resume();
  // Also true while it waits for its start time; false while paused.
  bool IsPlaying() const;

  // Seconds into the clip. Set before Play, it is where that begins.
  double Position() const;
  void SetPosition(double seconds);

 private:
  void Start(int64_t start, double position, bool paused);
  template <typename Change>
  void ChangeVoice(Change change);

  Mixer& m_Mixer;
  std::shared_ptr<const SoundClip> m_Clip;
  const SoundGroup* m_Group;
  float m_Volume = 1;
  float m_Pitch = 1;
  bool m_Loop = false;
  double m_NextPosition = 0;
  std::shared_ptr<Voice> m_Voice;  // kept after its end, until the next one
};

}  // namespace engine
