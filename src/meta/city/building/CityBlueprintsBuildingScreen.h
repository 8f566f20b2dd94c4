#pragma once

#include "engine/particles/ParticleSystem.h"
#include "framework/animation/AnimatedScreenView.h"
#include "meta/city/building/CityRoomCardWidget.h"
#include "meta/city/building/CityRoomView.h"
#include "meta/city/screens/CityBlueprintsTopBarWidget.h"
#include "meta/city/screens/PieceFlight.h"

namespace velmora {

// A house from inside. Pieces furnish its rooms.
class CityBlueprintsBuildingScreen final
    : public AnimatedScreenView<CityBlueprintsBuildingScreen,
                                const CityBlueprintsBuildingSettings*>,
      public IInitializeWithContext<IContext> {
  ENGINE_TYPE(CityBlueprintsBuildingScreen)
 public:
  void Initialize(engine::Ref<IContext> context) override;
  void DeInitialize() override {}

  engine::Ref<engine::Button> m_CloseButton;  // leads back to the city
  engine::Ref<CityBlueprintsTopBarWidget> m_TopBarWidget;

 private:
  // A room with its card, from left to right.
  struct Room {
    engine::Ref<CityRoomView> View;
    engine::Ref<CityRoomCardWidget> Card;
    engine::Ref<engine::Button> Button;  // shows the room large
    void DescribeTo(engine::Fields& fields);
  };

  void OnInitialized() override;
  engine::Task<> OnSetupBeforeShow(const CityBlueprintsBuildingSettings* building) override;
  void OnShow(bool isOnTop) override;
  void OnCleanUp() override;
  void Refresh();
  void OnUpgradeClicked(CityRoomCardWidget& card);
  engine::Task<> ShowUpgrade(int room, BlueprintPieces price);

  std::vector<Room> m_Rooms;
  engine::Ref<engine::Label> m_Title;
  engine::Ref<engine::ParticleSystem> m_Confetti;  // when a room is complete
  engine::Ref<PieceFlight> m_PieceFlight;

  engine::Ref<CityBlueprintsBuildingsService> m_BuildingsService;
  const CityBlueprintsBuildingSettings* m_Building = nullptr;
};

}  // namespace velmora
