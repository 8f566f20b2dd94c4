#pragma once

#include "engine/canvas/Button.h"
#include "framework/screens/ScreenWidget.h"
#include "meta/city/CityBlueprintsBuildingsService.h"
#include "meta/city/screens/BlueprintPiecesWidget.h"
#include "meta/city/streets/CityHouse.h"

namespace velmora {

// What one taps at a house of the city: the sign on its plot, which tells what is missing, or the
// house itself once it stands.
class CityBlueprintsBuildingButtonWidget final : public ScreenWidget,
                                                 public IInitializeWithContext<IContext> {
  ENGINE_TYPE(CityBlueprintsBuildingButtonWidget)
 public:
  using Building = CityBlueprintsBuildingSettings;

  void Initialize(engine::Ref<IContext> context) override;
  void DeInitialize() override {}

  const Building& GetBuilding() const { return *m_Building.GetSettings(); }
  CityHouse& GetHouse() const { return *m_House; }
  // What the player can do here now.
  void Refresh();

  engine::Ref<engine::Button> m_BuyButton;  // opens the panel of the plot
  engine::Signal<const Building&> BuyClicked;
  engine::Signal<const Building&> HouseClicked;

 private:
  void OnInitialized() override;
  void OnBuyClicked() { BuyClicked.Emit(GetBuilding()); }
  void OnHouseClicked() { HouseClicked.Emit(GetBuilding()); }

  CityBlueprintsBuildingId m_Building;
  engine::Ref<CityHouse> m_House;
  engine::Ref<engine::Label> m_Title;
  engine::Ref<BlueprintPiecesWidget> m_Missing;
  engine::Ref<engine::Node> m_Ready;  // all pieces are there
  engine::Ref<engine::Node> m_Later;  // others come before
  engine::Ref<engine::Button> m_HouseButton;
  engine::Ref<engine::Node> m_Upgrade;  // a room can have its next level

  engine::Ref<CityBlueprintsBuildingsService> m_BuildingsService;
};

}  // namespace velmora
