#pragma once

#include "framework/animation/AnimatedScreenView.h"
#include "meta/jigsaw/JigsawPuzzleRecords.h"
#include "meta/jigsaw/opening/OpenedPacks.h"

namespace velmora {

// Opened packs burst; what they brought is booked already. The screen with their pieces follows.
class JigsawPuzzlePackOpenAnimationScreen final
    : public AnimatedScreenView<JigsawPuzzlePackOpenAnimationScreen, JigsawPuzzlePackOpenContext> {
  ENGINE_TYPE(JigsawPuzzlePackOpenAnimationScreen)

  engine::Task<> OnSetupBeforeShow(JigsawPuzzlePackOpenContext context) override;
  void OnShow(bool isOnTop) override;
  void OnCleanUp() override { m_Pictures->DestroyChildren(); }
  engine::Task<> StartAnimation();
  engine::Task<> LoadPictures();

  engine::Ref<OpenedPacks> m_Packs;
  engine::Ref<engine::Node> m_Pictures;

  JigsawPuzzlePackOpenContext m_ScreenContext;
};

}  // namespace velmora
