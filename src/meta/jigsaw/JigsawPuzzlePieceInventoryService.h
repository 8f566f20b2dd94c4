#pragma once

#include "framework/app/Context.h"
#include "framework/core/IDebugService.h"
#include "meta/jigsaw/JigsawPuzzleUserData.h"

namespace velmora {

// The pieces that the player has placed.
class JigsawPuzzlePieceInventoryService final : public engine::Object,
                                                public IInitializeWithContext<IContext>,
                                                public IDebugCommandsProvider {
 public:
  void Initialize(engine::Ref<IContext> context) override;
  void DeInitialize() override {}

  bool IsPiecePlaced(const JigsawPuzzlePiece& piece) const {
    return m_PuzzleUserData->IsPiecePlaced(piece);
  }
  void MarkPieceAsPlaced(const JigsawPuzzlePiece& piece);
  int GetPlacedPieceCount(const JigsawPuzzleImageSettingsId& image) const {
    return m_PuzzleUserData->GetPlacedPiecesCount(image);
  }
  static int GetRequiredPieceCount(const JigsawPuzzleImageSettingsId& image) {
    return image->Size.Area();
  }

  void RegisterDebugCommands(IDebugService& debugService) override;
  void UnregisterDebugCommands(IDebugService& debugService) override;

 private:
  engine::Ref<JigsawPuzzleUserData> m_PuzzleUserData;
};

}  // namespace velmora
