#include "slots/presentation/lines/SplinesWinLineWidget.h"

#include "engine/math/Spline.h"

namespace velmora {

using engine::Spline;
using engine::Vec2;

namespace {

constexpr float kStep = 12;  // between two points of the drawn line

enum LineRelativePosition { Above, Same, Below };

// On which sides a line passes a symbol that it loops around: 0 below, 1 right, 2 above, 3 left.
struct Loop {
  std::vector<int> sides;
  bool isClockwise = false;
};

// By where the line comes from and where it goes to.
const Loop& LoopFor(LineRelativePosition before, LineRelativePosition after) {
  static const Loop loops[3][3] = {
      {{{2, 1, 0, 3, 2}, true}, {{3, 0, 1, 2, 3, 0}}, {{3, 0, 1, 2, 3, 0}}},
      {{{0, 1, 2, 3, 0, 1}}, {{0, 1, 2, 3, 0}}, {{2, 1, 0, 3, 2, 1}, true}},
      {{{3, 2, 1, 0, 3, 2}, true}, {{3, 2, 1, 0, 3, 2}, true}, {{0, 1, 2, 3, 0}}}};
  return loops[before][after];
}

LineRelativePosition PositionOf(Vec2 point, Vec2 seenFrom) {
  return point.y > seenFrom.y ? Above : point.y < seenFrom.y ? Below : Same;
}

std::vector<Vec2> PointsOf(const std::vector<Spline::Knot>& knots) {
  const Spline spline(knots);
  const int steps = std::max(2, static_cast<int>(spline.Length() / kStep));
  std::vector<Vec2> points;
  for (int i = 0; i <= steps; ++i) {
    points.push_back(spline.At(static_cast<float>(i) / static_cast<float>(steps)).position);
  }
  return points;
}

}  // namespace

ENGINE_DESCRIBE(SplinesWinLineWidget) {
  WinLineWidget::DescribeTo(fields);
  fields.Add("RectScale", m_RectScale);
  fields.Add("TangentDistanceMultiplier", m_TangentDistanceMultiplier);
}

std::vector<WinLineWidget::Stroke> SplinesWinLineWidget::GetStrokes(
    std::span<const Cell> cells) const {
  const Vec2 lead = {cells.front().rect.width * m_RectScale.x, 0};
  std::vector<Vec2> centers = {cells.front().rect.Center() - lead};
  for (const Cell& cell : cells) centers.push_back(cell.rect.Center());
  centers.push_back(cells.back().rect.Center() + lead);

  std::vector<Spline::Knot> knots;
  const auto add = [&](Vec2 position, Vec2 tangent) {
    knots.push_back({position, tangent * m_TangentDistanceMultiplier});
  };
  add(centers.front(), lead / 2);
  for (size_t i = 0; i < cells.size(); ++i) {
    const Vec2 center = centers[i + 1];
    const Vec2 half = cells[i].rect.Size() * m_RectScale / 2;
    const LineRelativePosition before = PositionOf(centers[i], center);
    const LineRelativePosition after = PositionOf(centers[i + 2], center);
    if (!cells[i].isMarked) {
      const float rise = before == Below && after == Above   ? half.y
                         : before == Above && after == Below ? -half.y
                                                             : 0;
      add(center, {half.x, rise});
      continue;
    }
    const Vec2 sides[] = {{0, -half.y}, {half.x, 0}, {0, half.y}, {-half.x, 0}};
    const Vec2 tangents[] = {{half.x, 0}, {0, half.y}, {-half.x, 0}, {0, -half.y}};
    const Loop& loop = LoopFor(before, after);
    for (const int side : loop.sides) {
      add(center + sides[side], loop.isClockwise ? -tangents[side] : tangents[side]);
    }
  }
  add(centers.back(), lead / 2);
  return {PointsOf(knots)};
}

WinLineWidget::Stroke SplinesWinLineWidget::GetFrame(const Cell& cell) const {
  const Vec2 center = cell.rect.Center();
  const Vec2 half = cell.rect.Size() * m_RectScale / 2;
  return PointsOf({{center - Vec2{0, half.y}, {half.x, 0}},
                   {center + Vec2{half.x, 0}, {0, half.y}},
                   {center + Vec2{0, half.y}, {-half.x, 0}},
                   {center - Vec2{half.x, 0}, {0, -half.y}},
                   {center - Vec2{0, half.y}, {half.x, 0}}});
}

}  // namespace velmora
