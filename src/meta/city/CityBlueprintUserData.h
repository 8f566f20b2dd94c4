#pragma once

#include <map>

#include "engine/time/DateTime.h"
#include "meta/city/CityBlueprintSettings.h"
#include "meta/packs/PackGameUserData.h"

namespace velmora {

// A building that stands.
struct CityBlueprintsBuildingUserData {
  CityBlueprintsBuildingId SettingsId;
  std::map<std::string, std::int32_t> RoomLevels;

  void DescribeTo(engine::Fields& fields);
};

// The player's packs, pieces and buildings, and what lies in the till. All of it is one module, so
// that an opened pack or a purchase is saved whole or not at all.
class CityBlueprintUserData final : public PackGameUserData {
  ENGINE_TYPE(CityBlueprintUserData)
 public:
  static constexpr const char* kModuleId = "CityBlueprintsData";

  void Initialize(IDataModuleProvider& dataModuleProvider,
                  engine::Ref<IDataChangeListener> changeListener) override;

  void TakePieces(const BlueprintPieces& price);

  std::vector<CityBlueprintsBuildingId> GetUnlockedBuildings() const;
  // Null as long as it doesn't stand.
  CityBlueprintsBuildingUserData* FindBuilding(const CityBlueprintsBuildingSettings& building);

  BlueprintPieces Pieces{};
  std::vector<CityBlueprintsBuildingUserData> Buildings;
  std::int64_t m_ClaimableCityIncome = 0;  // earned up to LastIncomeUTC
  engine::DateTime LastIncomeUTC;
};

using CityBlueprintUserDataLoader = VersionedLoader<CityBlueprintUserData>;

}  // namespace velmora
