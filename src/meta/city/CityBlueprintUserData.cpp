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

void CityBlueprintUserData::Initialize(IDataModuleProvider& dataModuleProvider,
                                       engine::Ref<IDataChangeListener> changeListener) {
  PackGameUserData::Initialize(dataModuleProvider, std::move(changeListener));
  for (auto& count : Pieces) count = ToPossible(count);
  for (auto& building : Buildings) {
    for (auto& [room, level] : building.RoomLevels) level = ToPossible(level);
  }
  m_ClaimableCityIncome = std::max<std::int64_t>(m_ClaimableCityIncome, 0);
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
