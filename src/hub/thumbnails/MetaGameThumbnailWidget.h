#pragma once

#include "hub/thumbnails/GameThumbnailWidget.h"

namespace velmora {

class MetaGameService;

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

// Gives the thumbnails below a node their games. One without a thumbnail of its own, or with two,
// is left out there and logged: the rest of the screen does without.
void SetupMetaGameThumbnails(engine::Node& node, const MetaGameService& games,
                             engine::Ref<IGameClickListener> listener);

}  // namespace velmora
