#pragma once

#include "economy/CurrencyReward.h"
#include "framework/core/CheckRange.h"
#include "framework/settings/SettingsCollection.h"
#include "framework/settings/SettingsID.h"
#include "slots/outcome/brain/RTPDistribution.h"
#include "slots/outcome/brain/WinDivision.h"

// The brain gives each spin an archetype: a return to player, and how it is spread over small and
// large wins.
namespace velmora {

// An archetype is its id and its name.
class BrainArchetypeSettings final : public SettingObject {
  ENGINE_TYPE(BrainArchetypeSettings)
};
using BrainArchetypeID = SettingsID<BrainArchetypeSettings>;

class BrainArchetypeSettingsCollection final : public SettingsCollectionOf<BrainArchetypeSettings> {
  ENGINE_TYPE(BrainArchetypeSettingsCollection)
};

class WinDivisionSettings final : public SettingObject {
  ENGINE_TYPE(WinDivisionSettings)
 public:
  WinDivisionIntervals WinDivision;
};

class WinDivisionSettingsCollection final : public SettingsCollectionOf<WinDivisionSettings> {
  ENGINE_TYPE(WinDivisionSettingsCollection)
};

// What an archetype returns.
class BrainSettings final : public SettingObject {
  ENGINE_TYPE(BrainSettings)
 public:
  // Throws std::runtime_error without a win division.
  RTPDistribution GetRTPDistribution() const;

  BrainArchetypeID BrainID;
  WinMultiplier RTP;  // 95: 95 %
  SettingsID<WinDivisionSettings> WinDivisionID;
};

class BrainSettingsCollection final : public SettingsCollectionOf<BrainSettings> {
  ENGINE_TYPE(BrainSettingsCollection)
};

// How many spins of a ride get the archetype.
struct BrainCountRange {
  struct Bounds {
    std::int32_t x = 10;  // the fewest
    std::int32_t y = 20;  // the most
    void DescribeTo(engine::Fields& fields);
    void OnRead() { CheckRange(x, y); }
  };

  BrainArchetypeID BrainID;
  Bounds Range;

  void DescribeTo(engine::Fields& fields);
};

// The rides of players who have reached a level and own at least so much.
struct BrainIntervalConfig {
  std::int32_t LevelFrom = 0;
  CurrencyReward UserCurrencyFrom;
  std::vector<BrainCountRange> BrainCounts;

  // What the rides return, for tools.
  WinMultiplier AverageRTP() const;
  void DescribeTo(engine::Fields& fields);
};

class BrainIntervalsSettings final : public SettingObject {
  ENGINE_TYPE(BrainIntervalsSettings)
 public:
  std::vector<BrainIntervalConfig>
      BrainIntervals;  // the first is the base; up to the last whose conditions hold
};

class BrainIntervalsSettingsCollection final : public SettingsCollectionOf<BrainIntervalsSettings> {
  ENGINE_TYPE(BrainIntervalsSettingsCollection)
 public:
  SettingsID<BrainIntervalsSettings> DefaultBrainIntervals;  // of slots that name none
  // New players have one archetype up to this level.
  std::int32_t ForcedBrainUntilLevel = 5;
  BrainArchetypeID ForcedBrainID;
};

}  // namespace velmora
