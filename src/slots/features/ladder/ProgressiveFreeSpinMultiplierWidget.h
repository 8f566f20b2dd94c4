#pragma once

#include "engine/canvas/Image.h"
#include "engine/canvas/Label.h"
#include "framework/animation/SimpleFullAnimationSetup.h"
#include "framework/core/WinMultiplier.h"
#include "framework/screens/ScreenWidget.h"

namespace velmora {

enum class MultiplierPlace {
  Coming,
  Passed,  // used up
  Top,     // the last that can be reached
};

// One multiplier of a ladder. It has a normal look and a highlighted one, each with a text.
class ProgressiveFreeSpinMultiplierWidget final : public ScreenWidget {
  ENGINE_TYPE(ProgressiveFreeSpinMultiplierWidget)
 public:
  void SetMultiplier(WinMultiplier multiplier);
  engine::Task<> SetMultiplierAnimated(WinMultiplier multiplier);
  // How the normal look appears; those that a template doesn't have look like coming ones.
  void SetPlace(MultiplierPlace place);
  // In rows where each has a picture of its own.
  void SetPicture(int index);

  // Each ends with its animation.
  engine::Task<> Show() { return m_ShowAnimationSetup.PlayTask(); }
  engine::Task<> Hide() { return m_HideAnimationSetup.PlayTask(); }
  engine::Task<> Activate() { return m_MultiplierActivationSetup.PlayTask(); }
  engine::Task<> DeactivateAsync() { return m_MultiplierDeactivationSetup.PlayTask(); }
  engine::Task<> FadeInAsync();
  engine::Task<> FadeOutAsync() { return m_FadeOutAnimationSetup.PlayTask(); }

  void Deactivate() { m_MultiplierDeactivationSetup.Play()->ForceComplete(); }
  void FadeIn() { engine::Forget(FadeInAsync()); }
  void FadeOut() { engine::Forget(FadeOutAsync()); }
  void ResetWidget() { m_ResetAnimationSetup.Play()->ForceComplete(); }

 private:
  engine::Ref<engine::Label> m_MultiplierTextBase;
  engine::Ref<engine::Label> m_MultiplierTextActive;
  bool m_DifferentBaseAndActive = false;
  std::string m_Suffix = "X";  // of both texts, unless they differ
  std::string m_BasePrefix, m_BaseSuffix;
  std::string m_ActivePrefix, m_ActiveSuffix;

  engine::Ref<engine::Node> m_Coming;
  engine::Ref<engine::Node> m_Passed;
  engine::Ref<engine::Node> m_Top;
  float m_PassedTextScale = 1;
  std::vector<engine::Ref<engine::Image>> m_Images;  // which show the row's pictures
  std::vector<std::string> m_Pictures;

  SimpleFullAnimationSetup m_ShowAnimationSetup;
  SimpleFullAnimationSetup m_HideAnimationSetup;
  SimpleFullAnimationSetup m_MultiplierActivationSetup;
  SimpleFullAnimationSetup m_MultiplierDeactivationSetup;
  SimpleFullAnimationSetup m_MultiplierPreIncreaseSetup;
  SimpleFullAnimationSetup m_MultiplierPostIncreaseSetup;
  SimpleFullAnimationSetup m_FadeInAnimationSetup;
  SimpleFullAnimationSetup m_FadeOutAnimationSetup;
  SimpleFullAnimationSetup m_ResetAnimationSetup;  // to how it was before a slide
};

}  // namespace velmora
