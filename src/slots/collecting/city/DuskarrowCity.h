#pragma once

#include "slots/collecting/city/DuskarrowCityMultiplierWidget.h"
#include "slots/collecting/city/DuskarrowCitySwarm.h"
#include "slots/collecting/city/ParalaxZoomController.h"
#include "slots/collecting/MultiRiskCollectingGameContext.h"

namespace velmora {

// The rows of houses, one behind the other, with the bats before them and the camera that goes on
// from row to row. What it shows is decided already.
class DuskarrowCity final : public engine::Component {
  ENGINE_TYPE(DuskarrowCity)
 public:
  bool Fits(const MultiRiskCollectingGameSettings& settings) const;
  // From far away, without bats.
  void Setup(engine::Ref<MultiRiskCollectingGameContext> game);
  // Everything as it is before the next pick, at once.
  void Refresh();

  // All of them end with Cancelled once the life is over.
  engine::Task<> PlayIntro(engine::CancellationToken life);
  // The swarm looks for the house that was drawn, so many times as fast.
  engine::Task<> Sweep(float pace, engine::CancellationToken life);
  // Strikes it. A house that was won may grow; then it goes on to the next row, if there is one.
  engine::Task<> Strike(engine::CancellationToken life);
  // Whether a house pays less than it shows, as the bats have locked the city again.
  bool IsTakenBack() const;
  engine::Node& DrawnHouse() const { return DrawnBuilding().GetNode(); }
  // Houses that open, each seen from its row, or that the bats took back, seen from the first one.
  engine::Task<> AnimAllHouseChanges(engine::CancellationToken life);

 private:
  struct BuildingsLayer {
    DuskarrowBuildings BuildingWidgets;
    void DescribeTo(engine::Fields& fields) { fields.Add("BuildingWidgets", BuildingWidgets); }
  };

  const DuskarrowBuildings& CurrentBuildingWidgets() const;
  DuskarrowBuildingWidget& DrawnBuilding() const {
    return *CurrentBuildingWidgets().at(m_Game->CurrentTierItemIndex());
  }
  // That is played next; after the last the last.
  int NextTier() const;
  int CameraTier() const;
  engine::Task<> LookAt(int tier);
  engine::Task<> PlayTierChangeAnimations(int tier, const engine::TweenSettings& settings);
  engine::Task<> AnimHouseChanges(int tier, engine::CancellationToken life);

  std::vector<BuildingsLayer> m_BuildingLayers;
  engine::Ref<ParalaxZoomController> m_ParalaxZoom;
  engine::Ref<DuskarrowCitySwarm> m_Swarm;
  engine::Ref<DuskarrowCityMultiplierWidget> m_MultiplierWidget;
  float m_IntroZoomDuration = 2.5f;
  engine::Ease m_IntroZoomEase = engine::Ease::Default;
  float m_PerLayerZoomTime = 1;
  engine::Ease m_PerLayerZoomEase = engine::Ease::Default;
  float m_UpdateBuildingLayerMoveTime = 1;
  engine::Ease m_UpdateBuildingLayerMoveEase = engine::Ease::Default;
  float m_AnimBetweenHousesDelay = 0.15f;
  AudioActionSettingsId m_TierMoveAudioActionId;
  engine::Ref<MultiRiskCollectingGameContext> m_Game;
};

}  // namespace velmora
