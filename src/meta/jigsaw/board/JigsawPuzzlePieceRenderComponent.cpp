#include "meta/jigsaw/board/JigsawPuzzlePieceRenderComponent.h"

namespace velmora {

using engine::Rect;
using engine::Sprite;
using engine::Vec2;

JigsawPuzzlePieceRenderContext JigsawPuzzlePieceRenderContext::Clear(
    const JigsawPuzzlePiece& piece) {
  return {Sprite::FindByName(piece.PuzzleImageId->PuzzleSprite), piece.Index(), {}};
}

JigsawPuzzlePieceRenderContext JigsawPuzzlePieceRenderContext::Missing(
    const JigsawPuzzlePiece& piece) {
  return {Sprite::FindByName(piece.PuzzleImageId->BlurredPuzzleSprite), piece.Index(),
          PieceLook::Missing()};
}

ENGINE_DESCRIBE(JigsawPuzzlePieceRenderComponent) { Image::DescribeTo(fields); }

void JigsawPuzzlePieceRenderComponent::SetPiece(const JigsawPuzzlePieceRenderContext& context) {
  m_Pieces = {context.Index};
  m_IsSingle = true;
  Set(context.PuzzleImageSprite, context.Look);
}

void JigsawPuzzlePieceRenderComponent::SetPieces(std::shared_ptr<Sprite> picture,
                                                 std::vector<int> pieces, const PieceLook& look) {
  m_Pieces = std::move(pieces);
  m_IsSingle = false;
  Set(std::move(picture), look);
}

std::vector<std::shared_ptr<Sprite>> JigsawPuzzlePieceRenderComponent::GetPictures() const {
  if (!m_Shapes) return {};
  return {m_Shapes->GetAll().begin(), m_Shapes->GetAll().end()};
}

void JigsawPuzzlePieceRenderComponent::Set(std::shared_ptr<Sprite> picture, const PieceLook& look) {
  if (!m_Shapes) m_Shapes = PieceShapes::Share();
  SetMaterial(m_Shapes->GetMaterial(look));
  SetSprite(std::move(picture));
  Redraw();
}

void JigsawPuzzlePieceRenderComponent::FillMesh(engine::Mesh& mesh, const Rect& rect) {
  if (!GetSprite()) return;
  Rect area = rect;
  if (m_IsSingle) {
    const Vec2 size = rect.Size() * Vec2(PieceShapes::kColumns, PieceShapes::kRows);
    const Vec2 corner = rect.Min() - PieceShapes::CornerOf(m_Pieces[0]) * size;
    area = {corner.x, corner.y, size.x, size.y};
  }
  for (const int piece : m_Pieces) m_Shapes->AddPiece(mesh, *GetSprite(), area, piece);
}

}  // namespace velmora
