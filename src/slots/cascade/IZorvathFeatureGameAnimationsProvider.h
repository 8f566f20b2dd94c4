#pragma once

#include "framework/animation/AnimationCommand.h"
#include "slots/presentation/IFeatureGameAnimationProvider.h"

namespace velmora {

// Makes what is seen of free spins with cascades. Each call builds a new tree of commands.
class IZorvathFeatureGameAnimationsProvider : public IFeatureGameAnimationProvider {
 public:
  virtual std::shared_ptr<AnimationCommand> GetFeatureGameSpin() = 0;
  virtual std::shared_ptr<AnimationCommand> GetFeatureWinAnimation() = 0;
};

}  // namespace velmora
