#include "economy/levels/ClaimLevelUpRewardsCommand.h"

#include "economy/levels/LevelUpScreen.h"
#include "economy/rewards/RewardClaimScreen.h"
#include "framework/core/ServiceCondition.h"
#include "services/analytics/AnalyticsChannels.h"

namespace velmora {

using engine::Ref;
using engine::Task;

namespace {

template <typename TScreen>
Task<CurrencyValue> ShowLevelUp(Ref<IScreenHolder> holder, LevelUpScreenParams levelUp) {
  const auto screen = co_await holder->Show(TScreen::ID, levelUp).WaitForHide();
  co_return screen ? screen->ClaimedCurrency() : levelUp.BaseReward;
}

}  // namespace

std::shared_ptr<ICondition> BigLevelUpWaitingForClaimCondition(bool value) {
  return ServiceCondition<LevelUpRewardService>::Make(
      [value](const auto& levels) { return levels.HasUnclaimedLevelUpBig() == value; });
}

void ClaimLevelUpRewardsCommand::Initialize(Ref<IContext> context) {
  m_ScreenHolderLocator = context->Services().Get<IScreenHolderLocator>();
  m_LevelProgressService = context->Services().Get<LevelProgressService>();
  m_LevelUpService = context->Services().Get<LevelUpRewardService>();
  m_CurrencyInventoryService = context->Services().Get<CurrencyInventoryService>();
  m_OfferFlow = context->Services().Get<OfferFlow>();
}

Task<> ClaimLevelUpRewardsCommand::ClaimAndShow() {
  const Ref<IScreenHolder> holder = m_ScreenHolderLocator->GetScreenHolder();
  const auto levelUp = holder ? m_LevelUpService->ClaimBigLevelupRewards() : std::nullopt;
  if (levelUp) co_await Show(holder, *levelUp);
}

Task<> ClaimLevelUpRewardsCommand::Show(Ref<IScreenHolder> holder, LevelUpScreenParams levelUp) {
  m_OfferFlow->OnInterruption();
  const LevelUpType type = m_LevelProgressService->GetLevelUpType(levelUp.Level);
  const CurrencyValue claimed = type == LevelUpType::Big
                                    ? co_await ShowLevelUp<BigLevelUpScreen>(holder, levelUp)
                                    : co_await ShowLevelUp<MegaLevelUpScreen>(holder, levelUp);
  // Displays now also show what was paid when the level was reached; more is seen to come below.
  const CurrencyValue fromAd = claimed - levelUp.BaseReward;
  m_CurrencyInventoryService->Add(fromAd, fromAd.Value > 0 && holder);
  if (fromAd.Value <= 0) co_return;  // the player has just read these amounts
  Messages().Publish(AnalyticsChannels::ON_TRANSACTION_COMPLETED,
                     {.Source = GetLevelUpTransactionEventSource(type), .Value = fromAd.Value});
  if (holder) {
    co_await holder->Show(RewardClaimScreen::ID, {claimed, levelUp.ExtraRewards}).WaitForHide();
  }
}

}  // namespace velmora
