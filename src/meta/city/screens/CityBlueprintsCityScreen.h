#pragma once

#include "engine/canvas/ScrollView.h"
#include "framework/audio/PlaylistPlayer.h"
#include "framework/screens/ScreenView.h"
#include "meta/city/CityBlueprintPackInventoryService.h"
#include "meta/city/screens/CityBlueprintsBuildingButtonWidget.h"
#include "meta/city/screens/CityBlueprintsBuildingInfoPanelWidget.h"
#include "meta/city/screens/CityBlueprintsTopBarWidget.h"
#include "meta/city/screens/CityIncomeWidget.h"
#include "meta/city/screens/PieceFlight.h"

namespace velmora {

// The city that blueprints build: its streets, with what one can buy and collect there.
class CityBlueprintsCityScreen final : public ScreenView<CityBlueprintsCityScreen>,
                                       public IInitializeWithContext<IContext> {
  ENGINE_TYPE(CityBlueprintsCityScreen)
 public:
  using Building = CityBlueprintsBuildingSettings;

  void Initialize(engine::Ref<IContext> context) override;
  void DeInitialize() override {}

  // Null, with an error in the log, when there is none.
  CityBlueprintsBuildingButtonWidget* GetTutorialBuildingButton() const;

  // Leaves the city for the reels.
  void Spin();

  engine::Ref<engine::Button> m_BlueprintPacksButton;  // leads to the packs
  engine::Ref<CityBlueprintsBuildingInfoPanelWidget> m_BuildingInfoPanel;
  engine::Ref<CityIncomeWidget> m_CityIncomeWidget;
  engine::Ref<CityBlueprintsTopBarWidget> m_TopBarWidget;

 private:
  void OnInitialized() override;
  engine::Task<> OnSetupBeforeShow() override;
  void OnShow(bool isOnTop) override;
  void OnHide(bool, bool) override { m_Finale->SetActive(false); }
  void OnPhysicalBackButtonPressed() override;

  void Refresh();
  // How much of the city stands, 0 to 1.
  float GetGrowth() const;
  void FillStreets();
  // Each complete house adds an instrument.
  void PlayMusic();
  bool IsComplete(const Building& building) const;
  // Scrolls to where something waits for the player.
  void Reveal();
  void ShowNewRooms();
  CityBlueprintsBuildingButtonWidget& GetButton(const Building& building) const;

  void OnBought(const Building& building, const BlueprintPieces& before);
  engine::Task<> ShowNewBuilding(const Building* building, BlueprintPieces price);
  void EnterBuilding(const Building& building);
  void ShowPacks();
  void ShowInfo();

  std::vector<CityBlueprintsBuildingButtonWidget*> m_BuildingButtons;
  engine::Ref<engine::ScrollView> m_Streets;
  engine::Ref<PieceFlight> m_PieceFlight;
  engine::Ref<engine::Label> m_PackCount;
  engine::Ref<engine::Node> m_SpinHint;     // for who can do nothing here
  engine::Ref<engine::Node> m_Celebration;  // when all is complete
  engine::Ref<engine::Node> m_Finale;       // when the last room has just been completed
  engine::Ref<engine::Button> m_InfoButton;
  engine::Ref<PlaylistPlayer> m_Music;
  bool m_MustReveal = false;

  engine::Ref<CityBlueprintSettings> m_Settings;
  engine::Ref<CityBlueprintsBuildingsService> m_BuildingsService;
  engine::Ref<CityBlueprintPackInventoryService> m_PackInventoryService;
};

}  // namespace velmora
