#pragma once

#include <string>
#include <vector>

#include "sounds/Wave.h"

namespace velmora {

struct Effect {
  std::string name;
  double level = -16;  // as in a Score
  bool loop = false;
  Wave wave;
};

// The short sounds that are no music.
std::vector<Effect> MakeEffects();

}  // namespace velmora
