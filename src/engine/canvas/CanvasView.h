#pragma once

#include <map>
#include <vector>

#include "engine/canvas/CanvasPart.h"
#include "engine/scene/Node.h"

namespace engine {

class Canvas;

// Draws the canvases of all scenes and finds what lies under a pointer.
class CanvasView {
 public:
  void Draw(DrawList& list);
  // One node with what is below it and not lifted by a canvas, for a picture of a part of the
  // screen.
  void Draw(const Node& node, DrawList& list);

  // From now on what is drawn waits for its turn; see DrawGroup.
  void BeginTurns() { m_TakesTurns = true; }
  void EndTurns(DrawList& list);

  // With the topmost graphic there that takes taps; null if there is none.
  Node* FindTarget(Vec2 position);

 private:
  friend class Canvas;

  void Add(Canvas& canvas);
  void Remove(Canvas& canvas);
  const std::vector<Canvas*>& Sorted();
  void DrawNode(const Node& node, CanvasState state, DrawList& list);
  Node* FindIn(Node& node, CanvasState state, Vec2 position);
  size_t Enter(const Node& node, CanvasState& state);

  std::vector<Canvas*> m_Canvases;
  std::vector<CanvasPart*> m_Parts;  // of the nodes from the canvas down to the current one
  bool m_TakesTurns = false;
  int m_Turn = 0;  // of the current node
  std::map<int, std::vector<std::pair<CanvasPart*, CanvasState>>> m_Turns;
};

CanvasView& Canvases();

}  // namespace engine
