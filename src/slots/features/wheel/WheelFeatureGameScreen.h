#pragma once

#include "economy/CurrencyWidget.h"
#include "engine/canvas/Button.h"
#include "framework/animation/AnimatedScreenView.h"
#include "framework/audio/AudioActionSettingsId.h"
#include "framework/visuals/animators/ColorAnimators.h"
#include "framework/visuals/material/DynamicMaterial.h"
#include "framework/visuals/wheel/WheelAnimatorBase.h"
#include "slots/features/wheel/WheelFeatureGameContext.h"
#include "slots/features/wheel/WheelFeatureGameGUIWheelSlice.h"

namespace velmora {

// Where the player turns the wheel. It closes by itself after the last turn.
class WheelFeatureGameScreen final
    : public AnimatedScreenView<WheelFeatureGameScreen, engine::Ref<WheelFeatureGameContext>> {
  ENGINE_TYPE(WheelFeatureGameScreen)
 public:
  void Spin();  // the button

 private:
  engine::Task<> OnSetupBeforeShow(engine::Ref<WheelFeatureGameContext> context) override;
  engine::Task<> OnFadeIn() override;
  void OnEnabled() override;
  // Turns are left.
  void OnPhysicalBackButtonPressed() override {}

  void SetupWheel();
  std::string GetSliceText(const WheelItemConfig& item) const;
  void OnIndexChanged(int slice);

  engine::Task<> Play();
  engine::Task<> PlayTurns();
  engine::Task<> Turn();
  void SetReady(bool isReady);
  void ShowSpinCount();
  void ShowWin();

  engine::Ref<WheelAnimatorBase> m_WheelAnimator;
  std::vector<engine::Ref<WheelFeatureGameGUIWheelSlice>> m_WheelSlices;  // as in the settings
  bool m_AutoSpin = false;          // turns begin by themselves, and the button stops them
  bool m_UseFullWinAmount = false;  // slices show coins, not multipliers
  engine::Ref<engine::Button> m_SpinButton;
  // On with the button; may be missing, as what follows.
  engine::Ref<DynamicMaterial> m_SpinButtonHighlight;
  engine::Ref<DynamicMaterialAnimator> m_SpinButtonHighlightAnimator;
  engine::Ref<engine::Label> m_SpinCountText;
  engine::Ref<engine::Node> m_LastSpin;  // stands there in place of the 0
  engine::Ref<CurrencyWidget> m_CurrentWin;
  engine::Ref<engine::Label> m_Prize;  // what the last turn has brought
  SimpleFullAnimationSetup m_ReadyToSpinSetup;
  SimpleFullAnimationSetup m_SpinSetup;
  SimpleFullAnimationSetup m_SpinEndSetup;
  SimpleFullAnimationSetup m_WinCountUpAnimation;
  float m_LastWinHoldingTime = 0.5f;
  AudioActionSettingsId m_SpinIndexChangedSound;
  engine::EventList m_SpinIndexChanged;

  engine::Ref<WheelFeatureGameContext> m_FeatureContext;
  int m_LastActiveWheelSlice = -1;
  bool m_IsPlaying = false;
  bool m_IsReadyToSpin = false;
  bool m_IsTurning = false;
};

}  // namespace velmora
