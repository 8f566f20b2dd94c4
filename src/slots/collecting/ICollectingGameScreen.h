#pragma once

#include <functional>

namespace velmora {

// A screen on which the game of a full meter is played. It calls back when it begins to close: the
// meter greets the player meanwhile.
class ICollectingGameScreen {
 public:
  virtual ~ICollectingGameScreen() = default;
  virtual void SetOnBeforeClose(std::function<void()> callback) = 0;
};

}  // namespace velmora
