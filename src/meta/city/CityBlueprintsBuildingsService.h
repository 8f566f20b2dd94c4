#pragma once

#include "framework/app/Context.h"
#include "framework/core/IDebugService.h"
#include "meta/city/CityBlueprintsCityService.h"

namespace velmora {

// Sells buildings, one after another, and levels of their rooms, in any order, for pieces. A
// purchase is booked before Changed tells of it, so that screens only have to show it.
class CityBlueprintsBuildingsService final : public engine::Object,
                                             public IInitializeWithContext<IContext>,
                                             public IDebugCommandsProvider {
 public:
  using Building = CityBlueprintsBuildingSettings;

  void Initialize(engine::Ref<IContext> context) override;
  void DeInitialize() override {}

  // In the order in which they are built.
  std::vector<const Building*> GetBuildings() const;
  // Null when all stand.
  const Building* GetNextBuilding() const;
  bool IsBuilt(const Building& building) const { return m_UserData->FindBuilding(building); }
  int GetRoomLevel(const Building& building, std::string_view room) const;
  int GetMaxRoomLevel() const { return m_Settings->Buildings->RoomLevels(); }
  // As many change how the building looks.
  int GetCompleteRoomCount(const Building& building) const;
  bool IsCityComplete() const;

  const BlueprintPieces& GetPieces() const { return m_UserData->Pieces; }
  BlueprintPieces GetPrice(const Building& building) const;
  // Of the next level.
  BlueprintPieces GetRoomPrice(const Building& building, std::string_view room) const;

  bool CanBuild(const Building& building) const;
  bool CanUpgradeRoom(const Building& building, std::string_view room) const;
  // The building itself or the next level of a room.
  bool CanBuyIn(const Building& building) const;
  bool CanBuyAnything() const;
  // Whether they did.
  bool Build(const Building& building);
  bool UpgradeRoom(const Building& building, std::string_view room);

  // Pieces buy nothing else before the tutorial building, so that its guide can go on.
  bool IsTutorialBuildingBuilt() const;

  engine::Signal<> Changed;

  void RegisterDebugCommands(IDebugService& debugService) override;
  void UnregisterDebugCommands(IDebugService& debugService) override;

 private:
  bool CanPay(const BlueprintPieces& price) const;
  void DebugBuyNext();
  void Pay(const BlueprintPieces& price);

  engine::Ref<CityBlueprintSettings> m_Settings;
  engine::Ref<CityBlueprintUserData> m_UserData;
  engine::Ref<CityBlueprintsCityService> m_CityService;
};

}  // namespace velmora
