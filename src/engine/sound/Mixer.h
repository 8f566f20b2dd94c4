#pragma once

#include <atomic>
#include <memory>
#include <mutex>
#include <string_view>
#include <vector>

#include "engine/sound/Limiter.h"
#include "engine/sound/SoundGroup.h"

namespace engine {

class Voice;

// Adds up everything that sounds. An AudioOutput asks it for sound; tests call Render themselves.
// Groups and parameters belong to the main thread.
class Mixer final {
 public:
  // Samples a second: the rate of the game's own sounds, which then pass unchanged.
  static constexpr int kRate = 44100;

  // The game's mixer, which every SoundSource uses unless it is told otherwise. Its groups stand in
  // content/sound-groups.json.
  static Mixer& Main();

  Mixer();
  ~Mixer();

  // The audio clock: seconds of sound made so far. It runs apart from the frames of the game.
  double Time() const { return double(m_Now) / kRate; }

  // Replaces `frames` pairs of samples by the next ones. Safe from any thread.
  void Render(float* stereo, int frames);

  // `parameter` is the name under which settings change the group's volume.
  SoundGroup& AddGroup(std::string name, std::string parameter, const SoundGroup* parent = nullptr);
  const SoundGroup* FindGroup(std::string_view name) const;  // null if there is none

  // Volumes in decibels: 0 is normal, kSilentDecibels silent. A name that no group has is an error
  // of the settings: it is answered with false, and reads as 0.
  bool SetParameter(std::string_view name, float decibels);
  float GetParameter(std::string_view name) const;

  // Silences everything whatever the parameters say, like the mute switch of a phone.
  void SetMuted(bool muted);
  bool IsMuted() const { return m_Root.gain == 0; }

  // Once a frame: frees the voices that have ended, which the sound thread must not do itself.
  void Clean();

 private:
  friend class SoundSource;
  void Add(std::shared_ptr<Voice> voice);

  SoundGroup m_Root;  // above all groups and all that plays in none
  std::vector<std::unique_ptr<SoundGroup>> m_Groups;
  std::mutex m_Mutex;  // guards the voices and the groups' gains
  std::vector<std::shared_ptr<Voice>> m_Voices;
  std::atomic<int64_t> m_Now = 0;  // in samples
  Limiter m_Limiter;
};

}  // namespace engine
