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

// When and how packs drop while one spins. The settings of a game that has some derive from it.
struct PackGameSettings {
  bool Enabled = true;
  std::int32_t TutorialPackRequiredLevel = 0;  // from which the first pack comes
  PackSettingsId TutorialPack;                 // the first one; only then others drop
  engine::Vec2 MinMaxDropChance{0.1f, 0.2f};   // of a spin at the lowest and at the highest bet
  std::vector<PackDropChance> PackDropChances;

  void DescribeTo(engine::Fields& fields);
  // Names what can't work, by the file at `path`, and leaves it out.
  void Check(const std::string& path);
};

}  // namespace velmora
