#pragma once

#include "engine/time/TimeSpan.h"
#include "framework/settings/SettingsCollection.h"

namespace velmora {

// When the player is asked for a rating.
class RateUsSettings final : public SettingObject {
  ENGINE_TYPE(RateUsSettings)
 public:
  bool OldRateUsBehavior = false;  // one rule for all wins
};

class GeneralSettings final : public SettingsCollection {
  ENGINE_TYPE(GeneralSettings)
 public:
  // Time of day, in the player's time zone, at which the meta games begin a new day.
  engine::TimeSpan DailyResetTime;
  // Each start is a new day. Only a remote patch can set it.
  bool DailyResetOnStart = false;

 private:
  void OnInitialize() override;
};

}  // namespace velmora
