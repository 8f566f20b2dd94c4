#pragma once

#include <memory>

#include "slots/presentation/profiles/SlotProfiles.h"

namespace velmora {

class SlotSettings;

// The wins of a result in the order and grouping in which the player is told them; together they
// pay what the result's wins pay. Those of scatters come last.
std::shared_ptr<const SpinResult> GetShownWins(const SpinResult& result, const SlotSettings& slot,
                                               const SlotWinLinesProfilesSettings& profile);

std::shared_ptr<const SpinResult> GetScatterWins(const SpinResult& result);

}  // namespace velmora
