#pragma once

#include "economy/CurrencyInventoryService.h"
#include "economy/levels/LevelProgressService.h"
#include "services/analytics/AnalyticsBackendService.h"
#include "services/analytics/AnalyticsService.h"
#include "services/analytics/StatisticsService.h"

namespace velmora {

// Sends what happens in the game to analytics. Each function is an event.
class PlayAnalyticsEvents final : public engine::Object, public IInitializeWithContext<IContext> {
 public:
  void Initialize(engine::Ref<IContext> context) override;
  void DeInitialize() override;

 private:
  // Visits of games.
  void LevelStartAnalyticsEvent(LevelAnalyticsEventContext level);
  void LevelProgressAnalyticsEvent(LevelEndAnalyticsEventContext level);
  void LevelEndAnalyticsEvent(LevelEndAnalyticsEventContext level);

  void LevelUpAnalyticsEvent(const LevelUpEventHandler& levels);
  void TransactionAnalyticsEvent(TransactionAnalyticsEventContext transaction);
  void RewardsReceivedAnalyticsEvent(RewardsReceivedAnalyticsEventContext packs);
  void PuzzleCompletedAnalyticsEvent(PuzzleCompletedAnalyticsEventContext puzzle);
  void CityBlueprintsRoomUpgradedAnalyticsEvent(
      CityBlueprintsRoomUgpradedAnalyticsEventContext room);
  void DuskarrowCityAnalyticsEvent(DuskarrowCityAnalyticsContext game);

  // These tell nothing of the player.
  void HubSessionStartAnalyticsEvent();
  void RateUsAnalyticsEvent(bool isRated, int stars);
  void ScreenAnalyticsEvent(std::string screen);
  void InitialDownloadingStartAnalyticsEvent(InitialDownloadingAnalyticsContext download);
  void InitialDownloadingEndAnalyticsEvent(InitialDownloadingEndAnalyticsContext download);

  template <typename Call>
  void ForEachChannel(Call call);
  // With the player's balances and level.
  void Send(const std::string& eventName, const LevelAnalyticsUidContext& uids,
            AnalyticsParameters parameters);

  engine::Ref<AnalyticsBackendService> m_Backend;
  engine::Ref<AnalyticsService> m_AnalyticsService;
  engine::Ref<CurrencyInventoryService> m_CurrencyInventoryService;
  engine::Ref<CurrencySettingsCollection> m_CurrencySettings;
  engine::Ref<LevelProgressService> m_LevelProgressService;
  engine::Ref<StatisticData> m_StatisticData;
};

}  // namespace velmora
