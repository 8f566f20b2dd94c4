#pragma once

#include "engine/draw/DrawList.h"
#include "engine/scene/Component.h"

namespace engine {

// What holds for a node on a canvas and everything below it.
struct CanvasState {
  Color color;  // multiplies that of each graphic
  Clip clip;
  bool takesTaps = true;
  const Matrix4* bend = nullptr;  // where pixels go instead, as on a pressed button; none: nowhere
};

// A component that a canvas asks when it draws and when it looks for what was tapped. Most derive
// from Graphic.
class CanvasPart : public Component {
 public:
  // Changes what holds for its node and below.
  virtual void Apply(CanvasState& state) const {}
  virtual void Draw(DrawList& list, const CanvasState& state) {}
  // After everything below was drawn.
  virtual void EndDraw(DrawList& list) {}
  // `position` in pixels, already inside the clip.
  virtual bool IsHit(Vec2 position) const { return false; }
};

}  // namespace engine
