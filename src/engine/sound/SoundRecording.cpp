#include "engine/sound/SoundRecording.h"

#include <sndfile.h>

#include "engine/data/Files.h"
#include "engine/sound/Mixer.h"

namespace engine {

SoundRecording::SoundRecording(const std::filesystem::path& file) {
  SF_INFO info = {};
  info.samplerate = Mixer::kRate;
  info.channels = 2;
  info.format = SF_FORMAT_WAV | SF_FORMAT_PCM_16;
  SNDFILE* const sound = sf_open(file.c_str(), SFM_WRITE, &info);
  if (!sound) throw FileError("Can't write " + file.string() + ": " + sf_strerror(nullptr));
  m_File = {sound, &sf_close};
}

void SoundRecording::Add(const float* stereo, int frames) {
  sf_writef_float(static_cast<SNDFILE*>(m_File.get()), stereo, frames);
}

}  // namespace engine
