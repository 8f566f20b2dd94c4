#pragma once

#include "engine/canvas/GridLayout.h"
#include "meta/jigsaw/board/JigsawPuzzlePieceWidget.h"
#include "meta/jigsaw/JigsawPuzzleRecords.h"

namespace velmora {

// A picture with a widget for each piece; a full one shows whole. Each piece leads to the shop,
// where there are more.
class JigsawPuzzleBoardWidget final : public ScreenWidget {
  ENGINE_TYPE(JigsawPuzzleBoardWidget)
 public:
  void ShowBoard(const JigsawPuzzleImage& image);
  // Lets go of the pictures.
  void Clear();

 private:
  void OnInitialized() override;
  void OnResized() override;
  void OnPieceClicked();

  engine::Ref<engine::GridLayout> m_GridLayoutGroup;
  std::shared_ptr<engine::Template> m_PieceWidget;
  engine::Ref<engine::Image> m_CompletedImage;
  std::vector<engine::Ref<JigsawPuzzlePieceWidget>> m_Pieces;
};

}  // namespace velmora
