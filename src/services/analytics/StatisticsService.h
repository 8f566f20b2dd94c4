#pragma once

#include "framework/commands/Command.h"
#include "framework/core/ConditionCompare.h"
#include "framework/core/ICondition.h"
#include "framework/time/ITimeService.h"
#include "framework/userdata/DataModuleLoader.h"
#include "services/analytics/AnalyticsBackendService.h"

namespace velmora {

// Running figures of the player.
class StatisticData final : public DataModule {
  ENGINE_TYPE(StatisticData)
 public:
  std::int32_t SessionCount = 0;       // starts, the present one too
  std::int32_t SessionTotalTime = 0;   // seconds
  std::int32_t AdImpressionCount = 0;  // but for banners
  double AdsCumulativeRevenue = 0;
  double InAppCumulativeRevenue = 0;
};

using StatisticDataLoader = VersionedLoader<StatisticData>;

// Counts sessions, and the time that the player spends in the game's window.
class StatisticsService final : public engine::Object,
                                public IInitializeWithContext<IContext>,
                                public IStarteable,
                                public IApplicationState {
 public:
  void Initialize(engine::Ref<IContext> context) override;
  void DeInitialize() override {}
  void OnStart() override;
  void ApplicationPause(bool) override {}
  void ApplicationFocus(bool focus) override;

  // Counts up to now.
  void ForceUpdateSessionTime();

 private:
  engine::Ref<ITimeService> m_TimeService;
  engine::Ref<AnalyticsBackendService> m_Analytics;
  engine::Ref<StatisticData> m_StatisticData;
  std::optional<int> m_StartTime;  // of the present stretch of play
};

class UpdateAnalyticStatistics final : public Command, public IInitializeWithContext<IContext> {
 public:
  UpdateAnalyticStatistics(int priority, std::vector<HashString> categories)
      : Command(priority, std::move(categories)) {
    AsRepeatable();
  }
  void Initialize(engine::Ref<IContext> context) override;
  void DeInitialize() override {}

 private:
  void OnExecute() override;

  engine::Ref<StatisticsService> m_StatisticsService;
};

// On the number of starts.
std::shared_ptr<ICondition> ConditionSessionNumber(ConditionCompare compare, int number);

}  // namespace velmora
