#pragma once

#include <vector>

#include "economy/boosters/BoosterSettings.h"
#include "framework/time/SimpleTimersService.h"
#include "framework/userdata/DataModuleLoader.h"

namespace velmora {

// How long the player's boosters still run.
class BoostersDataModule final : public DataModule {
  ENGINE_TYPE(BoostersDataModule)
 public:
  static constexpr const char* kModuleId = "Booster";

  std::shared_ptr<TimerUserData> GetTimerData(BoosterType type);

 private:
  struct TimerKVP {
    velmora::BoosterType BoosterType = velmora::BoosterType::Coins;
    std::shared_ptr<velmora::TimerUserData> TimerUserData;

    void DescribeTo(engine::Fields& fields);
  };
  std::vector<TimerKVP> m_Timers;
};

using BoostersDataLoader = VersionedLoader<BoostersDataModule>;

}  // namespace velmora
