#pragma once

#include "framework/settings/SettingsID.h"

namespace velmora {

class SlotAggregatedProfileSettings;
class SlotFlowProfilesSettings;
class SlotHighWinProfilesSettings;
class SlotReelMovementProfileSettings;
class SlotWinLinesProfilesSettings;

// How a slot moves and tells its wins. Slots may share each of these.
struct SlotAggregatedProfile {
  SettingsID<SlotReelMovementProfileSettings> ReelsMovementProfile;
  SettingsID<SlotFlowProfilesSettings> SlotFlowProfile;
  SettingsID<SlotWinLinesProfilesSettings> WinLinesProfile;
  SettingsID<SlotHighWinProfilesSettings> HighWinProfile;
  SettingsID<SlotReelMovementProfileSettings> SymbolsDropMovementProfile;  // of cascades

  void DescribeTo(engine::Fields& fields);
};

// A profile that slots share, or one of the slot's own.
struct SlotOverridableAggregatedProfile {
  SettingsID<SlotAggregatedProfileSettings> Profile;
  bool Override = false;  // Setup counts
  SlotAggregatedProfile Setup;

  // Throws std::runtime_error when the shared one is missing.
  const SlotAggregatedProfile& GetProfile() const;
  void DescribeTo(engine::Fields& fields);
};

}  // namespace velmora
