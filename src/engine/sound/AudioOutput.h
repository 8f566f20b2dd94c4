#pragma once

#include <cstdint>

namespace engine {

class Mixer;

// Brings the mixer's sound to the loudspeakers. Without a sound card, or when `useDevice` is false
// as in offscreen runs, the audio clock follows Update, so that timed music goes on unheard.
class AudioOutput final {
 public:
  AudioOutput(Mixer& mixer, bool useDevice);
  ~AudioOutput();
  AudioOutput(const AudioOutput&) = delete;
  AudioOutput& operator=(const AudioOutput&) = delete;

  // Once a frame with the unscaled frame time.
  void Update(float seconds);

 private:
  Mixer& m_Mixer;
  uint32_t m_Device = 0;  // 0: none
  double m_Owed = 0;      // samples
};

}  // namespace engine
