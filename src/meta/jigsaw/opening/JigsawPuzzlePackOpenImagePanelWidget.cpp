#include "meta/jigsaw/opening/JigsawPuzzlePackOpenImagePanelWidget.h"

#include "engine/log/LogFailure.h"
#include "engine/motion/NodeTweens.h"
#include "meta/jigsaw/menu/JigsawPuzzleMenuScreen.h"
#include "meta/jigsaw/opening/JigsawPuzzleCompletedScreens.h"
#include "meta/jigsaw/opening/WhileRunning.h"

namespace velmora {

ENGINE_DESCRIBE(JigsawPuzzlePackOpenImagePanelWidget) {
  fields.Add("ThumbnailGridWidget", m_ThumbnailGridWidget);
  fields.Add("ClaimButton", m_ClaimButton);
  fields.Add("ClaimAllButton", m_ClaimAllButton);
  fields.Add("CanvasGroup", m_CanvasGroup);
  fields.Add("Content", m_Content);
}
ENGINE_OPERATION(JigsawPuzzlePackOpenImagePanelWidget, Claim);
ENGINE_OPERATION(JigsawPuzzlePackOpenImagePanelWidget, ClaimAll);

engine::Task<> JigsawPuzzlePackOpenImagePanelWidget::ShowThumbnail(
    JigsawPuzzlePackOpenContext context) {
  std::vector<JigsawPuzzleThumbnailContext> thumbnails;
  for (const JigsawPuzzleImageOpenContext& filled : context.CollectionFillContext.FilledImages) {
    JigsawPuzzleThumbnailContext& thumbnail = thumbnails.emplace_back(filled.Image);
    std::ranges::copy_if(context.AllPieces, std::back_inserter(thumbnail.NewPieces),
                         [&](const JigsawPuzzlePiece& piece) {
                           return !piece.IsDuplicate && piece.PuzzleImageId == filled.Image.ImageId;
                         });
  }
  m_ThumbnailGridWidget->SetItems(std::move(thumbnails));
  m_Filled = std::move(context.CollectionFillContext);
  m_Content->SetActive(true);
  TweenAlpha(*m_CanvasGroup, 1, {0.25f}).From(0);
  return ShowPage(0);
}

engine::Task<> JigsawPuzzlePackOpenImagePanelWidget::ShowPage(int page) {
  const WhileRunning running(m_AnimationRunning);
  ShowButtons(false);
  co_await LogFailure(m_ThumbnailGridWidget->ShowPage(page), "Pictures with new pieces don't show");
  ShowButtons(true);
}

void JigsawPuzzlePackOpenImagePanelWidget::ShowButtons(bool isShown) {
  m_ClaimButton->SetActive(isShown);
  m_ClaimAllButton->SetActive(isShown && !m_ThumbnailGridWidget->IsLastPage());
}

engine::Task<> JigsawPuzzlePackOpenImagePanelWidget::GoOn(bool isForAll) {
  if (m_AnimationRunning) co_return;
  if (!isForAll && !m_ThumbnailGridWidget->IsLastPage()) {
    co_await ShowPage(m_ThumbnailGridWidget->GetPage() + 1);
    co_return;
  }
  const WhileRunning running(m_AnimationRunning);
  co_await ShowScreensForCompletedImages();
  if (const auto holder = GetWidgetProvider()->GetScreenHolder()) {
    holder->CloseUntil(JigsawPuzzleMenuScreen::ID, CloseMode::Fast);
  }
}

// The pictures would be seen again for a moment between two prizes.
template <typename TScreen>
engine::Task<> JigsawPuzzlePackOpenImagePanelWidget::HideBelow(ScreenOperation<TScreen> prize) {
  co_await prize.WaitForShow();
  m_Content->SetActive(false);
  co_await prize.WaitForHide();
}

engine::Task<> JigsawPuzzlePackOpenImagePanelWidget::ShowScreensForCompletedImages() {
  const engine::Ref<IScreenHolder> holder = GetWidgetProvider()->GetScreenHolder();
  const JigsawPuzzleCollectionFillContext filled = m_Filled;
  for (const JigsawPuzzleImageOpenContext& image : filled.FilledImages) {
    if (!image.NewlyCompleted()) continue;
    const auto closed = HideBelow(holder->Show(JigsawPuzzleCompletedImageScreen::ID, image));
    co_await LogFailure(closed, "The prize of a full picture doesn't show");
  }
  for (const JigsawPuzzleAlbumFillContext& album : filled.CompletedAlbums) {
    const auto closed = HideBelow(holder->Show(JigsawPuzzleCompletedAlbumScreen::ID, album));
    co_await LogFailure(closed, "The prize of the full album doesn't show");
  }
}

}  // namespace velmora
