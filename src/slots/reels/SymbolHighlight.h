#pragma once

#include "engine/canvas/CanvasPart.h"
#include "engine/motion/Tween.h"
#include "framework/core/IResettable.h"

namespace velmora {

// Lets a symbol step forward, or back behind those that do. Only its drawing changes, so that the
// symbol's own animations may move it as they like.
class SymbolHighlight final : public engine::CanvasPart, public IResettable {
 public:
  enum class Look { Plain, Winner, Dimmed, Waiting };

  // The node's own; it is added when there is none yet.
  static SymbolHighlight& Of(engine::Node& node);

  // A winner also jumps, each time it is told. Those that wait pulse in one rhythm.
  void Show(Look look);
  void ResetComponent() override;

  void Apply(engine::CanvasState& state) const override;

 private:
  void Pulse();

  engine::Tween m_Change;
  float m_Light = 1;
  float m_Scale = 1;
  mutable engine::Matrix4 m_Bend;
};

}  // namespace velmora
