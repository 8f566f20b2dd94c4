#include "economy/levels/LevelUpScreen.h"

#include "engine/motion/Sequence.h"
#include "engine/object/WhileAlive.h"
#include "framework/services/Locator.h"

namespace velmora {
namespace {

constexpr const char* kRewardedAd = "REW_LEVEL_UP";
constexpr const char* kInterstitial = "INT_LEVEL_UP";
constexpr float kSecondsOfFlight = 1.2f;  // the balance has counted them

}  // namespace

template <typename TScreen>
void LevelUpScreen<TScreen>::DescribeTo(engine::Fields& fields) {
  AnimatedScreenView<TScreen, LevelUpScreenParams>::DescribeTo(fields);
  fields.Add("LevelText", m_LevelText);
  fields.Add("BaseReward", m_BaseReward);
  fields.Add("CountUpTime", m_CountUpTime);
  fields.Add("ExtraRewardsDrawer", m_ExtraRewardsDrawer);
  fields.Add("AdRewardButton", m_AdRewardButton);
  fields.Add("MultipliedRewardText", m_MultipliedRewardText);
  fields.Add("AdMultiplierText", m_AdMultiplierText);
  fields.Add("AdErrorText", m_AdErrorText);
  fields.Add("Purse", m_Purse);
  fields.Add("Flight", m_Flight);
}

template <typename TScreen>
void LevelUpScreen<TScreen>::Initialize(engine::Ref<IContext> context) {
  m_AdsService = context->Services().Get<IAdsService>();
}

template <typename TScreen>
engine::Task<> LevelUpScreen<TScreen>::OnSetupBeforeShow(LevelUpScreenParams params) {
  m_ScreenParams = std::move(params);
  m_ClaimedCurrency = m_ScreenParams.BaseReward;
  m_LevelText->SetText(std::to_string(m_ScreenParams.Level));
  m_BaseReward->SetAmount(CurrencyValue::Zero(m_ScreenParams.BaseReward.Currency));
  m_MultipliedRewardText->SetText(m_ScreenParams.MultipliedReward.ToText());
  m_AdMultiplierText->SetText(fmt::format("{}X", m_ScreenParams.AdRewardMultiplier));
  m_AdErrorText->GetNode().SetActive(false);
  m_AdRewardButton->SetActive(m_AdsService->IsRewardedVideoReady(kRewardedAd));
  m_ExtraRewardsDrawer->SetRewards(*m_ScreenParams.ExtraRewards);
  return {};
}

template <typename TScreen>
void LevelUpScreen<TScreen>::OnShow(bool isOnTop) {
  AnimatedScreenView<TScreen, LevelUpScreenParams>::OnShow(isOnTop);
  m_BaseReward->SetAmountAnimate(m_ScreenParams.BaseReward, m_CountUpTime);
}

template <typename TScreen>
void LevelUpScreen<TScreen>::OnClaimButtonClick() {
  if (m_Collecting.IsAlive()) return m_Collecting.Complete();  // a second tap doesn't wait
  m_Purse->Expect(m_ScreenParams.BaseReward);
  m_Flight->Play();
  m_Collecting =
      engine::Sequence(this->GetNode()).Wait(kSecondsOfFlight).Chain([this] { Leave(); });
}

template <typename TScreen>
void LevelUpScreen<TScreen>::Leave() {
  this->CloseScreen();
  m_AdsService->ShowInterstitial(kInterstitial, "");
}

template <typename TScreen>
void LevelUpScreen<TScreen>::OnAdRewardButtonClick() {
  if (m_Collecting.IsAlive()) return;
  m_AdsService->ShowRewardedWithInterstitialBackfill(
      kRewardedAd, "", kRewardedAd,
      {.rewarded = WhileAlive<void>(*this, [this] { RewardCompletedAction(); }),
       .failed = WhileAlive<void>(*this, [this] { RewardFailAction(); })});
}

template <typename TScreen>
void LevelUpScreen<TScreen>::RewardCompletedAction() {
  m_Collecting.Stop();
  m_ClaimedCurrency = m_ScreenParams.MultipliedReward;
  this->CloseScreen();
}

template class LevelUpScreen<BigLevelUpScreen>;
template class LevelUpScreen<MegaLevelUpScreen>;

ENGINE_DESCRIBE(BigLevelUpScreen) { LevelUpScreen::DescribeTo(fields); }
ENGINE_OPERATION(BigLevelUpScreen, OnClaimButtonClick);
ENGINE_OPERATION(BigLevelUpScreen, OnAdRewardButtonClick);

ENGINE_DESCRIBE(MegaLevelUpScreen) { LevelUpScreen::DescribeTo(fields); }
ENGINE_OPERATION(MegaLevelUpScreen, OnClaimButtonClick);
ENGINE_OPERATION(MegaLevelUpScreen, OnAdRewardButtonClick);

}  // namespace velmora
