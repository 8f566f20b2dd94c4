#pragma once

#include <filesystem>
#include <memory>

namespace engine {

// A WAV file that grows with the mixer's sound.
class SoundRecording final {
 public:
  // Throws FileError when the file can't be written.
  explicit SoundRecording(const std::filesystem::path& file);

  void Add(const float* stereo, int frames);

 private:
  std::shared_ptr<void> m_File;  // closed with it
};

}  // namespace engine
