#include "engine/draw/Line.h"

namespace engine {
namespace {

constexpr float kArcStep = 0.2f;    // radians: no corner can be seen on an arc of such steps
constexpr float kBendStep = 0.4f;   // the same for a bend, whose outer edge is hardly seen
constexpr float kColorSteps = 16;   // so many colours along a line look like a smooth gradient
constexpr float kFewestWidths = 2;  // long are the pieces that it is cut into for them

Vec2 LeftOf(Vec2 direction) { return {-direction.y, direction.x}; }

Vec2 Turned(Vec2 v, float radians) {
  const float sine = std::sin(radians), cosine = std::cos(radians);
  return {v.x * cosine - v.y * sine, v.x * sine + v.y * cosine};
}

// Without points that repeat the one before, and with more of them on long stretches if its colours
// change there.
std::vector<Vec2> Divide(std::span<const Vec2> points, const LineStyle& style) {
  float length = 0;
  for (size_t i = 1; i < points.size(); ++i) length += Length(points[i] - points[i - 1]);
  std::vector<Vec2> result;
  for (const Vec2 point : points) {
    if (result.empty()) {
      result.push_back(point);
      continue;
    }
    const Vec2 last = result.back();
    const float stretch = Length(point - last);
    if (stretch <= length * 1e-5f) continue;
    const float most = style.colors.IsPlain() ? 1 : stretch / length * kColorSteps;
    const int pieces = std::max(1, int(std::min(most, stretch / (style.width * kFewestWidths))));
    for (int i = 1; i <= pieces; ++i) result.push_back(Lerp(last, point, float(i) / float(pieces)));
  }
  return result;
}

// The line as a row of cuts across it, each joined to the one before.
class Strip {
 public:
  Strip(Mesh& mesh, float width) : m_Mesh(mesh), m_Half(width / 2) {}

  // `left` and `right` lead to the edges of a line that is 2 wide. An end reaches `beyond` the
  // line.
  void Add(Vec2 center, Vec2 left, Vec2 right, Color32 color, float beyond = 0) {
    const uint32_t i = uint32_t(m_Mesh.vertices.size());
    m_Mesh.vertices.push_back({center + left * m_Half, {}, {m_Half, beyond}, color});
    m_Mesh.vertices.push_back({center, {}, {0, beyond}, color});
    m_Mesh.vertices.push_back({center + right * m_Half, {}, {m_Half, beyond}, color});
    if (std::exchange(m_HasBegun, true)) {
      for (uint32_t k = i - 3; k < i - 1; ++k) {
        m_Mesh.indices.insert(m_Mesh.indices.end(), {k, k + 3, k + 4, k, k + 4, k + 1});
      }
    }
  }

  // Before the line or behind it.
  void AddEnd(Vec2 center, Vec2 direction, bool isStart, Color32 color) {
    const Vec2 left = LeftOf(direction), end = center + direction * (isStart ? -m_Half : m_Half);
    if (isStart) Add(end, left, -left, color, m_Half);
    Add(center, left, -left, color);
    if (!isStart) Add(end, left, -left, color, m_Half);
  }

  // A bend: the outer edge is an arc, the inner one a corner that reaches no further back than
  // `reach`. Of the joint at which a closed line begins, only the last cut.
  void AddJoint(Vec2 center, Vec2 from, Vec2 to, float reach, Color32 color) {
    const float turn = std::atan2(from.x * to.y - from.y * to.x, Dot(from, to));
    // The cosine of a line that turns back is 0, or just below.
    const float corner =
        std::min(1 / std::max(std::cos(turn / 2), 1e-6f), std::hypot(1.0f, reach / m_Half));
    const Vec2 middle = Turned(LeftOf(from), turn / 2) * corner;
    const int steps = int(std::lround(std::abs(turn) / kBendStep));
    if (steps == 0) return Add(center, middle, -middle, color);
    for (int i = m_HasBegun ? 0 : steps; i <= steps; ++i) {
      const Vec2 side = Turned(LeftOf(from), turn * float(i) / float(steps));
      Add(center, turn > 0 ? middle : side, turn > 0 ? -side : -middle, color);
    }
  }

 private:
  Mesh& m_Mesh;
  float m_Half;
  bool m_HasBegun = false;
};

}  // namespace

void AddLine(Mesh& mesh, std::span<const Vec2> points, const LineStyle& style) {
  const std::vector<Vec2> line = Divide(points, style);
  if (line.size() < 2) return;
  std::vector<float> lengths = {0};
  for (size_t i = 1; i < line.size(); ++i) {
    lengths.push_back(lengths.back() + Length(line[i] - line[i - 1]));
  }
  const auto color = [&](size_t i) {
    return Color32(style.colors.At(lengths[i] / lengths.back()));
  };
  const auto direction = [&](size_t i) { return Normalized(line[i + 1] - line[i]); };
  const size_t last = line.size() - 1;
  Strip strip(mesh, style.width);
  const auto addJoint = [&](size_t i, size_t from, size_t to) {
    const float reach = std::min(lengths[from + 1] - lengths[from], lengths[to + 1] - lengths[to]);
    strip.AddJoint(line[i], direction(from), direction(to), reach, color(i));
  };

  const bool isClosed = last > 2 && Length(line[last] - line[0]) <= lengths.back() * 1e-5f;
  if (isClosed) {
    addJoint(0, last - 1, 0);
  } else {
    strip.AddEnd(line[0], direction(0), true, color(0));
  }
  for (size_t i = 1; i < last; ++i) addJoint(i, i - 1, i);
  if (isClosed) {
    addJoint(last, last - 1, 0);
  } else {
    strip.AddEnd(line[last], direction(last - 1), false, color(last));
  }
}

std::vector<Vec2> RoundedOutline(const Rect& rect, float radius) {
  radius = std::clamp(radius, 0.0f, std::min(rect.width, rect.height) / 2);
  const Rect inner = rect.Grown(-radius);
  const int steps = radius > 0 ? int(std::ceil(kPi / 2 / kArcStep)) : 0;
  std::vector<Vec2> points;
  constexpr Vec2 kCorners[] = {{0, 0}, {1, 0}, {1, 1}, {0, 1}};
  for (int corner = 0; corner < 4; ++corner) {
    for (int i = 0; i <= steps; ++i) {
      const float part = steps ? float(i) / float(steps) : 0;
      points.push_back(inner.At(kCorners[corner]) +
                       Turned({-radius, 0}, (float(corner) + part) * kPi / 2));
    }
  }
  points.push_back(points.front());
  return points;
}

}  // namespace engine
