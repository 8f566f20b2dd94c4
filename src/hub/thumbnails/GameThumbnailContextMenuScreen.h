#pragma once

#include "framework/animation/AnimatedScreenView.h"

namespace velmora {

enum class GameThumbnailContextMenuAction { None = 0, Delete = 1 };

// Asks whether the content of a game shall leave the device.
class GameThumbnailContextMenuScreen final
    : public AnimatedScreenView<GameThumbnailContextMenuScreen> {
  ENGINE_TYPE(GameThumbnailContextMenuScreen)
 public:
  void Delete();
  // What the player chose, once it is closed.
  GameThumbnailContextMenuAction Action() const { return m_Action; }

 private:
  engine::Task<> OnSetupBeforeShow() override;

  GameThumbnailContextMenuAction m_Action = GameThumbnailContextMenuAction::None;
};

}  // namespace velmora
