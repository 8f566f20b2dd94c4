#include "meta/jigsaw/board/JigsawPuzzleScreen.h"

#include "engine/motion/NodeTweens.h"
#include "framework/services/Locator.h"
#include "framework/settings/SettingsManager.h"
#include "meta/jigsaw/menu/AlbumMusic.h"

namespace velmora {

ENGINE_DESCRIBE(JigsawPuzzleScreen) {
  AnimatedScreenView::DescribeTo(fields);
  fields.Add("Wall", m_Wall);
  fields.Add("PuzzleBoardWidget", m_PuzzleBoardWidget);
  fields.Add("LeftPicture", m_LeftPicture);
  fields.Add("RightPicture", m_RightPicture);
  fields.Add("Row", m_Row);
  fields.Add("NameText", m_NameText);
  fields.Add("RewardText", m_RewardText);
  fields.Add("ProgressBar", m_ProgressBar);
  fields.Add("ClosedChest", m_ClosedChest);
  fields.Add("OpenChest", m_OpenChest);
}
ENGINE_OPERATION(JigsawPuzzleScreen, ShowNext);
ENGINE_OPERATION(JigsawPuzzleScreen, ShowPrevious);

void JigsawPuzzleScreen::Initialize(engine::Ref<IContext> context) {
  m_PuzzleService = context->Services().Get<JigsawPuzzleService>();
  m_AlbumSettingsCollection = context->Settings().Get<JigsawPuzzleAlbumSettingsCollection>();
}

engine::Task<> JigsawPuzzleScreen::OnSetupBeforeShow(JigsawPuzzleImageSettingsId image) {
  JigsawPuzzleAlbumSettingsId album = m_AlbumSettingsCollection->GetAlbum(image);
  if (!album.IsValid()) album = m_AlbumSettingsCollection->InitialAlbum;
  m_Wall->SetSilk(album->Background);
  m_ImageIds = album->PuzzleImages;
  m_PuzzleImageIndex = int(std::ranges::find(m_ImageIds, image) - m_ImageIds.begin());
  ShowPuzzle();
  m_LeftPicture->ShowNow();
  m_RightPicture->ShowNow();
  return {};
}

void JigsawPuzzleScreen::OnShow(bool) {
  PlayAlbumMusic(true);
  ShowPuzzle();  // the shop may have covered it
}

void JigsawPuzzleScreen::OnCleanUp() {
  m_PuzzleBoardWidget->Clear();
  m_LeftPicture->Release();
  m_RightPicture->Release();
}

const JigsawPuzzleImageSettingsId& JigsawPuzzleScreen::ImageAt(int index) const {
  const int count = int(m_ImageIds.size());
  return m_ImageIds.at((index % count + count) % count);
}

void JigsawPuzzleScreen::ShowPuzzle() {
  const JigsawPuzzleImage image = m_PuzzleService->GetImage(ImageAt(m_PuzzleImageIndex));
  m_PuzzleBoardWidget->ShowBoard(image);
  m_LeftPicture->SetImage(m_PuzzleService->GetImage(ImageAt(m_PuzzleImageIndex - 1)));
  m_RightPicture->SetImage(m_PuzzleService->GetImage(ImageAt(m_PuzzleImageIndex + 1)));
  m_NameText->SetText(image.Name());
  m_RewardText->SetText(m_PuzzleService->GetPayout(image.ImageId).ToText());
  m_ProgressBar->SetData(image.PlacedPieceCount, image.RequiredPiecesCount);
  m_ClosedChest->SetActive(!image.Completed());
  m_OpenChest->SetActive(image.Completed());
}

void JigsawPuzzleScreen::Turn(int direction) {
  const int count = int(m_ImageIds.size());
  m_PuzzleImageIndex = (m_PuzzleImageIndex + direction + count) % count;
  ShowPuzzle();
  // One of them was in the middle, and is loaded.
  const auto& leaving = direction > 0 ? m_LeftPicture : m_RightPicture;
  leaving->ShowNow();
  (direction > 0 ? m_RightPicture : m_LeftPicture)->ComeNear();
  // The neighbour moves into the middle, and what was there shrinks to a neighbour.
  const float distance = m_RightPicture->GetNode().GetAnchoredPosition().x;
  const float size =
      m_RightPicture->GetNode().GetSize().x / m_PuzzleBoardWidget->GetNode().GetSize().x;
  const engine::TweenSettings slide = {0.35f, engine::Ease::OutCubic};
  TweenAnchoredPosition(*m_Row, {0, 0}, slide).From({float(direction) * distance, 0});
  TweenScale(*m_PuzzleBoardWidget->GetNode().GetParent(), 1, slide).From(size);
  TweenScale(leaving->GetNode(), 1, slide).From(1 / size);
}

}  // namespace velmora
