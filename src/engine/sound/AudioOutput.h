#pragma once

#include <cstdint>
#include <filesystem>
#include <memory>

#include "engine/object/Signal.h"

namespace engine {

class Mixer;
class SoundRecording;

// Brings the mixer's sound to the loudspeakers as long as it exists. Without a sound card, or when
// `useDevice` is false as in offscreen runs, the audio clock follows the frames, so that timed
// music goes on unheard. A recording follows them too: what begins in a frame begins in the file at
// that frame's RealNow, seen from the first one.
class AudioOutput final {
 public:
  // Given a file, it records there instead of being heard.
  AudioOutput(Mixer& mixer, bool useDevice, const std::filesystem::path& recording = {});
  ~AudioOutput();
  AudioOutput(const AudioOutput&) = delete;
  AudioOutput& operator=(const AudioOutput&) = delete;

 private:
  void Update();

  Mixer& m_Mixer;
  std::unique_ptr<SoundRecording> m_Recording;
  uint32_t m_Device = 0;  // 0: none
  double m_Owed = 0;      // samples
  Connection m_Frames;
};

}  // namespace engine
