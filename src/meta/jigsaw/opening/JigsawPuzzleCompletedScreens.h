#pragma once

#include "economy/CurrencyWidget.h"
#include "framework/animation/AnimatedScreenView.h"
#include "meta/jigsaw/JigsawPuzzleRecords.h"
#include "meta/jigsaw/menu/JigsawPuzzleThumbnailWidget.h"

namespace velmora {

// Celebrates something that is full now, and lets the coins fly that it paid.
template <typename TScreen, typename TContext>
class JigsawPuzzleCompletedScreen : public AnimatedScreenView<TScreen, TContext> {
 public:
  void DescribeTo(engine::Fields& fields);
  void Claim();

 protected:
  engine::Task<> OnSetupBeforeShow(TContext context) override;

 private:
  void OnShow(bool isOnTop) override;
  void OnHide(bool stayOnStack, bool isOnTop) override;
  void OnPhysicalBackButtonPressed() override { Claim(); }
  engine::Task<> ClaimAndClose();
  void ShowPrize(bool isShown);

  engine::Ref<CurrencyWidget> m_CurrencyWidget;
  engine::Ref<engine::Node> m_ClaimButton;
  AudioActionSettingsId m_Fanfare;

  CurrencyValue m_Reward;
  bool m_IsClaiming = false;
  std::shared_ptr<const float> m_QuietMusic;
};

class JigsawPuzzleCompletedImageScreen final
    : public JigsawPuzzleCompletedScreen<JigsawPuzzleCompletedImageScreen,
                                         JigsawPuzzleImageOpenContext> {
  ENGINE_TYPE(JigsawPuzzleCompletedImageScreen)

  engine::Task<> OnSetupBeforeShow(JigsawPuzzleImageOpenContext context) override;
  void OnCleanUp() override { m_Picture->Release(); }

  engine::Ref<PuzzlePicture> m_Picture;
  engine::Ref<engine::Label> m_NameText;
};

class JigsawPuzzleCompletedAlbumScreen final
    : public JigsawPuzzleCompletedScreen<JigsawPuzzleCompletedAlbumScreen,
                                         JigsawPuzzleAlbumFillContext> {
  ENGINE_TYPE(JigsawPuzzleCompletedAlbumScreen)
};

}  // namespace velmora
