#include "meta/city/CityBlueprintUserData.h"

namespace velmora {

void CityBlueprintsBuildingUserData::DescribeTo(engine::Fields& fields) {
  fields.Add("SettingsId", SettingsId);
  fields.Add("RoomLevels", RoomLevels);
}

ENGINE_DESCRIBE(CityBlueprintUserData) {
  fields.Add("PackDropped", m_PackDropped);
  fields.Add("TutorialCompleted", m_TutorialCompleted);
  fields.Add("PackUserData", m_Packs);
  fields.Add("AdSagaUserData", m_AdSaga);
  fields.Add("Pieces", Pieces);
  fields.Add("Buildings", Buildings);
  fields.Add("m_ClaimableCityIncome", m_ClaimableCityIncome);
  fields.Add("LastIncomeUTC", LastIncomeUTC);
}

void CityBlueprintUserData::TakePieces(const BlueprintPieces& price) {
  std::ranges::transform(Pieces, price, Pieces.begin(), std::minus());
  MarkAsDirty();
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
