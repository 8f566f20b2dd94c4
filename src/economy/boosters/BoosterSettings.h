#pragma once

#include "engine/time/TimeSpan.h"
#include "framework/core/LocalizedTermId.h"
#include "framework/core/WinMultiplier.h"
#include "framework/settings/SettingsCollection.h"
#include "framework/settings/SettingsID.h"

namespace velmora {

enum class BoosterType {
  Coins = 0,  // adds to every win
  Xp = 1,     // adds to every gain of experience
};

class BoosterTypeSettings final : public SettingObject {
  ENGINE_TYPE(BoosterTypeSettings)
 public:
  velmora::BoosterType BoosterType = velmora::BoosterType::Coins;
  WinMultiplier AdditiveMultiplier;  // 50 adds half
  std::string Icon;                  // the name of a picture
  LocalizedTermId BonusTypeTerm;
  LocalizedTermId BonusPercentTerm;  // with the parameter PERCENT
};

class BoosterTypeCollectionSettings final : public SettingsCollectionOf<BoosterTypeSettings> {
  ENGINE_TYPE(BoosterTypeCollectionSettings)
 public:
  // Null when there is none.
  const BoosterTypeSettings* GetBoosterTypeSettings(BoosterType type) const;
};

class BoostersSettings final : public SettingsCollection {
  ENGINE_TYPE(BoostersSettings)
 public:
  engine::TimeSpan ScrollDelay = engine::TimeSpan::FromSeconds(5);
  engine::Ref<BoosterTypeCollectionSettings> BoosterTypeCollection;

 private:
  void OnInitialize() override;
};

// What a reward gives: a booster for so long.
struct BoosterPack {
  SettingsID<BoosterTypeSettings> BoosterTypeID;
  engine::TimeSpan Expiration;

  void DescribeTo(engine::Fields& fields);
};

}  // namespace velmora
