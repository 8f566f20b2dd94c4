#pragma once

#include "engine/canvas/AlphaGroup.h"
#include "framework/screens/IScreenHolder.h"
#include "meta/jigsaw/JigsawPuzzleRecords.h"
#include "meta/jigsaw/opening/JigsawPuzzleImageThumbnailGridWidget.h"

namespace velmora {

// The pictures that got new pieces. Prizes of full ones follow, and then the album.
class JigsawPuzzlePackOpenImagePanelWidget final : public ScreenWidget {
  ENGINE_TYPE(JigsawPuzzlePackOpenImagePanelWidget)
 public:
  engine::Task<> ShowThumbnail(JigsawPuzzlePackOpenContext context);
  void Claim() { Forget(GoOn(false)); }
  void ClaimAll() { Forget(GoOn(true)); }

 private:
  engine::Task<> GoOn(bool isForAll);
  engine::Task<> ShowPage(int page);
  engine::Task<> ShowScreensForCompletedImages();
  template <typename TScreen>
  engine::Task<> HideBelow(ScreenOperation<TScreen> prize);
  void ShowButtons(bool isShown);

  engine::Ref<JigsawPuzzleImageThumbnailGridWidget> m_ThumbnailGridWidget;
  engine::Ref<engine::Node> m_ClaimButton;
  engine::Ref<engine::Node> m_ClaimAllButton;
  engine::Ref<engine::AlphaGroup> m_CanvasGroup;
  engine::Ref<engine::Node> m_Content;  // all but the wall

  JigsawPuzzleCollectionFillContext m_Filled;
  bool m_AnimationRunning = false;
};

}  // namespace velmora
