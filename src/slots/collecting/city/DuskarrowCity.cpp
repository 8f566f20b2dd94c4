#include "slots/collecting/city/DuskarrowCity.h"

#include <cmath>

#include "engine/task/Waits.h"

namespace velmora {

using engine::CancellationToken;
using engine::Task;
using engine::WaitFor;

ENGINE_DESCRIBE(DuskarrowCity) {
  fields.Add("BuildingLayers", m_BuildingLayers);
  fields.Add("ParalaxZoom", m_ParalaxZoom);
  fields.Add("Swarm", m_Swarm);
  fields.Add("MultiplierWidget", m_MultiplierWidget);
  fields.Add("IntroZoomDuration", m_IntroZoomDuration);
  fields.Add("IntroZoomEase", m_IntroZoomEase);
  fields.Add("PerLayerZoomTime", m_PerLayerZoomTime);
  fields.Add("PerLayerZoomEase", m_PerLayerZoomEase);
  fields.Add("UpdateBuildingLayerMoveTime", m_UpdateBuildingLayerMoveTime);
  fields.Add("UpdateBuildingLayerMoveEase", m_UpdateBuildingLayerMoveEase);
  fields.Add("AnimBetweenHousesDelay", m_AnimBetweenHousesDelay);
  fields.Add("TierMoveAudioActionId", m_TierMoveAudioActionId);
}

bool DuskarrowCity::Fits(const MultiRiskCollectingGameSettings& settings) const {
  return std::ranges::equal(
      m_BuildingLayers, settings.AllMultiplierTiers, {},
      [](const BuildingsLayer& layer) { return layer.BuildingWidgets.size(); },
      [](const WheelCollectingTierConfig& tier) { return tier.Items.size(); });
}

void DuskarrowCity::Setup(engine::Ref<MultiRiskCollectingGameContext> game) {
  m_Game = std::move(game);
  Refresh();
  m_ParalaxZoom->SetCurrentZ(float(m_BuildingLayers.size()));
  m_Swarm->ResetSwarm();
}

void DuskarrowCity::Refresh() {
  for (int tier = 0; tier < std::ssize(m_BuildingLayers); ++tier) {
    const DuskarrowBuildings& row = m_BuildingLayers[tier].BuildingWidgets;
    for (int i = 0; i < std::ssize(row); ++i) {
      row[i]->Setup(m_Game->GetCollectingItemLevel(tier, i));
    }
  }
  m_ParalaxZoom->SetCurrentZ(float(NextTier()));
  m_MultiplierWidget->SetData(m_Game->GetMaxWinMultipliers());
  m_MultiplierWidget->AnimateMarker(NextTier(), {}).Complete();
  m_MultiplierWidget->SetMultiplierActive(NextTier());
}

const DuskarrowBuildings& DuskarrowCity::CurrentBuildingWidgets() const {
  return m_BuildingLayers.at(m_Game->CurrentTierIndex()).BuildingWidgets;
}

int DuskarrowCity::NextTier() const {
  return std::min(m_Game->CurrentTierIndex() + 1, m_Game->AllTiersCount() - 1);
}

int DuskarrowCity::CameraTier() const { return int(std::lround(m_ParalaxZoom->CurrentZ())); }

Task<> DuskarrowCity::PlayIntro(CancellationToken life) {
  co_await WaitFor(PlayTierChangeAnimations(0, {m_IntroZoomDuration, m_IntroZoomEase}), life);
  co_await WaitFor(m_Swarm->FlyIn(), life);
}

Task<> DuskarrowCity::PlayTierChangeAnimations(int tier, const engine::TweenSettings& settings) {
  m_TierMoveAudioActionId.PlayOnMainController();
  m_MultiplierWidget->AnimateMarker(tier, settings);
  return TweenValue(*this, m_ParalaxZoom->CurrentZ(), float(tier), settings,
                    [this](float z) { m_ParalaxZoom->SetCurrentZ(z); })
      .OnEnd([this, tier] { m_MultiplierWidget->SetMultiplierActive(tier); });
}

Task<> DuskarrowCity::Sweep(float pace, CancellationToken life) {
  const DuskarrowBuildings& row = CurrentBuildingWidgets();
  for (const auto& house : row) house->ResetAnimator();
  co_await WaitFor(m_Swarm->Sweep(row, m_Game->CurrentTierItemIndex(), pace), life);
}

Task<> DuskarrowCity::Strike(CancellationToken life) {
  const bool isWin = m_Game->IsCurrentWheelLevelWin();
  DuskarrowBuildingWidget& house = DrawnBuilding();
  Forget(isWin ? house.PlayWinAnimation() : house.PlayLoseAnimation());
  co_await WaitFor(m_Swarm->Attack(house.GetNode(), isWin), life);
  if (!isWin) co_return;
  const Task<> rest = m_Swarm->MoveToIdle();
  co_await WaitFor(house.AnimChange(m_Game->GetCollectingItemLevel(m_Game->CurrentTierIndex(),
                                                                   m_Game->CurrentTierItemIndex())),
                   life);
  if (!m_Game->AllTiersFinished()) {
    co_await WaitFor(PlayTierChangeAnimations(NextTier(), {m_PerLayerZoomTime, m_PerLayerZoomEase}),
                     life);
  }
  co_await WaitFor(rest, life);
}

Task<> DuskarrowCity::LookAt(int tier) {
  if (CameraTier() == tier) return {};
  return PlayTierChangeAnimations(tier,
                                  {m_UpdateBuildingLayerMoveTime, m_UpdateBuildingLayerMoveEase});
}

bool DuskarrowCity::IsTakenBack() const {
  for (int tier = 0; tier < std::ssize(m_BuildingLayers); ++tier) {
    const DuskarrowBuildings& row = m_BuildingLayers[tier].BuildingWidgets;
    for (int i = 0; i < std::ssize(row); ++i) {
      if (row[i]->WillPayLess(*m_Game->GetCollectingItemLevel(tier, i))) return true;
    }
  }
  return false;
}

Task<> DuskarrowCity::AnimAllHouseChanges(CancellationToken life) {
  if (IsTakenBack()) co_await WaitFor(LookAt(0), life);
  for (int tier = int(m_BuildingLayers.size()) - 1; tier >= 0; --tier) {
    co_await AnimHouseChanges(tier, life);
  }
  const bool goesOn = m_Game->CurrentTierIndex() < 0 || m_Game->IsCurrentWheelLevelWin();
  if (goesOn) co_await WaitFor(LookAt(NextTier()), life);
}

Task<> DuskarrowCity::AnimHouseChanges(int tier, CancellationToken life) {
  const DuskarrowBuildings& row = m_BuildingLayers[tier].BuildingWidgets;
  std::vector<Task<>> changes;
  for (int i = 0; i < std::ssize(row); ++i) {
    const CollectingItemLevel* const level = m_Game->GetCollectingItemLevel(tier, i);
    const bool opens = row[i]->WillOpen(*level);
    if (opens) co_await WaitFor(LookAt(tier), life);
    const bool isSeen = opens || row[i]->WillPayLess(*level);
    changes.push_back(row[i]->AnimChange(level));
    if (isSeen) co_await engine::Delay(m_AnimBetweenHousesDelay, life);
  }
  co_await WaitFor(WhenAll(std::move(changes)), life);
}

}  // namespace velmora
