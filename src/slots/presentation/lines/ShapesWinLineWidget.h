#pragma once

#include "slots/presentation/lines/WinLineWidget.h"

namespace velmora {

// Frames the winning symbols and joins them by straight lines.
class ShapesWinLineWidget final : public WinLineWidget {
  ENGINE_TYPE(ShapesWinLineWidget)

  std::vector<Stroke> GetStrokes(std::span<const Cell> cells) const override;
  Stroke GetFrame(const Cell& cell) const override;
  // Where the line goes into a cell (side 0) or out of it (1), as the cell beside it lies.
  engine::Vec2 GetPort(const Cell& cell, float side, float otherY) const;

  bool m_Connected = true;
  float m_CornerRadius = 24;
  float m_RectScale = 0.94f;   // of the frames
  float m_LeadLength = 0.06f;  // of the line before the first and behind the last cell, in cells
};

}  // namespace velmora
