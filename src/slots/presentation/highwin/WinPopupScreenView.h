#pragma once

#include "economy/CurrencyWidget.h"
#include "engine/task/Waits.h"
#include "engine/time/Clock.h"
#include "framework/animation/AnimatedScreenView.h"
#include "framework/animation/DelayAnimationCommand.h"
#include "framework/animation/PlayAudioActionAnimationCommand.h"
#include "framework/animation/SequenceAnimationCommand.h"
#include "framework/audio/AudioActionSettingsId.h"
#include "framework/screens/BackgroundBlur.h"
#include "framework/visuals/buttons/FirstTap.h"
#include "slots/presentation/highwin/RewardBoosterEffectWidget.h"

namespace velmora {

struct CurrencyCountUpAnimationSetup {
  engine::Ref<velmora::CurrencyWidget> CurrencyWidget;
  float StartDelay = 0.15f;
  float Duration = 2;
  AudioActionSettingsId Sound;

  void DescribeTo(engine::Fields& fields) {
    fields.Add("CurrencyWidget", CurrencyWidget);
    fields.Add("StartDelay", StartDelay);
    fields.Add("Duration", Duration);
    fields.Add("Sound", Sound);
  }
};

// The base of popups that end a feature game with a win, which TConfig has as its member `Win`: it
// counts up while they appear, first the win itself and then what a coin booster adds. A tap ends
// the counting, another one closes the popup; so does time. With `IsHighWin` a celebration follows
// at once and tells the sum: it is only announced then, by a roll in the dark.
template <typename TScreen, typename TConfig>
class WinPopupScreenView : public AnimatedScreenView<TScreen, TConfig> {
 public:
  void Tap() {
    if (m_Config.IsHighWin) {
      m_IsRead = true;  // the celebration comes at once, and hides it
    } else if (SkipCounting()) {
      m_Skip.Note();
    } else if (!m_Skip.WasJustNow()) {
      this->CloseScreen();
    }
  }
  // An announcement stays, as closing it would bare the slot: what the player opens there would lie
  // below the celebration.
  void OnPhysicalBackButtonPressed() override {
    if (m_Config.IsHighWin) return Tap();
    this->CloseScreen();
  }
  // It was read, and from now on stays until somebody closes it.
  engine::Task<> WaitForAnnouncement() {
    m_Stays = true;
    const double end = engine::GameClock().Now() + kAnnouncementSeconds;
    return engine::Until([popup = engine::Ref(*this), end] {
      return !popup || popup->m_IsRead || engine::GameClock().Now() >= end;
    });
  }

 protected:
  void DescribeTo(engine::Fields& fields) {
    AnimatedScreenView<TScreen, TConfig>::DescribeTo(fields);
    fields.Add("CurrencyCountUpAnimationSetup", m_CurrencyCountUpAnimationSetup);
    fields.Add("CountedAnimation", m_CountedAnimation);
    fields.Add("Sum", m_Sum);
    fields.Add("Darkness", m_Darkness);
    fields.Add("AnnouncementSound", m_AnnouncementSound);
  }

  engine::Task<> OnSetupBeforeShow(TConfig config) override {
    m_Config = std::move(config);
    m_Stays = m_IsRead = false;
    const CurrencyValue total = m_Config.Win.TotalValue();
    m_CurrencyCountUpAnimationSetup.CurrencyWidget->Set(CurrencyValue::Zero(total.Currency));
    const bool tellsAll = !m_Config.IsHighWin;
    if (m_Sum) m_Sum->SetActive(tellsAll);
    if (m_Darkness) m_Darkness->SetActive(!tellsAll);
    // What lies behind stays in sight until the celebration: blurred, it would come back in
    // between.
    BackgroundBlur* const blur = this->GetNode().template Find<BackgroundBlur>();
    if (blur) blur->GetImage().GetNode().SetActive(tellsAll);
    return {};
  }
  engine::Task<> OnFadeIn() override {
    Forget(m_Config.IsHighWin ? CloseSoon() : CountUp());
    return AnimatedScreenView<TScreen, TConfig>::OnFadeIn();
  }

  TConfig m_Config;

 private:
  static constexpr double kAnnouncementSeconds = 0.9;
  static constexpr double kReadingSeconds = 1.6;  // once the sum stands

  // False when the whole win stands there already.
  bool SkipCounting() {
    const std::shared_ptr<AnimationCommand> counting = m_Counting;  // the popup lets go of it
    if (!counting) return false;
    counting->ForceComplete();
    if (m_Booster) m_Booster->Cancel();
    return true;
  }

  engine::Task<> CountUp() {
    const CurrencyCountUpAnimationSetup& setup = m_CurrencyCountUpAnimationSetup;
    m_Booster = this->GetNode().template FindInChildren<RewardBoosterEffectWidget>();
    const bool isBoosted = m_Booster && m_Config.Win.bonusValue.Value > 0;
    const CurrencyValue win = isBoosted ? m_Config.Win.baseValue : m_Config.Win.TotalValue();
    const auto sound = engine::Make<PlayAudioActionAnimationCommand>(setup.Sound);
    m_Counting = InTurn({engine::Make<DelayAnimationCommand>(setup.StartDelay), sound,
                         setup.CurrencyWidget->GetUpdateAnimCommand(win, setup.Duration)});
    co_await m_Counting->PlayAsync();
    sound->ForceComplete();  // it would roll on
    if (isBoosted && !this->IsDestroyed()) co_await m_Booster->PlayEffect(m_Config.Win);
    if (this->IsDestroyed()) co_return;
    m_Counting = nullptr;
    const engine::CancellationToken token = this->GetRoutineToken();
    Forget(m_CountedAnimation.PlayTask());
    co_await engine::Delay(kReadingSeconds, token);
    this->CloseScreen();
  }

  engine::Task<> CloseSoon() {
    const auto roll = engine::Make<PlayAudioActionAnimationCommand>(m_AnnouncementSound);
    Forget(roll->PlayAsync());
    co_await engine::Delay(kAnnouncementSeconds);
    roll->ForceComplete();
    if (!this->IsDestroyed() && !m_Stays) this->CloseScreen();
  }

  bool m_Stays = false;
  bool m_IsRead = false;  // the announcement
  FirstTap m_Skip;        // nobody has read the sum yet
  engine::Ref<engine::Node> m_Sum;
  engine::Ref<engine::Node> m_Darkness;  // over the reels; may be missing
  AudioActionSettingsId m_AnnouncementSound;
  CurrencyCountUpAnimationSetup m_CurrencyCountUpAnimationSetup;
  SimpleFullAnimationSetup m_CountedAnimation;
  engine::Ref<RewardBoosterEffectWidget> m_Booster;  // may be missing
  std::shared_ptr<AnimationCommand> m_Counting;
};

}  // namespace velmora
