#pragma once

#include <memory>
#include <string>

#include "engine/data/Fields.h"
#include "engine/scene/Component.h"
#include "engine/sound/Mixer.h"
#include "engine/sound/SoundClip.h"

namespace engine {

// Plays one clip at a time; needs no node to do so. Whatever changes while it sounds is smoothed
// over 5 ms, so that nothing clicks, and a source can take its next clip at once. Without a clip it
// is silent.
class SoundSource final : public Component {
  ENGINE_TYPE(SoundSource)
 public:
  explicit SoundSource(Mixer& mixer = Mixer::Main());
  ~SoundSource() override;

  const std::shared_ptr<SoundClip>& GetClip() const { return m_Clip; }
  void SetClip(std::shared_ptr<SoundClip> clip);  // stops what played
  float GetVolume() const { return m_Volume; }
  void SetVolume(float volume);  // 0 to 1
  void SetPitch(float pitch);    // 2 is twice as fast and an octave higher
  bool IsLooping() const { return m_Loop; }
  void SetLooping(bool loop);
  // Whose volume applies; none if the name is empty.
  const std::string& GetGroup() const { return m_Group; }
  void SetGroup(const std::string& name);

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
  double GetPosition() const;
  void SetPosition(double seconds);

 private:
  void OnRead() { SetGroup(m_Group); }
  void OnDisabled() override { Stop(); }
  void Start(int64_t start, double position, bool paused);
  template <typename Change>
  void ChangeVoice(Change change);

  Mixer& m_Mixer;
  std::shared_ptr<SoundClip> m_Clip;
  std::string m_Group;
  const SoundGroup* m_Output;
  float m_Volume = 1;
  float m_Pitch = 1;
  bool m_Loop = false;
  double m_NextPosition = 0;
  std::shared_ptr<Voice> m_Voice;  // kept after its end, until the next one
};

}  // namespace engine
