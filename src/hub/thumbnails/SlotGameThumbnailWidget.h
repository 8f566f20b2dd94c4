#pragma once

#include "economy/levels/GameUnlockingService.h"
#include "engine/canvas/Label.h"
#include "framework/app/Context.h"
#include "framework/visuals/IconLocker.h"
#include "hub/thumbnails/GameThumbnailWidget.h"

namespace velmora {

// A slot in the lobby: its picture, and a lock with the level to reach.
class SlotGameThumbnailWidget final : public ScreenWidget, public IInitializeWithContext<IContext> {
  ENGINE_TYPE(SlotGameThumbnailWidget)
 public:
  void Initialize(engine::Ref<IContext> context) override;
  void DeInitialize() override {}

  void Setup(std::shared_ptr<IGameHandle> game, engine::Ref<IGameClickListener> listener);
  // A slot that is yet to come. It shows its level until the last one that there is has opened.
  void SetupComingSoon(int requiredLevel, int lastActiveSlotRequiredLevel);

  // It is open, and was not when the player saw it last. With its title, once the lobby is in view:
  // a popup may greet the player first.
  engine::Signal<const std::string&> Opened;

 private:
  struct AnimateLockSequence {
    engine::Ref<engine::Node> RectTransform;
    float Duration = 0.05f;  // of each swing
    float Rotation = 8;
    void DescribeTo(engine::Fields& fields);
  };

  void OnShow(bool isOnTop) override;
  void OnUpdate(float time, bool isTopScreen) override;
  void OnHide(bool stayOnStack, bool isOnTop) override;
  void OnExperiencesIncreased(const ProgressUpdateInfo&) { UpdateLockUI(); }
  void UpdateLockUI();
  void OnClicked();
  void AnimateLock();

  engine::Ref<engine::Label> m_Title;
  engine::Ref<engine::Node> m_LockPanel;
  std::vector<AnimateLockSequence> m_LockPanelAnimationElements;
  engine::Ref<engine::Label> m_LevelToUnlock;
  engine::Ref<GameThumbnailWidget> m_GameThumbnailWidget;
  engine::Ref<IconLocker> m_IconLocker;
  engine::Ref<engine::Node> m_DownloadWidget;  // may be missing

  std::string m_LevelPattern;  // the text as the template has it, with the place of the level
  bool m_ComingSoon = false;
  bool m_WasShownLocked = false;
  bool m_HasOpened = false;
  float m_TimeInView = 0;
  int m_RequiredLevel = 0;
  int m_LevelThatUnlocks = 0;
  engine::Ref<GameUnlockingService> m_GameUnlockingService;
  engine::Ref<LevelProgressService> m_LevelProgressService;
};

}  // namespace velmora
