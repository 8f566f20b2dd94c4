#pragma once

#include "economy/levels/LevelUpRewardService.h"
#include "economy/PurseWidget.h"
#include "economy/rewards/RewardListDrawer.h"
#include "framework/animation/AnimatedScreenView.h"
#include "framework/app/Context.h"
#include "framework/visuals/FlyingItems.h"
#include "services/ads/IAdsService.h"

namespace velmora {

// A big or mega level-up: what it has brought, and more of it for an ad.
template <typename TScreen>
class LevelUpScreen : public AnimatedScreenView<TScreen, LevelUpScreenParams>,
                      public IInitializeWithContext<IContext> {
 public:
  void DescribeTo(engine::Fields& fields);
  void Initialize(engine::Ref<IContext> context) override;
  void DeInitialize() override {}

  // What the player took in the end.
  const CurrencyValue& ClaimedCurrency() const { return m_ClaimedCurrency; }

  void OnClaimButtonClick();
  void OnAdRewardButtonClick();

 private:
  engine::Task<> OnSetupBeforeShow(LevelUpScreenParams params) override;
  void OnShow(bool isOnTop) override;
  void OnPhysicalBackButtonPressed() override { OnClaimButtonClick(); }
  void Leave();
  void RewardCompletedAction();
  void RewardFailAction() { m_AdErrorText->GetNode().SetActive(true); }

  engine::Ref<engine::Label> m_LevelText;
  engine::Ref<CurrencyWidget> m_BaseReward;
  float m_CountUpTime = 1;
  engine::Ref<RewardListDrawer> m_ExtraRewardsDrawer;
  engine::Ref<engine::Node> m_AdRewardButton;  // there while an ad is ready
  engine::Ref<engine::Label> m_MultipliedRewardText;
  engine::Ref<engine::Label> m_AdMultiplierText;
  engine::Ref<engine::Label> m_AdErrorText;
  engine::Ref<PurseWidget> m_Purse;
  engine::Ref<FlyingItems> m_Flight;

  CurrencyValue m_ClaimedCurrency;
  LevelUpScreenParams m_ScreenParams;
  engine::Tween m_Collecting;
  engine::Ref<IAdsService> m_AdsService;
};

class BigLevelUpScreen final : public LevelUpScreen<BigLevelUpScreen> {
  ENGINE_TYPE(BigLevelUpScreen)
};
class MegaLevelUpScreen final : public LevelUpScreen<MegaLevelUpScreen> {
  ENGINE_TYPE(MegaLevelUpScreen)
};

}  // namespace velmora
