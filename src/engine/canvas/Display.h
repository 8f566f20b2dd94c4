#pragma once

#include "engine/math/Math.h"
#include "engine/object/Signal.h"

namespace engine {

// The picture that canvases fill, in pixels from the lower left corner. World positions of nodes on
// a canvas are the same pixels, so a pointer's position needs no conversion but node.ToLocal().
class Display {
 public:
  Vec2 Size() const { return m_Size; }
  // Where nothing covers the picture: no notch, no rounded corner.
  const Rect& SafeArea() const { return m_SafeArea; }

  void SetSize(Vec2 size) { Set(size, {0, 0, size.x, size.y}); }
  void Set(Vec2 size, const Rect& safeArea);

  Signal<> resized;

 private:
  Vec2 m_Size = {1920, 1080};
  Rect m_SafeArea = {0, 0, 1920, 1080};
};

Display& MainDisplay();

}  // namespace engine
