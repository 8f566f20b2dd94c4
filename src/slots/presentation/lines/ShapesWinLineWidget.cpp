#include "slots/presentation/lines/ShapesWinLineWidget.h"

#include "engine/draw/Line.h"

namespace velmora {

using engine::Rect;
using engine::Vec2;

namespace {

Rect Scaled(const Rect& rect, float scale) {
  const Vec2 size = rect.Size() * scale;
  return Rect::FromCorners(rect.Center() - size / 2, rect.Center() + size / 2);
}

}  // namespace

ENGINE_DESCRIBE(ShapesWinLineWidget) {
  WinLineWidget::DescribeTo(fields);
  fields.Add("Connected", m_Connected);
  fields.Add("CornerRadius", m_CornerRadius);
  fields.Add("RectScale", m_RectScale);
  fields.Add("LeadLength", m_LeadLength);
}

std::vector<WinLineWidget::Stroke> ShapesWinLineWidget::GetStrokes(
    std::span<const Cell> cells) const {
  std::vector<Stroke> strokes;
  const Cell& first = cells.front();
  const Cell& last = cells.back();
  const Vec2 lead = {first.rect.width * (0.5f + m_LeadLength), 0};
  Stroke line = {first.rect.Center() - lead};
  for (size_t i = 0; i < cells.size(); ++i) {
    const Cell& cell = cells[i];
    const float y = cell.rect.Center().y;
    line.push_back(GetPort(cell, 0, i > 0 ? cells[i - 1].rect.Center().y : y));
    if (!cell.isMarked) continue;
    if (m_Connected) strokes.push_back(std::move(line));
    strokes.push_back(GetFrame(cell));
    line = {GetPort(cell, 1, i + 1 < cells.size() ? cells[i + 1].rect.Center().y : y)};
  }
  line.push_back(last.rect.Center() + lead);
  if (m_Connected) strokes.push_back(std::move(line));
  return strokes;
}

WinLineWidget::Stroke ShapesWinLineWidget::GetFrame(const Cell& cell) const {
  return engine::RoundedOutline(Scaled(cell.rect, m_RectScale), m_CornerRadius);
}

Vec2 ShapesWinLineWidget::GetPort(const Cell& cell, float side, float otherY) const {
  const Vec2 center = cell.rect.Center();
  if (!cell.isMarked) return center;
  const float up = otherY > center.y ? 1 : otherY < center.y ? -1 : 0;
  const Vec2 port = Scaled(cell.rect, m_RectScale).At({side, 0.5f + up / 2});
  if (up == 0) return port;
  // The frame's corner is round.
  const float inset = m_CornerRadius * (1 - std::sqrt(0.5f));
  return port + Vec2{side == 0 ? inset : -inset, -up * inset};
}

}  // namespace velmora
