#pragma once

#include "engine/time/TimeSpan.h"
#include "framework/settings/SettingObject.h"
#include "services/analytics/AnalyticsEvents.h"

namespace velmora {

// How analytics knows a game.
struct SlotGameAnalyticsSettings {
  std::string Id;
  AnalyticsLevelType GameType = AnalyticsLevelType::Slot;

  void DescribeTo(engine::Fields& fields);
};

class SlotAnalyticsSettings final : public SettingObject {
  ENGINE_TYPE(SlotAnalyticsSettings)
 public:
  engine::TimeSpan SnapShotTimeSpan = engine::TimeSpan::FromMinutes(5);  // from report to report
};

}  // namespace velmora
