#include "meta/jigsaw/board/JigsawPuzzleBoardWidget.h"

#include "economy/shop/ShopScreen.h"

namespace velmora {

ENGINE_DESCRIBE(JigsawPuzzleBoardWidget) {
  fields.Add("GridLayoutGroup", m_GridLayoutGroup);
  fields.Add("PieceWidget", m_PieceWidget);
  fields.Add("CompletedImage", m_CompletedImage);
}

void JigsawPuzzleBoardWidget::OnInitialized() {
  const auto* piece = m_PieceWidget->GetOriginal().Find<JigsawPuzzlePieceWidget>();
  for (int i = 0; i < PieceShapes::kCount; ++i) {
    auto& copy = GetWidgetProvider()->InstantiateWidget(*piece, m_GridLayoutGroup->GetNode());
    copy.Clicked.Connect(*this, &JigsawPuzzleBoardWidget::OnPieceClicked);
    m_Pieces.push_back(copy);
  }
}

void JigsawPuzzleBoardWidget::OnResized() {
  m_GridLayoutGroup->SetCellSize(GetNode().GetSize() /
                                 engine::Vec2(PieceShapes::kColumns, PieceShapes::kRows));
}

void JigsawPuzzleBoardWidget::ShowBoard(const JigsawPuzzleImage& image) {
  m_CompletedImage->SetSprite(image.Sprite());
  m_CompletedImage->GetNode().SetActive(image.Completed());
  m_GridLayoutGroup->GetNode().SetActive(!image.Completed());
  for (size_t i = 0; i < m_Pieces.size(); ++i) m_Pieces[i]->SetPiece(image.Pieces.at(i));
}

void JigsawPuzzleBoardWidget::Clear() {
  m_CompletedImage->SetSprite(std::shared_ptr<engine::Sprite>());
  for (const auto& piece : m_Pieces) piece->Clear();
}

void JigsawPuzzleBoardWidget::OnPieceClicked() {
  GetWidgetProvider()->GetScreenHolder()->Show(ShopScreen::ID, {ShopCategory::JigsawPuzzlePacks});
}

}  // namespace velmora
