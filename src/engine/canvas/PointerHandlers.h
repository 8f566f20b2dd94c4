#pragma once

#include "engine/math/Math.h"

namespace engine {

class Node;

struct PointerEvent {
  int pointer = 0;  // 0 is the mouse, fingers count from 1
  Vec2 position;    // in pixels, which are world positions on a canvas
  Vec2 moved;       // since the last event of this pointer
  Vec2 pressed;     // where it went down
};

// Components implement these to hear of pointers on their node. What is touched is the topmost
// graphic that takes taps; the nearest node from there upwards with such a component is told, and
// all its components that implement the interface.

class IPointerPress {
 public:
  virtual ~IPointerPress() = default;
  virtual void OnPointerDown(const PointerEvent& event) = 0;
  virtual void OnPointerUp(const PointerEvent& event) = 0;  // wherever it is by then
};

class IPointerClick {
 public:
  virtual ~IPointerClick() = default;
  // Pressed and let go over the same node, without a drag in between.
  virtual void OnPointerClick(const PointerEvent& event) = 0;
};

class IPointerDrag {
 public:
  virtual ~IPointerDrag() = default;
  virtual void OnDragBegun(const PointerEvent& event) = 0;
  virtual void OnDragged(const PointerEvent& event) = 0;
  virtual void OnDragEnded(const PointerEvent& event) = 0;
};

class IPointerWheel {
 public:
  virtual ~IPointerWheel() = default;
  virtual void OnWheel(Vec2 steps) = 0;
};

// On or above a button that takes the taps of another node, which lies below it. Who wants to tap
// that one by a script may tap the button.
class ITapStandIn {
 public:
  virtual ~ITapStandIn() = default;
  virtual Node* GetTapTarget() const = 0;  // may be null
};

}  // namespace engine
