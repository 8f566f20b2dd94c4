#pragma once

#include "engine/canvas/Image.h"
#include "engine/draw/IDrawsPictures.h"
#include "meta/jigsaw/board/JigsawPuzzlePieceRenderContext.h"

namespace velmora {

// Shows pieces of a picture.
class JigsawPuzzlePieceRenderComponent final : public engine::Image, public engine::IDrawsPictures {
  ENGINE_TYPE(JigsawPuzzlePieceRenderComponent)
 public:
  // A single one, whose cell is the node's rectangle: knobs reach beyond it.
  void SetPiece(const JigsawPuzzlePieceRenderContext& context);
  // Several, each in its place: the whole picture would fill the node.
  void SetPieces(std::shared_ptr<engine::Sprite> picture, std::vector<int> pieces,
                 const PieceLook& look = {});
  std::vector<std::shared_ptr<engine::Sprite>> GetPictures() const override;

 private:
  void FillMesh(engine::Mesh& mesh, const engine::Rect& rect) override;
  void Set(std::shared_ptr<engine::Sprite> picture, const PieceLook& look);

  std::shared_ptr<PieceShapes> m_Shapes;
  std::vector<int> m_Pieces;
  bool m_IsSingle = false;
};

}  // namespace velmora
