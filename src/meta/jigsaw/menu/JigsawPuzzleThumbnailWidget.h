#pragma once

#include "engine/canvas/Button.h"
#include "framework/screens/ScreenWidget.h"
#include "meta/jigsaw/board/PuzzlePicture.h"
#include "meta/jigsaw/menu/JigsawPuzzleProgressBarWidget.h"

namespace velmora {

// A picture on the wall with its name and its progress. A tap opens its board.
class JigsawPuzzleThumbnailWidget final : public ScreenWidget {
  ENGINE_TYPE(JigsawPuzzleThumbnailWidget)
 public:
  static constexpr float kPieceInterval = 0.16f;  // between those that fall

  // Without new pieces it shows as it is; those are still missing, and PlaceNewPieces lets them
  // fall into their places.
  void SetData(const JigsawPuzzleThumbnailContext& context);
  engine::Tween PlaceNewPieces();
  PuzzlePicture& GetPicture() const { return *m_Picture; }
  // From 0 to 1: the middle of the wall, in full light. Its name follows a moment later.
  void SetNearness(float nearness);

  // With the number of the picture at which its screen was left.
  engine::Signal<int> OnPuzzleScreenClosed;

 private:
  void OnInitialized() override;
  void OnUpdate(float time, bool isTopScreen) override;
  void OnClick() { Forget(ShowPuzzle()); }
  engine::Task<> ShowPuzzle();

  engine::Ref<engine::Button> m_Button;  // may be missing
  engine::Ref<PuzzlePicture> m_Picture;
  engine::Ref<engine::Label> m_NameText;
  engine::Ref<engine::Node> m_Plate;
  engine::Ref<JigsawPuzzleProgressBarWidget> m_ProgressBar;
  engine::Ref<engine::Node> m_CompletedSign;
  engine::Ref<engine::Label> m_NewPlacedPieceCountText;

  float m_FarSize = 0.79f;
  float m_FarBrightness = 0.72f;

  JigsawPuzzleThumbnailContext m_Context;
  float m_Nearness = 1;
  float m_PlateNearness = 1;
};

}  // namespace velmora
