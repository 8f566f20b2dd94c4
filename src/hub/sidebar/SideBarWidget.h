#pragma once

#include "engine/motion/TweenAnimator.h"
#include "hub/games/MetaGameService.h"
#include "hub/thumbnails/MetaGameThumbnailWidget.h"
#include "meta/packs/IPackGame.h"
#include "slots/runtime/SlotContext.h"

namespace velmora {

class GameUnlockingService;
class ISlotView;
class ISpinHandle;

// The column beside a slot's reels: the ways to the games whose packs drop while one spins. Each
// shows as soon as its first pack has dropped.
class SideBarWidget final : public ScreenWidget,
                            public IInitializeWithContext<ISlotContext>,
                            public IGameClickListener {
  ENGINE_TYPE(SideBarWidget)
 public:
  void Initialize(engine::Ref<ISlotContext> context) override;
  void DeInitialize() override;

  // The first pack of that game is about to come: its button pops up.
  void AnimateButtonShow(std::string_view packGame);
  // Null when the game has none.
  engine::Node* GetButton(std::string_view packGame) const;

  // Opens the game as soon as the slot is idle, and its button pulses until then. What a slot still
  // does would go on beneath the game, and a feature game that begins there never ends.
  void OnGameClicked(std::shared_ptr<IGameHandle> game) override;

  // A feature game needs the room.
  void SlideOut();
  void SlideIn();

 private:
  struct Place {
    std::string PackGame;
    engine::Ref<engine::TweenAnimator> Button;  // plays its entrance
    void DescribeTo(engine::Fields& fields);
  };

  engine::Task<> OnSetupBeforeShow() override;
  void OnShow(bool isOnTop) override;
  void RefreshButtons();
  void OnExitBlockerChanged(bool isLocked);
  void StopAutoSpin();
  bool IsSlotIdle() const;
  bool IsSlotOnTop() const;
  void OnGameStarting() { m_InputBlocking.Dispose(); }
  void OnSlotIdle() { engine::Forget(OpenWaitingGame()); }
  engine::Task<> OpenWaitingGame();
  void Pulse(const GameThumbnailWidget& thumbnail);
  void ForgetWaitingGame();
  engine::Task<> Play(std::shared_ptr<IGameHandle> game);

  std::vector<Place> m_Places;
  engine::Ref<engine::Node> m_Column;

  std::shared_ptr<IGameHandle> m_WaitingGame;  // tapped while the slot was busy
  engine::Tween m_Pulse;
  engine::Ref<engine::Node> m_PulsingButton;
  InputBlockingTicket m_InputBlocking;  // while a game loads
  engine::Ref<ISlotContext> m_Context;
  engine::Ref<MetaGameService> m_MetaGameService;
  engine::Ref<GameUnlockingService> m_GameUnlockingService;
  engine::Ref<ISpinHandle> m_SpinHandle;
  engine::Ref<ISlotView> m_SlotView;
  std::vector<engine::Ref<IPackGame>> m_PackGames;
};

}  // namespace velmora
