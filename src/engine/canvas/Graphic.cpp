/*
 * Draws a node's rectangle as a cached mesh and tests taps against the same rectangle. Draw asks
 * the derived class for a new mesh only when the rectangle differs from the one it was made for;
 * colour, place and clip are passed along anew each time.
 */
#include "engine/canvas/Graphic.h"

#include "engine/scene/Node.h"

namespace engine {

ENGINE_DESCRIBE(Graphic) {
  fields.Add("Color", m_Color);
  fields.Add("Blend", m_Blend);
  fields.Add("IsTarget", m_IsTarget);
  fields.Add("IsMaskable", m_IsMaskable);
}

void Graphic::SetBlend(Material::Blend blend) {
  // One material per blend, shared by all graphics. The entry for Normal stays null, which stands
  // for the plain material.
  static std::array<std::shared_ptr<Material>, 4> shared;
  m_Blend = blend;
  std::shared_ptr<Material>& material = shared[size_t(blend)];
  if (!material && blend != Material::Blend::Normal) material = Make<Material>("sprite", blend);
  SetMaterial(material);
}

void Graphic::OnRead() {
  // Reading sets only the field, so the material that belongs to it is fetched here.
  if (m_Blend != Material::Blend::Normal) SetBlend(m_Blend);
  Redraw();
}

DrawState Graphic::StateFor(const CanvasState& state, Texture* texture) const {
  return {texture, m_Material.get(), m_IsMaskable ? state.clip : Clip()};
}

Matrix4 Graphic::PlaceFor(const CanvasState& state) const {
  const Matrix4& place = GetNode().GetWorldMatrix();
  // Places the mesh in pixels first, then bends those pixels.
  return state.bend ? *state.bend * place : place;
}

void Graphic::Draw(DrawList& list, const CanvasState& state) {
  const Color color = m_Color * state.color;
  if (color.a <= 0) return;
  const Rect rect = GetNode().GetRect();
  // Redraw stores a size of -1 to force a difference here. A transparent graphic has returned
  // already, so its rebuild waits until it shows.
  if (m_MeshRect != rect) {
    m_MeshRect = rect;
    m_Mesh.Clear();
    FillMesh(m_Mesh, rect);
  }
  if (m_Mesh.indices.empty()) return;
  list.Add(m_Mesh, StateFor(state, GetTexture()), PlaceFor(state), color);
}

bool Graphic::IsHit(Vec2 position) const {
  if (!m_IsTarget) return false;
  // Scaled to nothing, as before it pops up, it has no way back from the world.
  const auto corners = GetNode().GetWorldCorners();
  const Vec3 area = Cross(corners[1] - corners[0], corners[3] - corners[0]);
  // A mirrored node has a negative area and can still be hit.
  return area.z != 0 && GetNode().GetRect().Contains(GetNode().ToLocal(position).XY());
}

}  // namespace engine
