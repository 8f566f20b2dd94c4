#pragma once

#include "slots/outcome/SpinResult.h"
#include "slots/runtime/ISlotRuntimeData.h"

namespace velmora {

// What the coin booster adds to a spin: whole coins for each win that is told by itself.
inline std::int64_t BoosterShare(const ISpinData& spin, WinMultiplier booster) {
  const auto shareOf = [&](WinMultiplier win) { return (spin.GetWin(win) * booster).Value; };
  const auto* cascade = dynamic_cast<const SpinResultSequence*>(spin.Result().get());
  if (!cascade) return (spin.Win() * booster).Value;
  std::int64_t share = 0;
  for (const auto& step : cascade->sequence) share += shareOf(step->winMultiplier);
  for (const auto& bombs : cascade->winModifiers)
    share += shareOf(bombs->resultWin - bombs->baseWin);
  return share;
}

}  // namespace velmora
