#pragma once

#include <array>
#include <map>
#include <memory>

#include "engine/draw/Material.h"
#include "engine/draw/Sprite.h"

namespace velmora {

// How a piece is coloured, besides by its picture.
struct PieceLook {
  float Saturation = 1;  // 0: grey
  float Brightness = 1;
  float Whiteness = 0;
  auto operator<=>(const PieceLook&) const = default;
};

// Cuts any picture into 4 x 3 pieces. All that show pieces share one as long as they hold it, and
// what looks alike shares a material, and so draw calls.
class PieceShapes final : public engine::Object {
 public:
  static constexpr int kColumns = 4, kRows = 3, kCount = kColumns * kRows;

  static std::shared_ptr<PieceShapes> Share();
  PieceShapes();

  // A piece of the picture that would fill `area`. Pieces count row by row from the upper left;
  // each reaches into the cells around its own.
  void AddPiece(engine::Mesh& mesh, const engine::Sprite& picture, const engine::Rect& area,
                int piece) const;
  const std::shared_ptr<engine::Material>& GetMaterial(const PieceLook& look);

 private:
  std::array<std::shared_ptr<engine::Sprite>, kCount> m_Shapes;
  std::map<PieceLook, std::shared_ptr<engine::Material>> m_Materials;
};

}  // namespace velmora
