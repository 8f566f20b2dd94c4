#include "meta/city/CityBlueprintUserData.h"

namespace velmora {

void BlueprintPack::DescribeTo(engine::Fields& fields) {
  fields.Add("SettingsId", SettingsId);
  fields.Add("Count", Count);
}

void CityBlueprintsBuildingUserData::DescribeTo(engine::Fields& fields) {
  fields.Add("SettingsId", SettingsId);
  fields.Add("RoomLevels", RoomLevels);
}

ENGINE_DESCRIBE(CityBlueprintUserData) {
  fields.Add("PackDropped", m_PackDropped);
  fields.Add("TutorialCompleted", m_TutorialCompleted);
  fields.Add("Packs", m_Packs);
  fields.Add("Pieces", Pieces);
  fields.Add("Buildings", Buildings);
  fields.Add("m_ClaimableCityIncome", m_ClaimableCityIncome);
  fields.Add("LastIncomeUTC", LastIncomeUTC);
}

void CityBlueprintUserData::UnlockFeature() {
  m_PackDropped = true;
  MarkAsDirty();
}

void CityBlueprintUserData::MarkTutorialAsCompleted() {
  m_TutorialCompleted = true;
  MarkAsDirty();
}

void CityBlueprintUserData::AddPack(const PackSettingsId& packId, int count) {
  auto entry = std::ranges::find(m_Packs, packId, &BlueprintPack::SettingsId);
  if (entry == m_Packs.end()) entry = m_Packs.insert(entry, {.SettingsId = packId});
  entry->Count += count;
  MarkAsDirty();
}

int CityBlueprintUserData::GetPackCount(const PackSettingsId& packId) const {
  const auto entry = std::ranges::find(m_Packs, packId, &BlueprintPack::SettingsId);
  return entry == m_Packs.end() ? 0 : entry->Count;
}

std::vector<CityBlueprintsBuildingId> CityBlueprintUserData::GetUnlockedBuildings() const {
  std::vector<CityBlueprintsBuildingId> ids;
  for (const auto& building : Buildings) ids.push_back(building.SettingsId);
  return ids;
}

CityBlueprintsBuildingUserData* CityBlueprintUserData::FindBuilding(
    const CityBlueprintsBuildingSettings& building) {
  const auto entry = std::ranges::find(Buildings, CityBlueprintsBuildingId(building.GetGuid()),
                                       &CityBlueprintsBuildingUserData::SettingsId);
  return entry == Buildings.end() ? nullptr : &*entry;
}

}  // namespace velmora
