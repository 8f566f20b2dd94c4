#pragma once

#include "hub/thumbnails/GameThumbnailWidget.h"

namespace velmora {

// The picture of a game around the slots. It has its own place on the screen.
class MetaGameThumbnailWidget final : public ScreenWidget {
  ENGINE_TYPE(MetaGameThumbnailWidget)
 public:
  GameModuleSettingsId MetaGameId;

  void Setup(std::shared_ptr<IGameHandle> game, engine::Ref<IGameClickListener> listener) {
    m_ThumbnailWidget->Setup(std::move(game), std::move(listener));
  }

 private:
  engine::Ref<GameThumbnailWidget> m_ThumbnailWidget;
};

}  // namespace velmora
