#pragma once

#include "meta/jigsaw/menu/JigsawPuzzleThumbnailWidget.h"
#include "meta/jigsaw/opening/JigsawPuzzlePackOpenGridWidget.h"

namespace velmora {

// The pictures that opened packs had pieces for: these fall into their places.
class JigsawPuzzleImageThumbnailGridWidget final
    : public JigsawPuzzlePackOpenGridWidget<JigsawPuzzleThumbnailContext,
                                            JigsawPuzzleThumbnailWidget> {
  ENGINE_TYPE(JigsawPuzzleImageThumbnailGridWidget)

  engine::Task<> Reveal(const std::vector<Shown>& shown) override;
  void Clear(JigsawPuzzleThumbnailWidget& widget) override { widget.GetPicture().Release(); }

  float m_WidgetShowDelay = 0.1f;
  float m_WidgetShowDuration = 0.35f;
  AudioActionSettingsId m_ShowSound;
};

}  // namespace velmora
