#pragma once

#include <functional>

#include "engine/task/Task.h"
#include "slots/runtime/WinData.h"

namespace velmora {

// The game of a full meter as the player sees it: a service of the slot's scene. Each call ends
// when the player has closed that screen.
class ICollectingGameView {
 public:
  virtual ~ICollectingGameView() = default;
  virtual engine::Task<> ShowStartScreen() = 0;
  // Tells when the screen is there, and when it begins to close.
  virtual engine::Task<> PlayGame(std::function<void()> onShown,
                                  std::function<void()> onBeforeClose) = 0;
  // A high win is only announced, and that stays until its celebration has covered it.
  virtual engine::Task<> ShowWinScreen(WinRecord win) = 0;
  virtual void EndAnnouncement() {}
};

}  // namespace velmora
