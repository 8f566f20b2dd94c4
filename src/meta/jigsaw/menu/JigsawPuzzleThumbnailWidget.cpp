#include "meta/jigsaw/menu/JigsawPuzzleThumbnailWidget.h"

#include "engine/motion/NodeTweens.h"
#include "engine/motion/Sequence.h"
#include "meta/jigsaw/board/JigsawPuzzleScreen.h"

namespace velmora {
namespace {

constexpr float kPlateSeconds = 0.1f;
constexpr float kFarPlate = 0.84f;  // beside its picture, which is smaller too

}  // namespace

ENGINE_DESCRIBE(JigsawPuzzleThumbnailWidget) {
  fields.Add("Button", m_Button);
  fields.Add("Picture", m_Picture);
  fields.Add("NameText", m_NameText);
  fields.Add("Plate", m_Plate);
  fields.Add("ProgressBar", m_ProgressBar);
  fields.Add("CompletedSign", m_CompletedSign);
  fields.Add("NewPlacedPieceCountText", m_NewPlacedPieceCountText);
}

void JigsawPuzzleThumbnailWidget::OnInitialized() {
  if (m_Button) m_Button->clicked.Connect(*this, &JigsawPuzzleThumbnailWidget::OnClick);
}

void JigsawPuzzleThumbnailWidget::SetNearness(float nearness) {
  m_Nearness = nearness * nearness * (3 - 2 * nearness);
  GetNode().SetScale(engine::Lerp(m_FarSize, 1, m_Nearness));
  m_Picture->SetBrightness(engine::Lerp(m_FarBrightness, 1, m_Nearness));
}

void JigsawPuzzleThumbnailWidget::OnUpdate(float time, bool) {
  if (std::abs(m_PlateNearness - m_Nearness) < 0.001f) return;
  m_PlateNearness = engine::Lerp(m_Nearness, m_PlateNearness, std::exp(-time / kPlateSeconds));
  m_Plate->SetScale(engine::Lerp(kFarPlate, 1, m_PlateNearness));
}

void JigsawPuzzleThumbnailWidget::SetData(const JigsawPuzzleThumbnailContext& context) {
  m_Context = context;
  JigsawPuzzleImage before = context.Image;
  for (const JigsawPuzzlePiece& piece : context.NewPieces) {
    before.Pieces.at(piece.Index()).IsPlaced = false;
  }
  const int increment = int(context.NewPieces.size());
  m_Picture->SetImage(before);
  m_NameText->SetText(context.Image.Name());
  m_NewPlacedPieceCountText->GetNode().SetActive(increment > 0);
  m_NewPlacedPieceCountText->SetText(fmt::format("+{}", increment));
  const int placed = context.Image.PlacedPieceCount - increment;
  const int required = context.Image.RequiredPiecesCount;
  m_ProgressBar->SetData(placed, required);
  m_ProgressBar->GetNode().SetActive(placed < required);
  m_CompletedSign->SetActive(placed == required);
}

engine::Tween JigsawPuzzleThumbnailWidget::PlaceNewPieces() {
  const int required = m_Context.Image.RequiredPiecesCount;
  int placed = m_Context.Image.PlacedPieceCount - int(m_Context.NewPieces.size());
  engine::Sequence pieces(*this);
  for (size_t i = 0; i < m_Context.NewPieces.size(); ++i) {
    pieces.Insert(kPieceInterval * float(i), m_Picture->DropPiece(m_Context.NewPieces[i]));
  }
  for (size_t i = 0; i < m_Context.NewPieces.size(); ++i) {
    pieces.Insert(
        kPieceInterval * float(i) + PuzzlePicture::kFallSeconds,
        [this, placed = ++placed, required] { m_ProgressBar->Animate(placed, required); });
  }
  if (placed < required) return pieces;
  pieces.Chain(m_Picture->BecomeWhole()).Chain([this] {
    m_ProgressBar->GetNode().SetActive(false);
    m_CompletedSign->SetActive(true);
    TweenScale(*m_CompletedSign, 1, {0.3f, engine::Ease::OutBack}).From(0);
  });
  return pieces;
}

engine::Task<> JigsawPuzzleThumbnailWidget::ShowPuzzle() {
  const auto closed = co_await GetWidgetProvider()
                          ->GetScreenHolder()
                          ->Show(JigsawPuzzleScreen::ID, m_Context.Image.ImageId)
                          .WaitForHide();
  if (closed) OnPuzzleScreenClosed.Emit(closed->OpenedPuzzleIndex());
}

}  // namespace velmora
