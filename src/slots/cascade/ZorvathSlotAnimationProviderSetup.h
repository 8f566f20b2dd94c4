#pragma once

#include <vector>

#include "slots/reels/settings/SymbolDropSetup.h"

namespace velmora {

class ZorvathFeatureGameInfoPanelWidget;

// What the scene of a slot with cascades names beside its reels.
struct ZorvathSlotAnimationProviderSetup {
  engine::Ref<ZorvathFeatureGameInfoPanelWidget> FeatureGameInfoPanel;  // for free spins
  float SpinResultSequenceDelay = 0;  // seconds before the wins of a grid step forward
  std::int32_t ClaimDelay = 0;        // milliseconds for which a win is seen in the end
  // These play their clips in turn, and with each spin begin again: every burst is a tone higher.
  std::vector<AudioActionSettingsId> SpinResetSounds;
  ZorvathSoundsSetup ZorvathSoundSetup;

  void DescribeTo(engine::Fields& fields);
};

}  // namespace velmora
