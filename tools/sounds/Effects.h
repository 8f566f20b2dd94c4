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
// Those of packs, album, city and mini games.
std::vector<Effect> MakeMetaEffects();

}  // namespace velmora
