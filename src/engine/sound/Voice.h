#pragma once

#include <memory>

#include "engine/sound/SoundClip.h"
#include "engine/sound/SoundGroup.h"

namespace engine {

// One run of a clip through the mixer; the machinery behind SoundSource. Whoever touches a voice
// that the mixer knows holds the mixer's lock.
class Voice final {
 public:
  std::shared_ptr<const SoundClip> clip;
  const SoundGroup* group = nullptr;
  double position = 0;  // in samples of the clip
  double pitch = 1;
  float volume = 1;
  bool loop = false;
  bool paused = false;
  bool released = false;  // fades out and ends
  bool ended = false;
  int64_t start = 0;  // the mixer's sample at which it begins

  // Adds its sound to `frames` pairs of samples, the first of which is the mixer's sample `now`.
  void Mix(float* stereo, int frames, int64_t now, int rate);

 private:
  float WantedGain() const;
  // As many samples as they stand in the clip.
  void MixRun(float* stereo, int frames) const;
  // One, on a cubic through the four samples around the position.
  void MixBetween(float* pair) const;
  float SampleAt(int64_t index, int channel) const;

  float m_Gain = 0;
  float m_GainStep = 0;
  float m_TargetGain = 0;
  int m_RampLeft = 0;
  bool m_Begun = false;
};

}  // namespace engine
