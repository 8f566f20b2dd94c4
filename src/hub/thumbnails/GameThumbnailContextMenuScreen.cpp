#include "hub/thumbnails/GameThumbnailContextMenuScreen.h"

namespace velmora {

ENGINE_DESCRIBE(GameThumbnailContextMenuScreen) { AnimatedScreenView::DescribeTo(fields); }
ENGINE_OPERATION(GameThumbnailContextMenuScreen, Delete);

engine::Task<> GameThumbnailContextMenuScreen::OnSetupBeforeShow() {
  m_Action = GameThumbnailContextMenuAction::None;
  return {};
}

void GameThumbnailContextMenuScreen::Delete() {
  m_Action = GameThumbnailContextMenuAction::Delete;
  CloseScreen();
}

}  // namespace velmora
