#pragma once

#include "framework/animation/AnimatedScreenView.h"
#include "meta/jigsaw/opening/JigsawPuzzlePackOpenImagePanelWidget.h"
#include "meta/jigsaw/opening/JigsawPuzzlePackOpenPiecePanelWidget.h"
#include "meta/jigsaw/opening/OpenedPacks.h"

namespace velmora {

// What opened packs have brought: first the pieces, then the pictures that they fall into.
class JigsawPuzzlePackOpenScreen final
    : public AnimatedScreenView<JigsawPuzzlePackOpenScreen, JigsawPuzzlePackOpenContext> {
  ENGINE_TYPE(JigsawPuzzlePackOpenScreen)

  void OnInitialized() override;
  engine::Task<> OnSetupBeforeShow(JigsawPuzzlePackOpenContext context) override;
  void OnShow(bool isOnTop) override;
  void OnHide(bool stayOnStack, bool isOnTop) override;
  void OnCleanUp() override;
  void OnPackPiecesClaimed();

  engine::Ref<OpenedPacks> m_Packs;
  engine::Ref<JigsawPuzzlePackOpenPiecePanelWidget> m_PiecePanelWidget;
  engine::Ref<JigsawPuzzlePackOpenImagePanelWidget> m_ImagePanelWidget;

  JigsawPuzzlePackOpenContext m_ScreenContext;
  bool m_IsNew = false;
  std::shared_ptr<const float> m_QuietMusic;
};

}  // namespace velmora
