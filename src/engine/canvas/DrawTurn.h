#pragma once

#include "engine/canvas/CanvasPart.h"
#include "engine/data/Fields.h"

namespace engine {

// Lets alike things, such as the thumbnails of a list, share draw calls: what is below this node is
// drawn in turns, the same parts of all of them one after another. Groups can't lie in each other.
//
//   {"DrawGroup": {}, "Children": [
//     {"Image": "thumbnail", "Children": [{"DrawTurn": {"Turn": 1}, "Label": "LEVEL 5"}]}, ...
class DrawGroup final : public CanvasPart {
  ENGINE_TYPE(DrawGroup)
 public:
  void Draw(DrawList& list, const CanvasState& state) override;
  void EndDraw(DrawList& list) override;
};

// When its node and what is below it is drawn: what has none has turn 0.
class DrawTurn final : public Component {
  ENGINE_TYPE(DrawTurn)
 public:
  int Get() const { return m_Turn; }

 private:
  int m_Turn = 0;
};

}  // namespace engine
