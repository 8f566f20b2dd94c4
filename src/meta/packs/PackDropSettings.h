#pragma once

#include "meta/packs/PackSettings.h"

namespace velmora {

// What a pack weighs among those that drop.
struct PackDropChance {
  PackSettingsId PackId;
  float MinBetDelta = 0;            // the place that the bet needs between lowest and highest
  std::int32_t MinBetIndex = 0;     // and its number
  engine::Vec2 MinMaxWeight{1, 1};  // at MinBetDelta and at the highest bet

  void DescribeTo(engine::Fields& fields);
};

// How packs drop while one spins: part of the settings of each game that has some.
struct PackDropSettings {
  engine::Vec2 MinMaxDropChance{0.1f, 0.2f};  // of a spin at the lowest and at the highest bet
  std::vector<PackDropChance> PackDropChances;

  void DescribeTo(engine::Fields& fields);
  // Removes and names what can't work; `path` is the file.
  void Check(const std::string& path);
};

}  // namespace velmora
