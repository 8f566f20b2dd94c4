#pragma once

#include "engine/canvas/Canvas.h"

namespace velmora {

// Draws a node above the tutorials' darkness for as long as it lives. Taps go where they went
// before; what has an order of its own on the node stays in the dark.
class LiftedTarget {
 public:
  LiftedTarget(engine::Node& target, int order, int layer);
  ~LiftedTarget();
  LiftedTarget(const LiftedTarget&) = delete;

  const engine::Ref<engine::Node>& Target() const { return m_Target; }

 private:
  engine::Ref<engine::Node> m_Target;
  engine::Ref<engine::Canvas> m_Canvas;
  // Of a canvas that was there before.
  struct State {
    bool hasOrder;
    int order, layer;
    bool takesTaps;
  };
  std::optional<State> m_Before;
};

}  // namespace velmora
