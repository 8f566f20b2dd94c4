#pragma once

#include <array>
#include <map>
#include <memory>

#include "engine/draw/Material.h"
#include "engine/draw/Sprite.h"
#include "meta/jigsaw/JigsawPuzzleImageSettings.h"

namespace velmora {

// How a piece is coloured, besides by its picture.
struct PieceLook {
  static constexpr PieceLook Missing() { return {.Saturation = 0, .Brightness = 0.5f}; }
  // Of one that the player had already.
  static constexpr PieceLook Double() { return {.Saturation = 0.25f, .Brightness = 0.55f}; }

  float Saturation = 1;  // 0: grey
  float Brightness = 1;
  auto operator<=>(const PieceLook&) const = default;
};

// Cuts any picture into 4 x 3 pieces. All that show pieces share one as long as they hold it, and
// what looks alike shares a material, and so draw calls.
class PieceShapes final : public engine::Object {
 public:
  static constexpr int kColumns = kJigsawPuzzleSize.x, kRows = kJigsawPuzzleSize.y;
  static constexpr int kCount = kColumns * kRows;

  static std::shared_ptr<PieceShapes> Share();
  PieceShapes();

  // Pieces count row by row from the upper left. The lower left corner of its cell, as a fraction
  // of the picture:
  static engine::Vec2 CornerOf(int piece);

  // A piece of the picture that would fill `area`. Its knobs reach into the cells around.
  void AddPiece(engine::Mesh& mesh, const engine::Sprite& picture, const engine::Rect& area,
                int piece) const;
  const std::shared_ptr<engine::Material>& GetMaterial(const PieceLook& look);
  const auto& GetAll() const { return m_Shapes; }

 private:
  std::array<std::shared_ptr<engine::Sprite>, kCount> m_Shapes;
  std::map<PieceLook, std::shared_ptr<engine::Material>> m_Materials;
};

}  // namespace velmora
