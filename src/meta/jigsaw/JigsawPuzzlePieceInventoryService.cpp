#include "meta/jigsaw/JigsawPuzzlePieceInventoryService.h"

#include "meta/jigsaw/JigsawPuzzlePackInventoryService.h"

namespace velmora {

void JigsawPuzzlePieceInventoryService::Initialize(engine::Ref<IContext> context) {
  m_PuzzleUserData = context->UserData().Get<JigsawPuzzleUserData>();
}

void JigsawPuzzlePieceInventoryService::MarkPieceAsPlaced(const JigsawPuzzlePiece& piece) {
  if (IsPiecePlaced(piece)) return;
  m_PuzzleUserData->AddPlacedPiece(piece.PuzzleImageId, piece.GridCoordinates);
}

void JigsawPuzzlePieceInventoryService::RegisterDebugCommands(IDebugService& debugService) {
  debugService.RegisterGenericKey(kJigsawPuzzleDebugGroup, "Clear pieces",
                                  [this] { m_PuzzleUserData->ClearPieces(); });
  debugService.RegisterGenericKey(kJigsawPuzzleDebugGroup, "Remove random piece",
                                  [this] { m_PuzzleUserData->RemoveRandomPiece(); });
}

void JigsawPuzzlePieceInventoryService::UnregisterDebugCommands(IDebugService& debugService) {
  debugService.RemoveGroup(kJigsawPuzzleDebugGroup);
}

}  // namespace velmora
