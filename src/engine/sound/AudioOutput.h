#pragma once

#include <cstdint>

#include "engine/object/Signal.h"

namespace engine {

class Mixer;

// Brings the mixer's sound to the loudspeakers as long as it exists. Without a sound card, or when
// `useDevice` is false as in offscreen runs, the audio clock follows the frames, so that timed
// music goes on unheard.
class AudioOutput final {
 public:
  AudioOutput(Mixer& mixer, bool useDevice);
  ~AudioOutput();
  AudioOutput(const AudioOutput&) = delete;
  AudioOutput& operator=(const AudioOutput&) = delete;

 private:
  void Update();

  Mixer& m_Mixer;
  uint32_t m_Device = 0;  // 0: none
  double m_Owed = 0;      // samples
  Connection m_Frames;
};

}  // namespace engine
