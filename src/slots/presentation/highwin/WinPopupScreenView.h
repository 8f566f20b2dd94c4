#pragma once

#include "economy/CurrencyWidget.h"
#include "engine/task/Waits.h"
#include "framework/animation/AnimatedScreenView.h"
#include "framework/audio/AudioActionSettingsId.h"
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
// counts up while they appear, first the win itself and then what a coin booster adds.
template <typename TScreen, typename TConfig>
class WinPopupScreenView : public AnimatedScreenView<TScreen, TConfig> {
 protected:
  void DescribeTo(engine::Fields& fields) {
    AnimatedScreenView<TScreen, TConfig>::DescribeTo(fields);
    fields.Add("CurrencyCountUpAnimationSetup", m_CurrencyCountUpAnimationSetup);
  }

  engine::Task<> OnSetupBeforeShow(TConfig config) override {
    m_Config = std::move(config);
    const CurrencyValue total = m_Config.Win.TotalValue();
    m_CurrencyCountUpAnimationSetup.CurrencyWidget->Set(CurrencyValue::Zero(total.Currency));
    return {};
  }
  engine::Task<> OnFadeIn() override {
    Forget(CountUp());
    return AnimatedScreenView<TScreen, TConfig>::OnFadeIn();
  }

  TConfig m_Config;

 private:
  engine::Task<> CountUp() {
    const engine::Ref<RewardBoosterEffectWidget> booster =
        this->GetNode().template FindInChildren<RewardBoosterEffectWidget>();
    const bool isBoosted = booster && m_Config.Win.bonusValue.Value > 0;
    co_await CountUpWin(isBoosted ? m_Config.Win.baseValue : m_Config.Win.TotalValue());
    if (isBoosted) co_await booster->PlayEffect(m_Config.Win);
  }
  engine::Task<> CountUpWin(CurrencyValue win) {
    const CurrencyCountUpAnimationSetup& setup = m_CurrencyCountUpAnimationSetup;
    co_await engine::Delay(setup.StartDelay, this->GetRoutineToken());
    setup.Sound.PlayOnMainController();
    setup.CurrencyWidget->SetAmountAnimate(win, setup.Duration);
    co_await engine::Delay(setup.Duration, this->GetRoutineToken());
  }

  CurrencyCountUpAnimationSetup m_CurrencyCountUpAnimationSetup;
};

}  // namespace velmora
