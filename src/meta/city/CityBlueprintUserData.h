#pragma once

#include <map>

#include "engine/time/DateTime.h"
#include "framework/userdata/DataModuleLoader.h"
#include "meta/city/CityBlueprintSettings.h"

namespace velmora {

// Unopened packs of one kind.
struct BlueprintPack {
  PackSettingsId SettingsId;
  std::int32_t Count = 0;

  void DescribeTo(engine::Fields& fields);
};

// A building that stands.
struct CityBlueprintsBuildingUserData {
  CityBlueprintsBuildingId SettingsId;
  std::map<std::string, std::int32_t> RoomLevels;

  void DescribeTo(engine::Fields& fields);
};

// The player's packs, pieces and buildings, and what lies in the till. All of it is one module, so
// that an opened pack or a purchase is saved whole or not at all.
class CityBlueprintUserData final : public DataModule {
  ENGINE_TYPE(CityBlueprintUserData)
 public:
  static constexpr const char* kModuleId = "CityBlueprintsData";

  // The first pack was given: from now on others drop.
  bool HasPackDropped() const { return m_PackDropped; }
  void UnlockFeature();
  bool IsTutorialCompleted() const { return m_TutorialCompleted; }
  void MarkTutorialAsCompleted();

  const std::vector<BlueprintPack>& GetPacks() const { return m_Packs; }
  int GetPackCount(const PackSettingsId& packId) const;
  void AddPack(const PackSettingsId& packId, int count);

  std::vector<CityBlueprintsBuildingId> GetUnlockedBuildings() const;
  // Null as long as it doesn't stand.
  CityBlueprintsBuildingUserData* FindBuilding(const CityBlueprintsBuildingSettings& building);

  BlueprintPieces Pieces{};
  std::vector<CityBlueprintsBuildingUserData> Buildings;
  std::int64_t m_ClaimableCityIncome = 0;  // earned up to LastIncomeUTC
  engine::DateTime LastIncomeUTC;

 private:
  std::vector<BlueprintPack> m_Packs;
  bool m_PackDropped = false;
  bool m_TutorialCompleted = false;
};

using CityBlueprintUserDataLoader = VersionedLoader<CityBlueprintUserData>;

}  // namespace velmora
