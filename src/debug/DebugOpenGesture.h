#pragma once

namespace velmora {

// Opens and closes the testers' panel: Ctrl + Shift + X, or two fingers at the middles of the left
// and right edges.
class DebugOpenGesture {
 public:
  // Once a frame. True once for two fingers, however long they stay.
  bool WasMade();

 private:
  bool m_TouchToggled = false;
};

}  // namespace velmora
