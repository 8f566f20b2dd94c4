#pragma once

#include "economy/PurseWidget.h"
#include "economy/rewards/RewardListDrawer.h"
#include "engine/canvas/Button.h"
#include "framework/animation/AnimatedScreenView.h"
#include "framework/audio/AudioActionSettingsId.h"
#include "framework/audio/IAudioAction.h"
#include "framework/visuals/FlyingItems.h"

namespace velmora {

struct RewardClaimScreenData {
  CurrencyValue CoinsValue;  // 0: the coins among the rewards
  std::shared_ptr<ProcessedRewards> Rewards;
  std::shared_ptr<engine::Sprite> Picture = nullptr;  // of what they are for, where it has a place
};

// Tells what the player has just been given, while the coins fly to the balance. Who shows it has
// granted all of it before.
template <typename TScreen>
class RewardClaimScreenOf : public AnimatedScreenView<TScreen, RewardClaimScreenData> {
 public:
  void DescribeTo(engine::Fields& fields);
  void Collect();

 private:
  engine::Task<> OnSetupBeforeShow(RewardClaimScreenData data) override;
  void OnShow(bool isOnTop) override;
  void OnPhysicalBackButtonPressed() override { Collect(); }

  engine::Ref<CurrencyWidget> m_CoinReward;
  engine::Ref<engine::Node> m_CoinRow;
  engine::Ref<RewardListDrawer> m_RewardsDrawer;
  engine::Ref<engine::Image> m_Picture;  // may be missing
  engine::Ref<PurseWidget> m_Purse;
  engine::Ref<FlyingItems> m_Flight;
  float m_AnimationDuration = 2;
  AudioActionSettingsId m_CountUpSound;

  std::optional<CurrencyValue> m_CoinCurrencyValue;
  std::shared_ptr<AnimationCommand> m_Counting;
  engine::Ref<IAudioAction> m_RewardSound;
};

class RewardClaimScreen final : public RewardClaimScreenOf<RewardClaimScreen> {
  ENGINE_TYPE(RewardClaimScreen)
};

// For the last reward of the first week, which can't be passed over with the back key.
class WelcomeWeekRewardClaimScreen final
    : public RewardClaimScreenOf<WelcomeWeekRewardClaimScreen> {
  ENGINE_TYPE(WelcomeWeekRewardClaimScreen)

  void OnPhysicalBackButtonPressed() override {}
};

}  // namespace velmora
