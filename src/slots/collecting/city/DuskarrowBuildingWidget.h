#pragma once

#include "engine/canvas/Label.h"
#include "framework/animation/SimpleFullAnimationSetup.h"
#include "framework/screens/ScreenWidget.h"
#include "slots/collecting/MultiRiskCollectingGameSettings.h"

namespace velmora {

// A house of the city. It shows its level: what it multiplies the coins by, or that it takes them.
class DuskarrowBuildingWidget final : public ScreenWidget {
  ENGINE_TYPE(DuskarrowBuildingWidget)
 public:
  // At once.
  void Setup(const CollectingItemLevel* level);
  bool ShouldAnimChange(const CollectingItemLevel* level) const { return m_Context != level; }
  // What the player would see of the change.
  bool WillOpen(const CollectingItemLevel& level) const;
  bool WillPayLess(const CollectingItemLevel& level) const;
  engine::Task<> AnimChange(const CollectingItemLevel* level);

  void PlayHighlightAnimator() { m_HightlightAnimaton.Play(); }
  void ResetAnimator() { m_ResetAnimation.Play(); }
  engine::Task<> PlayWinAnimation() { return m_WinAnimation.PlayTask(); }
  engine::Task<> PlayLoseAnimation() { return m_LoseAnimation.PlayTask(); }

 private:
  void Refresh();

  engine::Ref<engine::Node> m_LockedMaterial;  // opens in a later game
  engine::Ref<engine::Node> m_BatsMaterial;    // closes all others
  engine::Ref<engine::Node> m_GrownMaterial;   // pays more than at first
  engine::Ref<engine::Label> m_WinMultiplierText;
  SimpleFullAnimationSetup m_HightlightAnimaton;  // the swarm passes over it
  SimpleFullAnimationSetup m_ResetAnimation;
  SimpleFullAnimationSetup m_WinAnimation;
  SimpleFullAnimationSetup m_LoseAnimation;
  SimpleFullAnimationSetup m_UnlockAnimation;
  SimpleFullAnimationSetup m_LockAnimation;        // and when it pays less
  SimpleFullAnimationSetup m_GrowAnimation;        // it pays more already
  const CollectingItemLevel* m_Context = nullptr;  // that it shows
};

}  // namespace velmora
