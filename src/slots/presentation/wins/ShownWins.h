#pragma once

#include <memory>

#include "slots/presentation/profiles/SlotProfiles.h"

namespace velmora {

class SlotSettings;

// The wins of a result in the order and grouping in which the player is told them; together they
// pay what the result's wins pay. Those of scatters come last.
std::shared_ptr<const SpinResult> GetShownWins(const SpinResult& result, const SlotSettings& slot,
                                               const SlotWinLinesProfilesSettings& profile);

// Only the wins of scatters, or only the others.
enum class WinKind { Lines, Scatters };
std::shared_ptr<const SpinResult> GetPartialSpinResult(const SpinResult& result, WinKind kind);

}  // namespace velmora
