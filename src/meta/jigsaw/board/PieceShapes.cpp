#include "meta/jigsaw/board/PieceShapes.h"

#include <fmt/format.h>

namespace velmora {

using engine::Rect;
using engine::Vec2;

std::shared_ptr<PieceShapes> PieceShapes::Share() {
  static std::weak_ptr<PieceShapes> shared;
  std::shared_ptr<PieceShapes> shapes = shared.lock();
  if (!shapes) shared = shapes = engine::Make<PieceShapes>();
  return shapes;
}

PieceShapes::PieceShapes() {
  for (int i = 0; i < kCount; ++i) {
    m_Shapes[i] = engine::Sprite::FindByName(fmt::format("album/shape-{}", i + 1));
  }
}

Vec2 PieceShapes::CornerOf(int piece) {
  return {float(piece % kColumns) / kColumns, float(kRows - 1 - piece / kColumns) / kRows};
}

void PieceShapes::AddPiece(engine::Mesh& mesh, const engine::Sprite& picture, const Rect& area,
                           int piece) const {
  constexpr float kReach = 0.25f;  // into the cells around, as the shapes are drawn
  const Vec2 cell = {1.0f / kColumns, 1.0f / kRows};
  const Vec2 corner = CornerOf(piece);
  const engine::Sprite& shape = *m_Shapes.at(piece);
  for (const Vec2 side : {Vec2(0, 0), Vec2(0, 1), Vec2(1, 1), Vec2(1, 0)}) {
    const Vec2 inShape = shape.visible.At(side) / shape.size;
    const Vec2 place = corner + (inShape * (1 + 2 * kReach) - Vec2(kReach, kReach)) * cell;
    mesh.vertices.push_back({area.At(place), picture.uv.At(place), shape.uv.At(side), {}});
  }
  mesh.AddQuadIndices();
}

const std::shared_ptr<engine::Material>& PieceShapes::GetMaterial(const PieceLook& look) {
  std::shared_ptr<engine::Material>& material = m_Materials[look];
  if (!material) {
    material = engine::Make<engine::Material>("piece");
    material->Set("_Shapes", m_Shapes[0]->texture);
    material->Set("_Saturation", look.Saturation);
    material->Set("_Brightness", look.Brightness);
  }
  return material;
}

}  // namespace velmora
