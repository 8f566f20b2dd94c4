#pragma once

#include <string>

namespace engine {

// Below this a group is silent.
constexpr float kSilentDecibels = -80;

// A branch of the mixer's tree of volumes, made by Mixer::AddGroup and kept as long as the mixer.
// What plays in a group also obeys the groups above it.
struct SoundGroup {
  std::string name;
  std::string parameter;  // the name under which settings change the volume
  const SoundGroup* parent = nullptr;
  float decibels = 0;
  float gain = 1;  // the same as a factor, without the groups above
};

}  // namespace engine
