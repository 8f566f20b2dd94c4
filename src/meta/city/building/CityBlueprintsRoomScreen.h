#pragma once

#include "framework/animation/AnimatedScreenView.h"
#include "meta/city/building/CityRoomCardWidget.h"
#include "meta/city/building/CityRoomView.h"

namespace velmora {

struct CityRoomId {
  const CityBlueprintsBuildingSettings* Building = nullptr;
  std::string Room;
};

// A room, large, with what each of its levels brings.
class CityBlueprintsRoomScreen final
    : public AnimatedScreenView<CityBlueprintsRoomScreen, CityRoomId>,
      public IInitializeWithContext<IContext> {
  ENGINE_TYPE(CityBlueprintsRoomScreen)
 public:
  void Initialize(engine::Ref<IContext> context) override;
  void DeInitialize() override {}

 private:
  struct Level {
    engine::Ref<engine::Image> Furniture;  // white lines until it is there
    engine::Ref<engine::Node> Bought;      // a mark
    engine::Ref<engine::Node> Next;        // a frame
    engine::Ref<BlueprintPiecesWidget> Price;
    void DescribeTo(engine::Fields& fields);
  };

  void OnInitialized() override;
  engine::Task<> OnSetupBeforeShow(CityRoomId room) override;
  void OnCleanUp() override;
  void Refresh();
  void OnUpgradeClicked(CityRoomCardWidget& card);
  engine::Task<> ShowUpgrade();

  engine::Ref<engine::Node> m_House;  // moved so that the room is in the middle
  engine::Ref<CityRoomView> m_View;
  engine::Ref<CityRoomCardWidget> m_Card;
  std::vector<Level> m_Levels;
  float m_RoomWidth = 620;  // on the pictures

  engine::Ref<CityBlueprintSettings> m_Settings;
  engine::Ref<CityBlueprintsBuildingsService> m_BuildingsService;
  CityRoomId m_Room;
};

}  // namespace velmora
