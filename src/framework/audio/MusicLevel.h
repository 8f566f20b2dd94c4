#pragma once

#include <memory>
#include <vector>

namespace velmora {

// How far the music steps back behind what sounds with it; AudioManager::LowerMusic is the way to
// it. The player's own volume is another parameter of the mixer.
class MusicLevel final {
 public:
  ~MusicLevel();

  // For as long as the result is kept.
  std::shared_ptr<const float> Lower(float decibels);
  // Once a frame: it sinks quickly and comes back slowly.
  void Update(float seconds);

 private:
  void Set(float decibels);

  std::vector<std::weak_ptr<const float>> m_Wishes;
  float m_Decibels = 0;  // how much softer it is
  float m_Wanted = 0;
  float m_Speed = 0;  // decibels a second
};

}  // namespace velmora
