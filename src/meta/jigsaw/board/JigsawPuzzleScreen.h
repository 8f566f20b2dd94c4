#pragma once

#include "framework/animation/AnimatedScreenView.h"
#include "meta/jigsaw/board/JigsawPuzzleBoardWidget.h"
#include "meta/jigsaw/board/PuzzlePicture.h"
#include "meta/jigsaw/JigsawPuzzleService.h"
#include "meta/jigsaw/menu/GalleryWall.h"
#include "meta/jigsaw/menu/JigsawPuzzleProgressBarWidget.h"

namespace velmora {

// The board of one picture, between its neighbours of the album.
class JigsawPuzzleScreen final
    : public AnimatedScreenView<JigsawPuzzleScreen, JigsawPuzzleImageSettingsId>,
      public IInitializeWithContext<IContext> {
  ENGINE_TYPE(JigsawPuzzleScreen)
 public:
  void Initialize(engine::Ref<IContext> context) override;
  void DeInitialize() override {}

  // Around the album: after the last picture comes the first.
  void ShowNext() { Turn(1); }
  void ShowPrevious() { Turn(-1); }

  // The number of its picture in the album.
  int OpenedPuzzleIndex() const { return m_PuzzleImageIndex; }

 private:
  engine::Task<> OnSetupBeforeShow(JigsawPuzzleImageSettingsId image) override;
  void OnShow(bool isOnTop) override;
  void OnCleanUp() override;
  void ShowPuzzle();
  void Turn(int direction);
  const JigsawPuzzleImageSettingsId& ImageAt(int index) const;

  engine::Ref<GalleryWall> m_Wall;
  engine::Ref<JigsawPuzzleBoardWidget> m_PuzzleBoardWidget;
  engine::Ref<PuzzlePicture> m_LeftPicture;
  engine::Ref<PuzzlePicture> m_RightPicture;
  engine::Ref<engine::Node> m_Row;  // holds these three
  engine::Ref<engine::Label> m_NameText;
  engine::Ref<engine::Label> m_RewardText;
  engine::Ref<JigsawPuzzleProgressBarWidget> m_ProgressBar;
  engine::Ref<engine::Node> m_ClosedChest;
  engine::Ref<engine::Node> m_OpenChest;

  std::vector<JigsawPuzzleImageSettingsId> m_ImageIds;
  int m_PuzzleImageIndex = 0;
  engine::Ref<JigsawPuzzleService> m_PuzzleService;
  engine::Ref<JigsawPuzzleAlbumSettingsCollection> m_AlbumSettingsCollection;
};

}  // namespace velmora
