#pragma once

#include "engine/canvas/Button.h"
#include "engine/canvas/Label.h"
#include "engine/motion/TweenAnimator.h"
#include "framework/screens/ScreenWidget.h"
#include "framework/visuals/IconLocker.h"
#include "meta/packs/PackGameService.h"

namespace velmora {

// The icon of a game whose packs drop in the slots: a bubble counts the unopened ones. Until the
// first pack has dropped the icon is locked and tells the level from which it does. Each game
// derives its own, which opens the game.
class PackGameIconWidget : public ScreenWidget, public IInitializeWithContext<IContext> {
 public:
  void DescribeTo(engine::Fields& fields);
  void DeInitialize() override;

  bool Shows(const PackSettingsId& pack) const { return m_Game->Inventory().Knows(pack); }
  // A pack is on its way: the count waits for it.
  void AwaitPack() { m_IsPackComing = true; }
  void PlayAttraction() const { m_Attraction->Play(); }
  void PackArrived() { m_IsPackComing = false; }

 protected:
  void Setup(engine::Ref<PackGameService> game);
  virtual void OpenGame() = 0;
  void OnShow(bool isOnTop) override;
  void OnUpdate(float time, bool isTopScreen) override;

 private:
  void OnCountChanged(int) { m_MustRefreshCount = true; }
  void RefreshNotificationCount();
  void RefreshLock();
  void OnClicked();

  engine::Ref<engine::Button> m_OpenScreenButton;
  engine::Ref<engine::Node> m_Bubble;
  engine::Ref<engine::Label> m_Count;
  // Missing where the icon comes with the first pack.
  engine::Ref<engine::Node> m_Lock;
  engine::Ref<engine::Label> m_LockText;  // with a place for the level
  std::string m_SpinText = "SPIN";        // once the level is reached
  engine::Ref<IconLocker> m_IconLocker;
  engine::Ref<engine::Node> m_HintForSpin;
  engine::Ref<engine::TweenAnimator> m_Attraction;  // only where packs fly to it

  std::string m_LockPattern;
  bool m_MustRefreshCount = false;
  bool m_IsPackComing = false;
  engine::Ref<PackGameService> m_Game;
};

}  // namespace velmora
