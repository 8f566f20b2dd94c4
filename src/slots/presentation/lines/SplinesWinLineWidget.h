#pragma once

#include "slots/presentation/lines/WinLineWidget.h"

namespace velmora {

// Draws each win as one smooth line that loops once around every winning symbol.
class SplinesWinLineWidget final : public WinLineWidget {
  ENGINE_TYPE(SplinesWinLineWidget)

  std::vector<Stroke> GetStrokes(std::span<const Cell> cells) const override;
  Stroke GetFrame(const Cell& cell) const override;

  engine::Vec2 m_RectScale = {0.8f, 0.8f};  // of the loops
  float m_TangentDistanceMultiplier = 1;
};

}  // namespace velmora
