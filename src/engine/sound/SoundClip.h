#pragma once

#include <cstdint>
#include <memory>
#include <string>
#include <vector>

#include "engine/object/Object.h"
#include "engine/task/Task.h"

namespace engine {

// A decoded sound, one or two channels of 16-bit samples. Never changes, so that the mixer may read
// it from its own thread.
class SoundClip final : public Object {
 public:
  // "sounds/coin" or "music/lobby": a .wav or .ogg of the game's made content. Everybody who asks
  // for the same name shares one clip, which is freed when nobody holds it any more. What can't be
  // read gives null, which every source plays as silence, and one warning.
  static std::shared_ptr<SoundClip> FindByName(const std::string& name);
  // Decodes on another thread: a minute of music takes about 0.3 s.
  static Task<std::shared_ptr<SoundClip>> LoadByName(std::string name);

  SoundClip(std::vector<int16_t> samples, int channels, int rate, double tempo = 0, int key = 0);
  ~SoundClip() override;

  double Length() const { return double(SampleCount()) / m_Rate; }                // seconds
  int64_t SampleCount() const { return int64_t(m_Samples.size()) / m_Channels; }  // per channel
  int Rate() const { return m_Rate; }
  // Of music, in beats a minute from its beginning on; 0 where the file tells none.
  double Tempo() const { return m_Tempo; }
  // Of music, in semitones above C.
  int Key() const { return m_Key; }
  int Channels() const { return m_Channels; }
  const int16_t* Samples() const { return m_Samples.data(); }  // channels alternate

 private:
  std::vector<int16_t> m_Samples;
  int m_Channels;
  int m_Rate;
  double m_Tempo;
  int m_Key;
};

}  // namespace engine
