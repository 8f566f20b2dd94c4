#include "hub/thumbnails/GameThumbnailWidget.h"

#include "engine/canvas/Button.h"
#include "framework/visuals/buttons/ButtonGestures.h"

namespace velmora {

ENGINE_DESCRIBE(GameThumbnailWidget) { fields.Add("AssetDeliveryWidget", m_AssetDeliveryWidget); }

void GameThumbnailWidget::OnAwake() {
  auto* button = GetNode().FindInParents<engine::Button>();
  button->clicked.Connect(*this, &GameThumbnailWidget::OnGameClicked);
  if (auto* listener = button->GetNode().Find<ButtonLongPressListener>()) {
    listener->onLongPress.Connect(*this, &GameThumbnailWidget::OnLongPress);
  }
}

void GameThumbnailWidget::Setup(std::shared_ptr<IGameHandle> game,
                                engine::Ref<IGameClickListener> listener) {
  m_Game = std::move(game);
  m_GameClickListener = std::move(listener);
  m_AssetDeliveryProvider =
      dynamic_cast<AssetDeliveryGameBundleAssetProvider*>(&m_Game->AssetProvider());
  if (!m_AssetDeliveryProvider || !m_AssetDeliveryWidget) return;
  m_AssetDeliveryProvider->DownloadStart.Connect(*m_AssetDeliveryWidget,
                                                 &ThumbnailAssetDeliveryWidget::AnimateDownload);
}

// A download may have gone on meanwhile.
void GameThumbnailWidget::OnShow(bool) {
  if (!m_AssetDeliveryWidget) return;
  m_AssetDeliveryWidget->HideAll();
  if (!m_AssetDeliveryProvider || m_AssetDeliveryProvider->IsReady()) return;
  if (m_AssetDeliveryProvider->IsLoading()) {
    m_AssetDeliveryWidget->AnimateDownloadProgressAndHide(m_AssetDeliveryProvider->GetRequest());
  } else {
    m_AssetDeliveryWidget->Reset();
  }
}

void GameThumbnailWidget::SetActive(bool active) {
  m_IsActive = active;
  if (m_AssetDeliveryWidget) m_AssetDeliveryWidget->ForceHideDownloadRequiredWidget(!active);
}

void GameThumbnailWidget::OnGameClicked() {
  if (!m_IsActive) return;
  GameThumbnailClicked.Emit();
  if (m_GameClickListener) m_GameClickListener->OnGameClicked(m_Game);
}

void GameThumbnailWidget::OnLongPress() {
  if (m_GameClickListener) m_GameClickListener->OnGameLongPress(m_Game);
}

}  // namespace velmora
