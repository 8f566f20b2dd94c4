#pragma once

#include "engine/canvas/CanvasPart.h"
#include "engine/canvas/Graphic.h"
#include "engine/motion/Tween.h"
#include "framework/core/IResettable.h"

namespace velmora {

// Lets a symbol step forward, or back behind those that do. Only its drawing changes, so that the
// symbol's own animations may move it as they like. On bright reels dimmed symbols need more light, and
// the cells change with them:
//
//   "SymbolHighlight": {"DimmedLight": 0.78, "Shade": "Shade", "WinCell": "WinCell"}
class SymbolHighlight final : public engine::CanvasPart, public IResettable {
  ENGINE_TYPE(SymbolHighlight)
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
  void SetLight(float light);
  void SetWinCell(float alpha);

  float DimmedLight = 0.6f;
  engine::Ref<engine::Graphic> Shade;    // darkens the cell of a dimmed symbol; may be missing
  engine::Ref<engine::Graphic> WinCell;  // lies behind a winner; may be missing

  engine::Tween m_Change;
  float m_Light = 1;
  float m_Scale = 1;
  float m_WinCell = 0;
  mutable engine::Matrix4 m_Bend;
};

}  // namespace velmora
