#pragma once

#include "meta/packs/PackGameIconWidget.h"

namespace velmora {

// The way to the album.
class JigsawPuzzleIconAndNotificationBubbleWidget final : public PackGameIconWidget {
  ENGINE_TYPE(JigsawPuzzleIconAndNotificationBubbleWidget)
 public:
  void Initialize(engine::Ref<IContext> context) override;

 private:
  void OpenGame() override;
};

}  // namespace velmora
