#pragma once

#include "engine/time/TimeSpan.h"
#include "meta/city/BlueprintPieces.h"
#include "meta/packs/AdSagaPack.h"
#include "meta/packs/PackGameSettings.h"
#include "meta/packs/PackRarities.h"

namespace velmora {

// A house of the city. Its pictures are called by its code name and the rooms':
// "blueprints/cafe-2" with two complete rooms, "blueprints/cafe-rooms/bar-1". So are its texts:
// "City/cafe" and "City/cafe/bar".
class CityBlueprintsBuildingSettings final : public SettingObject {
  ENGINE_TYPE(CityBlueprintsBuildingSettings)
 public:
  int RoomCount() const { return static_cast<int>(Rooms.size()); }

  std::string CodeName;
  std::vector<std::string> Rooms;  // from left to right
  BlueprintPieces LevelPrice{};    // of a level, on average
  std::int32_t Income = 1;         // of the building by itself: as much as so many levels of rooms
};

using CityBlueprintsBuildingId = SettingsID<CityBlueprintsBuildingSettings>;

// The houses, in the order in which they are built.
class CityBlueprintsBuildingSettingsCollection final
    : public SettingsCollectionOf<CityBlueprintsBuildingSettings> {
  ENGINE_TYPE(CityBlueprintsBuildingSettingsCollection)
 public:
  int RoomLevels() const { return static_cast<int>(PriceOfLevels.size()); }
  // The building itself is the first.
  int GetLevelCount(const CityBlueprintsBuildingSettings& building) const {
    return 1 + building.RoomCount() * RoomLevels();
  }
  // Level 1 is the first one. The building itself costs as much as that.
  BlueprintPieces GetPrice(const CityBlueprintsBuildingSettings& building, int level) const;

  CityBlueprintsBuildingId TutorialBuildingId;  // the first one
  std::vector<float> PriceOfLevels;             // what each level of a room costs of LevelPrice
};

// What a pack always brings.
class CityBlueprintPackSettings final : public PackSettings {
  ENGINE_TYPE(CityBlueprintPackSettings)
 public:
  BlueprintRarity Rarity = BlueprintRarity::Common;
  BlueprintPieces Pieces{};
};

class CityBlueprintPackSettingsCollection final
    : public SettingsCollectionOf<CityBlueprintPackSettings>,
      public PackRarities {
  ENGINE_TYPE(CityBlueprintPackSettingsCollection)
 public:
  // In the order in which the stock shows them.
  std::vector<PackSettingsId> AllPacks() const;
};

// A pack that the player can buy for pieces.
class CityBlueprintShopProductSettings final : public SettingObject {
  ENGINE_TYPE(CityBlueprintShopProductSettings)
 public:
  PackSettingsId Pack;
  BlueprintPieces Price{};
};

class CityBlueprintShopSettings final
    : public SettingsCollectionOf<CityBlueprintShopProductSettings> {
  ENGINE_TYPE(CityBlueprintShopSettings)
 public:
  std::vector<AdSagaPackSettings> AdSagaRewards;
};

// The city that blueprints build. One with settings that can't work is off, and the log says why.
class CityBlueprintSettings final : public SettingsCollection, public PackGameSettings {
  ENGINE_TYPE(CityBlueprintSettings)
 public:
  void OnLoaded() override;

  // What the finished city earns, in suggested bets. Each level of a room has an equal part.
  float IncomePerDay = 0;
  engine::TimeSpan TillSize;  // after so long it is full

  engine::Ref<CityBlueprintsBuildingSettingsCollection> Buildings;
  engine::Ref<CityBlueprintPackSettingsCollection> Packs;
  engine::Ref<CityBlueprintShopSettings> Shop;

 private:
  void OnInitialize() override;
  std::optional<std::string> FindFault() const;
  std::optional<std::string> FindShopFault() const;
};

}  // namespace velmora
