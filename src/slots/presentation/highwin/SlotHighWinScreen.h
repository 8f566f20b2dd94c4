#pragma once

#include "economy/CurrencyWidget.h"
#include "framework/animation/SimpleFullAnimationSetup.h"
#include "framework/audio/AudioActionSettingsId.h"
#include "framework/screens/ISeldomScreen.h"
#include "framework/screens/ScreenView.h"
#include "slots/outcome/SlotWinType.h"
#include "slots/presentation/highwin/RewardBoosterEffectWidget.h"

namespace velmora {

struct SlotHighWinScreenData {
  WinRecord Win;
  SlotWinType WinType = SlotWinType::BigWin;
  std::function<void()> OnSlotCovered;  // may be missing
};

// The celebration of a high win: counts it up and closes by itself. A tap brings the exact amount;
// the end still plays. Each size of win has a screen of its own, chosen by the name of its type:
//
//   holder->Show(SlotHighWinScreen::ID.WithPrefabKey("MegaWin"), data);
//
// All of it is the screen's fade-in, so that no other screen comes in between. What takes the tap
// and calls Skip must lie above what blocks taps meanwhile.
class SlotHighWinScreen final : public ScreenView<SlotHighWinScreen, SlotHighWinScreenData>,
                                public ISeldomScreen {
  ENGINE_TYPE(SlotHighWinScreen)
 public:
  void Skip();

 private:
  void OnInitialized() override;
  void OnRemoved() override;
  engine::Task<> OnSetupBeforeShow(SlotHighWinScreenData data) override;
  // The back key does nothing meanwhile.
  void OnShow(bool) override { GetScreenHolder()->SetBackAction(false); }
  void OnHide(bool, bool) override { GetScreenHolder()->SetBackAction(true); }
  engine::Task<> OnFadeIn() override;

  // Those below its node: how they start, what they do while it counts, how they end.
  void PlayHeroes(int animation, bool loop) const;
  engine::Task<> CountUpWin();
  std::vector<AudioActionSettingsId> GetSounds() const;

  engine::Ref<CurrencyWidget> m_CurrencyWidget;
  float m_AnimationDuration = 4;  // of the counting
  SimpleFullAnimationSetup m_FadeInAnimationSetup;
  SimpleFullAnimationSetup m_IdleAnimationSetup;  // while it counts
  SimpleFullAnimationSetup m_FadeOutAnimationSetup;
  AudioActionSettingsId m_MainAudioAction;  // music; may be missing
  AudioActionSettingsId m_VoiceAudioAction;
  AudioActionSettingsId m_CountUpSound;
  AudioActionSettingsId m_EndAudioAction;

  engine::Ref<RewardBoosterEffectWidget> m_BoosterWinWidget;  // may be missing
  SlotHighWinScreenData m_Data;
  std::shared_ptr<void> m_Sounds;  // loaded as long as it is kept, also if the screen never shows
  std::shared_ptr<void> m_Music;   // sounds as long as it is kept
  std::shared_ptr<AnimationCommand> m_Counting;
  bool m_IsSkipped = false;
};

}  // namespace velmora
