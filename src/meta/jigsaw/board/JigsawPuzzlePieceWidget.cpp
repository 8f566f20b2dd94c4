#include "meta/jigsaw/board/JigsawPuzzlePieceWidget.h"

namespace velmora {

ENGINE_DESCRIBE(JigsawPuzzlePieceWidget) {
  fields.Add("RarityStarsWidget", m_RarityStarsWidget);
  fields.Add("RenderComponent", m_RenderComponent);
  fields.Add("Button", m_Button);
}

void JigsawPuzzlePieceWidget::SetPiece(const JigsawPuzzlePiece& piece) {
  m_RarityStarsWidget->SetRarity(piece.Rarity);
  m_RarityStarsWidget->GetNode().SetActive(!piece.IsPlaced);
  m_RenderComponent->SetPiece(piece.IsPlaced ? JigsawPuzzlePieceRenderContext::Clear(piece)
                                             : JigsawPuzzlePieceRenderContext::Missing(piece));
}

}  // namespace velmora
