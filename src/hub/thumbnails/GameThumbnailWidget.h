#pragma once

#include "framework/games/GameHandle.h"
#include "services/delivery/AssetDeliveryGameBundleAssetProvider.h"
#include "services/delivery/ThumbnailAssetDeliveryWidget.h"

namespace velmora {

class IGameClickListener {
 public:
  virtual ~IGameClickListener() = default;
  virtual void OnGameClicked(std::shared_ptr<IGameHandle> game) = 0;
  // Held down, if the thumbnail has a ButtonLongPressListener.
  virtual void OnGameLongPress(std::shared_ptr<IGameHandle> game) {}
};

// Makes the button on or above its node open a game, and shows the game's download.
class GameThumbnailWidget final : public ScreenWidget {
  ENGINE_TYPE(GameThumbnailWidget)
 public:
  // Without it the picture stands for a game that is yet to come.
  void Setup(std::shared_ptr<IGameHandle> game, engine::Ref<IGameClickListener> listener);
  const std::shared_ptr<IGameHandle>& Game() const { return m_Game; }
  // Off, it takes no taps.
  void SetActive(bool active);

  engine::Signal<> GameThumbnailClicked;

 private:
  void OnAwake() override;
  void OnShow(bool isOnTop) override;
  void OnGameClicked();
  void OnLongPress();

  engine::Ref<ThumbnailAssetDeliveryWidget> m_AssetDeliveryWidget;  // may be missing
  engine::Ref<IGameClickListener> m_GameClickListener;
  engine::Ref<AssetDeliveryGameBundleAssetProvider> m_AssetDeliveryProvider;
  std::shared_ptr<IGameHandle> m_Game;
  bool m_IsActive = true;
};

}  // namespace velmora
