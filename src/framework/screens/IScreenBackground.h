#pragma once

namespace velmora {

// What a screen shows behind itself: a component on its top node.
class IScreenBackground {
 public:
  virtual ~IScreenBackground() = default;
  // Before the screen shows, while what lies below is on view.
  virtual void Render() = 0;
  // Once it was closed.
  virtual void CleanUp() = 0;
};

}  // namespace velmora
