#pragma once

#include "framework/animation/AnimationCommand.h"
#include "slots/flooding/SymbolFloodingPrototype.h"
#include "slots/presentation/IFeatureGameAnimationProvider.h"

namespace velmora {

// Makes what is seen of free spins with floods. What was skipped before makes the next ones short.
class IFloodingFeatureGameAnimationsProvider : public IFeatureGameAnimationProvider {
 public:
  using Command = std::shared_ptr<AnimationCommand>;

  // What the reels have stopped on pays.
  virtual Command GetWinAnimation(const SymbolFloodingPrototype& spin, bool skipped) = 0;
  // The symbol fills its reels, then they pay.
  virtual Command GetSwitchAnimation(const FloodingPrototype& flood, bool skipped) = 0;
  virtual Command GetFloodingWinAnimation(const FloodingPrototype& flood, bool skipped) = 0;
  // What it has covered comes back, for another symbol to flood.
  virtual Command GetEbbAnimation(const FloodingPrototype& flood, const SpinResult& clean,
                                  bool skipped) = 0;
  // All that the spin has won, if that is much.
  virtual Command GetHighWinAnimation() = 0;
  // However a spin has ended, nothing of a flood stays.
  virtual void Clear() = 0;
};

}  // namespace velmora
