#pragma once

#include "meta/jigsaw/board/PieceShapes.h"
#include "meta/jigsaw/JigsawPuzzleImageSettings.h"

namespace velmora {

// What shows of one piece.
struct JigsawPuzzlePieceRenderContext {
  // Of the clear picture, or of the soft one, which shows what is missing.
  static JigsawPuzzlePieceRenderContext Clear(const JigsawPuzzlePiece& piece);
  static JigsawPuzzlePieceRenderContext Missing(const JigsawPuzzlePiece& piece);

  std::shared_ptr<engine::Sprite> PuzzleImageSprite;
  int Index = 0;  // row by row from the upper left
  PieceLook Look;
};

}  // namespace velmora
