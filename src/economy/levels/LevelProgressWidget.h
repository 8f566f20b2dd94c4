#pragma once

#include "economy/levels/LevelProgressService.h"
#include "engine/canvas/Button.h"
#include "engine/canvas/Label.h"
#include "engine/motion/TweenAnimator.h"
#include "framework/screens/ProgressBarWidget.h"

namespace velmora {

// The player's level, and a bar that fills as experience comes in.
class LevelProgressWidget final : public ScreenWidget, public IInitializeWithContext<IContext> {
  ENGINE_TYPE(LevelProgressWidget)
 public:
  void Initialize(engine::Ref<IContext> context) override;
  void DeInitialize() override { StopListening(); }

  // The bar has shown that this level was reached.
  engine::Signal<int> LevelUp;
  engine::EventList& OnClick() { return m_Button->clicked; }

 private:
  void OnShow(bool isOnTop) override;
  void OnHide(bool stayOnStack, bool isOnTop) override;
  void StopListening();
  void UpdateImmediately();
  void AnimateProgressUpdate(const ProgressUpdateInfo& info);
  void AddLevelUp(engine::Sequence& sequence, float shown, int level);
  engine::Tween DOExperienceIncrease(float from, float to, float speedMultiplier = 1);
  void SetRatio(float ratio);

  engine::Ref<engine::Label> m_Level;
  engine::Ref<engine::Label> m_Percent;                      // may be missing
  engine::Ref<engine::Node> m_Star;                          // may be missing
  engine::Ref<engine::TweenAnimator> m_OnExpIncreaseTweens;  // may be missing
  engine::Ref<engine::TweenAnimator> m_OnLevelUpTweens;      // may be missing
  engine::Ref<engine::Node> m_Fill;  // of the bar: hidden while that is empty; may be missing
  float m_LevelUpResetDelay = 0.1f;
  float m_ProgressBarValueChangeSpeed = 0.5f;  // of the whole bar, a second

  engine::Ref<ProgressBarWidget> m_ProgressBarWidget;
  engine::Ref<engine::Button> m_Button;
  engine::Ref<LevelProgressService> m_LevelProgressService;
  engine::Tween m_AnimationSequence;
};

}  // namespace velmora
