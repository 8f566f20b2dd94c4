#pragma once

#include "framework/animation/AnimatedScreenView.h"

namespace velmora {

// Explains the city in three pictures: spins bring packs, packs build houses, houses earn coins.
class CityBlueprintsInfoScreen final : public AnimatedScreenView<CityBlueprintsInfoScreen> {
  ENGINE_TYPE(CityBlueprintsInfoScreen)
};

}  // namespace velmora
