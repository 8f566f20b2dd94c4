#pragma once

#include "engine/canvas/Button.h"
#include "meta/jigsaw/board/JigsawPuzzlePieceRenderComponent.h"
#include "meta/jigsaw/board/JigsawPuzzleRarityStarsWidget.h"

namespace velmora {

// A piece on the board; a missing one tells how rare it is.
class JigsawPuzzlePieceWidget final : public ScreenWidget {
  ENGINE_TYPE(JigsawPuzzlePieceWidget)
 public:
  void SetPiece(const JigsawPuzzlePiece& piece);
  void Clear() { m_RenderComponent->SetSprite(std::shared_ptr<engine::Sprite>()); }

  engine::Signal<> Clicked;

 private:
  void OnInitialized() override {
    m_Button->clicked.Connect(*this, &JigsawPuzzlePieceWidget::OnPuzzleClicked);
  }
  void OnPuzzleClicked() { Clicked.Emit(); }

  engine::Ref<JigsawPuzzleRarityStarsWidget> m_RarityStarsWidget;
  engine::Ref<JigsawPuzzlePieceRenderComponent> m_RenderComponent;
  engine::Ref<engine::Button> m_Button;
};

}  // namespace velmora
