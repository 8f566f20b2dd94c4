#include "engine/canvas/RawImage.h"

namespace engine {

ENGINE_DESCRIBE(RawImage) {
  Graphic::DescribeTo(fields);
  fields.Add("Part", m_Part);
}

void RawImage::SetTexture(std::shared_ptr<Texture> texture) {
  m_Texture = std::move(texture);
  Redraw();
}

void RawImage::FillMesh(Mesh& mesh, const Rect& rect) {
  if (!m_Texture) return;
  for (const Vec2 corner : {Vec2(0, 0), Vec2(0, 1), Vec2(1, 1), Vec2(1, 0)}) {
    const Vec2 uv = m_Part.At({corner.x, 1 - corner.y});
    mesh.vertices.push_back({rect.At(corner), uv, corner, {}});
  }
  mesh.AddQuadIndices();
}

}  // namespace engine
