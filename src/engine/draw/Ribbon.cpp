#include "engine/draw/Ribbon.h"

#include <algorithm>

namespace engine {
namespace {

// A place on the way: its middle, and from there to the left edge of a ribbon that is 2 wide.
struct Cut {
  Vec2 center;
  Vec2 left;
  float at = 0;  // from the start
};

std::vector<Cut> CutsOf(std::span<const Vec2> points) {
  constexpr float kSharpest = 0.5f;  // no corner reaches further than twice the width
  std::vector<Cut> cuts;
  for (const Vec2 point : points) {
    const float step = cuts.empty() ? 0 : Length(point - cuts.back().center);
    if (!cuts.empty() && step == 0) continue;
    cuts.push_back({point, {}, cuts.empty() ? 0 : cuts.back().at + step});
  }
  for (size_t i = 0; i < cuts.size() && cuts.size() > 1; ++i) {
    const Cut& before = cuts[i > 0 ? i - 1 : i];
    const Cut& after = cuts[std::min(i + 1, cuts.size() - 1)];
    const auto direction = [](const Cut& from, const Cut& to) {
      return (to.center - from.center) / (to.at - from.at);
    };
    const Vec2 in = i > 0 ? direction(before, cuts[i]) : direction(cuts[i], after);
    const Vec2 out = i + 1 < cuts.size() ? direction(cuts[i], after) : in;
    const Vec2 middle = (in + out) / 2;  // the shorter, the sharper the corner
    cuts[i].left = Vec2{-middle.y, middle.x} / std::max(Dot(middle, middle), kSharpest);
  }
  return cuts;
}

class Ribbon {
 public:
  Ribbon(Mesh& mesh, std::span<const Vec2> points, const Sprite& sprite, float width, Color32 color)
      : m_Mesh(mesh), m_Cuts(CutsOf(points)), m_Sprite(sprite), m_Width(width), m_Color(color) {}

  float Length() const { return m_Cuts.size() < 2 ? 0 : m_Cuts.back().at; }

  // The columns `first` to `last` of the picture, as often as they fit best.
  void AddSection(float from, float to, float first, float last) {
    if (to <= from || last <= first) return;
    const float length = (last - first) * m_Width / m_Sprite.size.y;
    const int copies = std::max(1, int(std::lround((to - from) / length)));
    for (int i = 0; i < copies; ++i) {
      AddCopy(Lerp(from, to, float(i) / float(copies)),
              Lerp(from, to, float(i + 1) / float(copies)), first, last);
    }
  }

 private:
  void AddCopy(float from, float to, float first, float last) {
    const auto add = [&](const Cut& cut) {
      AddEdges(cut, Lerp(first, last, (cut.at - from) / (to - from)));
    };
    add(At(from));
    for (const Cut& cut : m_Cuts) {
      if (cut.at <= from || cut.at >= to) continue;
      add(cut);
      Join();
    }
    add(At(to));
    Join();
  }
  Cut At(float length) const {
    const auto next = std::ranges::lower_bound(m_Cuts, length, {}, &Cut::at);
    if (next == m_Cuts.begin()) return m_Cuts.front();
    if (next == m_Cuts.end()) return m_Cuts.back();
    const Cut& last = *(next - 1);
    const float part = (length - last.at) / (next->at - last.at);
    return {Lerp(last.center, next->center, part), Lerp(last.left, next->left, part), length};
  }
  void AddEdges(const Cut& cut, float column) {
    // The texture may lack an empty margin of the picture.
    const Rect& held = m_Sprite.visible;
    const float u = m_Sprite.uv.x + m_Sprite.uv.width * Clamp01((column - held.x) / held.width);
    const Vec2 side = cut.left * (m_Width / 2);
    m_Mesh.vertices.push_back({cut.center - side, {u, m_Sprite.uv.y}, {}, m_Color});
    m_Mesh.vertices.push_back(
        {cut.center + side, {u, m_Sprite.uv.y + m_Sprite.uv.height}, {}, m_Color});
  }
  void Join() {
    const uint32_t i = uint32_t(m_Mesh.vertices.size()) - 4;
    m_Mesh.indices.insert(m_Mesh.indices.end(), {i, i + 1, i + 3, i, i + 3, i + 2});
  }

  Mesh& m_Mesh;
  std::vector<Cut> m_Cuts;
  const Sprite& m_Sprite;
  float m_Width;
  Color32 m_Color;
};

}  // namespace

void AddRibbon(Mesh& mesh, std::span<const Vec2> points, const Sprite& sprite, float width,
               Color32 color) {
  Ribbon ribbon(mesh, points, sprite, width, color);
  const float length = ribbon.Length(), scale = width / sprite.size.y;
  const float left = sprite.border.left, right = sprite.border.right;
  // The ends share what there is of a short one.
  const float shrink = std::min(1.0f, length / std::max((left + right) * scale, 1e-3f));
  const float start = left * scale * shrink, end = length - right * scale * shrink;
  ribbon.AddSection(0, start, 0, left);
  ribbon.AddSection(start, end, left, sprite.size.x - right);
  ribbon.AddSection(end, length, sprite.size.x - right, sprite.size.x);
}

}  // namespace engine
