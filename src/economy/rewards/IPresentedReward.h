#pragma once

#include "framework/screens/IScreenHolder.h"

namespace velmora {

// A reward that shows itself when it was bought, in place of the list of what one has got.
class IPresentedReward {
 public:
  virtual ~IPresentedReward() = default;
  // It was claimed before. Ends when the player has left it.
  virtual engine::Task<> Present(engine::Ref<IScreenHolder> holder) = 0;
};

}  // namespace velmora
