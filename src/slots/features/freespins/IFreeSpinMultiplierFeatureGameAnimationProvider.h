#pragma once

#include "framework/animation/AnimationCommand.h"
#include "slots/presentation/IFeatureGameAnimationProvider.h"

namespace velmora {

// How a slot shows its free spins. In one without such a component they look like all others.
class IFreeSpinMultiplierFeatureGameAnimationProvider : public IFeatureGameAnimationProvider {
 public:
  using Command = std::shared_ptr<AnimationCommand>;

  virtual Command GetSpinAnimation() = 0;
  virtual Command GetWinAnimation() = 0;
  // After more spins were won.
  virtual Command GetFreeSpinIncreaseAnimation() = 0;
};

}  // namespace velmora
