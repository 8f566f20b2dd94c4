#include "meta/city/CityBlueprintsBuildingsService.h"

#include "framework/services/Locator.h"
#include "framework/settings/SettingsManager.h"
#include "meta/city/CityBlueprintPackInventoryService.h"
#include "services/analytics/AnalyticsChannels.h"

namespace velmora {

void CityBlueprintsBuildingsService::Initialize(engine::Ref<IContext> context) {
  m_Settings = context->Settings().Get<CityBlueprintSettings>();
  m_UserData = context->UserData().Get<CityBlueprintUserData>();
  m_CityService = context->Services().Get<CityBlueprintsCityService>();
}

std::vector<const CityBlueprintsBuildingSettings*> CityBlueprintsBuildingsService::GetBuildings()
    const {
  const auto buildings = m_Settings->Buildings->GetAll();
  return {buildings.begin(), buildings.end()};
}

const CityBlueprintsBuildingSettings* CityBlueprintsBuildingsService::GetNextBuilding() const {
  const auto buildings = GetBuildings();
  const auto next = std::ranges::find_if_not(
      buildings, [this](const Building* building) { return IsBuilt(*building); });
  return next == buildings.end() ? nullptr : *next;
}

int CityBlueprintsBuildingsService::GetRoomLevel(const Building& building,
                                                 std::string_view room) const {
  const auto* data = m_UserData->FindBuilding(building);
  if (!data) return 0;
  const auto level = data->RoomLevels.find(std::string(room));
  return level == data->RoomLevels.end() ? 0 : std::min(level->second, GetMaxRoomLevel());
}

int CityBlueprintsBuildingsService::GetCompleteRoomCount(const Building& building) const {
  return static_cast<int>(std::ranges::count_if(building.Rooms, [&](const std::string& room) {
    return GetRoomLevel(building, room) >= GetMaxRoomLevel();
  }));
}

bool CityBlueprintsBuildingsService::IsCityComplete() const {
  return std::ranges::all_of(GetBuildings(), [this](const Building* building) {
    return IsBuilt(*building) && GetCompleteRoomCount(*building) == building->RoomCount();
  });
}

bool CityBlueprintsBuildingsService::IsTutorialBuildingBuilt() const {
  return IsBuilt(*m_Settings->Buildings->TutorialBuildingId.GetSettings());
}

BlueprintPieces CityBlueprintsBuildingsService::GetPrice(const Building& building) const {
  return m_Settings->Buildings->GetPrice(building, 1);
}

BlueprintPieces CityBlueprintsBuildingsService::GetRoomPrice(const Building& building,
                                                             std::string_view room) const {
  return m_Settings->Buildings->GetPrice(building, GetRoomLevel(building, room) + 1);
}

bool CityBlueprintsBuildingsService::CanPay(const BlueprintPieces& price) const {
  return HasPieces(GetPieces(), price);
}

bool CityBlueprintsBuildingsService::CanBuild(const Building& building) const {
  return GetNextBuilding() == &building && CanPay(GetPrice(building));
}

bool CityBlueprintsBuildingsService::CanUpgradeRoom(const Building& building,
                                                    std::string_view room) const {
  return IsBuilt(building) && GetRoomLevel(building, room) < GetMaxRoomLevel() &&
         CanPay(GetRoomPrice(building, room));
}

bool CityBlueprintsBuildingsService::CanBuyAnything() const {
  return std::ranges::any_of(GetBuildings(),
                             [this](const Building* building) { return CanBuyIn(*building); });
}

bool CityBlueprintsBuildingsService::CanBuyIn(const Building& building) const {
  return CanBuild(building) || std::ranges::any_of(building.Rooms, [&](const std::string& room) {
           return CanUpgradeRoom(building, room);
         });
}

bool CityBlueprintsBuildingsService::Build(const Building& building) {
  if (!CanBuild(building)) return false;
  Pay(GetPrice(building));
  m_UserData->Buildings.push_back({.SettingsId = CityBlueprintsBuildingId(building.GetGuid())});
  m_CityService->RemindOfFullTill();
  Changed.Emit();
  return true;
}

bool CityBlueprintsBuildingsService::UpgradeRoom(const Building& building, std::string_view room) {
  if (!CanUpgradeRoom(building, room)) return false;
  Pay(GetRoomPrice(building, room));
  const int level = ++m_UserData->FindBuilding(building)->RoomLevels[std::string(room)];
  m_CityService->RemindOfFullTill();
  Messages().Publish(
      AnalyticsChannels::ON_ROOM_UPGRADED,
      {.RoomID = std::string(room), .BuildingID = building.CodeName, .NewLevel = level});
  Changed.Emit();
  return true;
}

void CityBlueprintsBuildingsService::Pay(const BlueprintPieces& price) {
  m_CityService->BookIncome();
  m_UserData->TakePieces(price);
}

// The first that is missing, for nothing.
void CityBlueprintsBuildingsService::DebugBuyNext() {
  const auto give = [this](const BlueprintPieces& price) {
    m_UserData->Pieces = AddPieces(m_UserData->Pieces, price);
  };
  for (const Building* building : GetBuildings()) {
    if (!IsBuilt(*building)) {
      give(GetPrice(*building));
      Build(*building);
      return;
    }
    for (const std::string& room : building->Rooms) {
      if (GetRoomLevel(*building, room) >= GetMaxRoomLevel()) continue;
      give(GetRoomPrice(*building, room));
      UpgradeRoom(*building, room);
      return;
    }
  }
}

void CityBlueprintsBuildingsService::RegisterDebugCommands(IDebugService& debugService) {
  const auto add = [&](const char* name, std::function<void()> callback) {
    debugService.RegisterGenericKey(kCityBlueprintsDebugGroup, name, std::move(callback));
  };
  add("Pieces", [this] {
    for (auto& count : m_UserData->Pieces) count += 20;
    m_UserData->MarkAsDirty();
    Changed.Emit();
  });
  add("Next level", [this] { DebugBuyNext(); });
  add("8 hours later", [this] {
    m_UserData->LastIncomeUTC -= engine::TimeSpan::FromHours(8);
    m_UserData->MarkAsDirty();
    Changed.Emit();
  });
}

void CityBlueprintsBuildingsService::UnregisterDebugCommands(IDebugService& debugService) {
  debugService.RemoveGroup(kCityBlueprintsDebugGroup);
}

}  // namespace velmora
