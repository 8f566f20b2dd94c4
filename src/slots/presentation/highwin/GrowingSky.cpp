#include "slots/presentation/highwin/GrowingSky.h"

#include "engine/scene/Node.h"

namespace velmora {

using engine::Color32;
using engine::Mesh;
using engine::Rect;
using engine::Vec2;

namespace {

constexpr float kEdgeWidth = 110;  // of its light, to either side
constexpr Color32 kEdgeLight = Color32(255, 226, 150, 255).Additive();

float RadiusOf(const Rect& rect, float spread) { return spread * Length(rect.Size()) / 2; }

struct Circle {
  float radius;
  Color32 color;
};

// What lies between two circles around the middle of a rectangle.
void AddRing(Mesh& mesh, const Rect& rect, const Circle& inner, const Circle& outer) {
  constexpr int kSides = 64;
  const uint32_t first = uint32_t(mesh.vertices.size());
  for (int i = 0; i <= kSides; ++i) {
    const float angle = engine::Radians(360.0f * float(i) / kSides);
    const Vec2 direction = {std::cos(angle), std::sin(angle)};
    for (const Circle& circle : {inner, outer}) {
      const Vec2 place = rect.At({0.5f, 0.5f}) + direction * circle.radius;
      mesh.vertices.push_back({place, {}, (place - rect.Min()) / rect.Size(), circle.color});
    }
  }
  for (uint32_t i = first; i < first + 2 * kSides; i += 2) {
    mesh.indices.insert(mesh.indices.end(), {i, i + 1, i + 3, i, i + 3, i + 2});
  }
}

}  // namespace

ENGINE_DESCRIBE(GrowingSky) {
  Image::DescribeTo(fields);
  fields.Add("Spread", m_Spread);
}

void GrowingSky::FillMesh(Mesh& mesh, const Rect& rect) {
  if (m_Spread >= 1 || !GetSprite()) return Image::FillMesh(mesh, rect);
  if (m_Spread <= 0) return;
  AddRing(mesh, rect, {0, {}}, {RadiusOf(rect, m_Spread), {}});
  for (engine::Vertex& vertex : mesh.vertices) {
    // Beyond the picture, where nobody sees it, its edge goes on.
    const Vec2 part = {engine::Clamp01(vertex.effect.x), engine::Clamp01(vertex.effect.y)};
    vertex.uv = GetSprite()->uv.At(part);
  }
}

void GrowingSky::Draw(engine::DrawList& list, const engine::CanvasState& state) {
  Image::Draw(list, state);
  if (m_Spread <= 0 || m_Spread >= 1) return;
  const Rect rect = GetNode().GetRect();
  const float radius = RadiusOf(rect, m_Spread);
  const Circle edge = {radius, kEdgeLight};
  m_Edge.Clear();
  AddRing(m_Edge, rect, {std::max(radius - kEdgeWidth, 0.0f), Color32(0, 0, 0, 0)}, edge);
  AddRing(m_Edge, rect, edge, {radius + kEdgeWidth, Color32(0, 0, 0, 0)});
  list.Add(m_Edge, StateFor(state, nullptr), PlaceFor(state), state.color);
}

}  // namespace velmora
