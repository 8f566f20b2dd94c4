#pragma once

#include "engine/canvas/SnapScroller.h"
#include "engine/motion/TweenAnimator.h"
#include "framework/animation/AnimatedScreenView.h"
#include "meta/jigsaw/JigsawPuzzleService.h"
#include "meta/jigsaw/menu/GalleryWall.h"
#include "meta/jigsaw/menu/JigsawPuzzleScrollPage.h"
#include "meta/jigsaw/menu/JigsawPuzzleThumbnailWidget.h"

namespace velmora {

// The album: a gallery with all pictures, and the ways to packs and shop.
class JigsawPuzzleMenuScreen final : public AnimatedScreenView<JigsawPuzzleMenuScreen>,
                                     public IInitializeWithContext<IContext> {
  ENGINE_TYPE(JigsawPuzzleMenuScreen)
 public:
  void Initialize(engine::Ref<IContext> context) override;
  void DeInitialize() override {}

  void ShowPacks();
  void ShowShop();
  void ShowInfoScreen();

  // Tutorials point at them.
  engine::Node& Scroller() const { return m_ScrollerSnap->GetNode(); }
  engine::Node& PrizeCurrencyWidget() const { return *m_PrizeCurrencyWidget; }

 private:
  void OnInitialized() override;
  engine::Task<> OnSetupBeforeShow() override;
  void OnShow(bool isOnTop) override;
  void OnCleanUp() override;

  void GenerateThumbnail(const JigsawPuzzleImageSettingsId& image);
  void Refresh();
  void ShowPackCount(int packs);
  void Arrange(float position);
  void OnPageChanged(int page);
  void MarkPage(int page);
  void OnPuzzleScreenClosed(int page) { m_ScrollerSnap->JumpToPage(page); }

  engine::Ref<engine::SnapScroller> m_ScrollerSnap;
  engine::Ref<engine::Node> m_ScrollerContentParent;
  std::shared_ptr<engine::Template> m_ThumbnailPrefab;
  engine::Ref<engine::Node> m_ScrollPages;
  std::shared_ptr<engine::Template> m_ScrollPagePrefab;
  engine::Ref<GalleryWall> m_Wall;
  engine::Ref<engine::Label> m_RewardText;
  engine::Ref<engine::Label> m_PuzzlePieceRatioText;
  engine::Ref<engine::Node> m_PrizeCurrencyWidget;  // until the album is full
  engine::Ref<engine::Node> m_ShopButton;           // the same
  engine::Ref<engine::Label> m_PackCountText;       // in a bubble, which goes when there are none
  engine::Ref<engine::TweenAnimator> m_HoppingPacks;
  AudioActionSettingsId m_PageSound;

  std::vector<engine::Ref<JigsawPuzzleThumbnailWidget>> m_Thumbnails;
  std::vector<engine::Ref<JigsawPuzzleScrollPage>> m_Pages;
  engine::Ref<JigsawPuzzleService> m_PuzzleService;
  JigsawPuzzleAlbumSettingsId m_Album;
};

}  // namespace velmora
