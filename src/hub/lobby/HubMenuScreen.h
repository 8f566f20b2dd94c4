#pragma once

#include "economy/shop/ITopBarWidget.h"
#include "engine/scene/EventList.h"
#include "framework/screens/ScreenView.h"
#include "hub/games/HubGamesService.h"
#include "hub/games/MetaGameService.h"
#include "hub/lobby/TopBarWidget.h"
#include "hub/thumbnails/HubGameScroller.h"
#include "hub/thumbnails/SlotGameThumbnailWidget.h"

namespace velmora {

// The lobby's own screen: what the player has, and the games.
class HubMenuScreen final : public ScreenView<HubMenuScreen>,
                            public IInitializeWithContext<IContext>,
                            public IGameClickListener,
                            public ITopBarWidgetProvider {
  ENGINE_TYPE(HubMenuScreen)
 public:
  engine::Ref<ITopBarWidget> TopBarWidget() const override {
    return GetNode().FindInChildren<ITopBarWidget>();
  }
  void Initialize(engine::Ref<IContext> context) override;
  void DeInitialize() override;

  engine::EventList OnBeforeSetup;

  // Plays the game; one that is not there yet is only downloaded.
  void OnGameClicked(std::shared_ptr<IGameHandle> game) override;
  // Tells the player, and plays it if they want to try again.
  engine::Task<> OnGameFailed(std::shared_ptr<IGameHandle> game);

 private:
  engine::Task<> OnSetupBeforeShow() override;
  void SetupSlots();
  SlotGameThumbnailWidget& AddThumbnail(const engine::Template& thumbnail, std::string name);
  // Once: the thumbnails pop up one after another.
  void PlayEntrance();
  engine::Task<> PlayGame(std::shared_ptr<IGameHandle> game);
  bool IsSlot(const std::shared_ptr<IGameHandle>& game) const;
  // That was played last on this device, or the first one.
  std::shared_ptr<IGameHandle> FindLastSlot() const;
  void OnLeftToSpin() { m_MustSpin = true; }

  engine::Ref<HubGameScroller> m_GameScroller;
  engine::Ref<velmora::TopBarWidget> m_TopBarWidget;
  // Of slots that are yet to come, in turn.
  std::vector<std::shared_ptr<engine::Template>> m_ComingSoonThumbnails;

  std::vector<engine::Ref<SlotGameThumbnailWidget>> m_SlotGameThumbnailWidgets;
  engine::Ref<HubGamesService> m_HubGamesService;
  engine::Ref<MetaGameService> m_MetaGameService;
  engine::Ref<GameUnlockingService> m_GameUnlockingService;
  engine::Ref<SlotUnlockSettings> m_SlotUnlockSettings;
  bool m_MustSpin = false;  // a slot follows the game around them that is being played
};

}  // namespace velmora
