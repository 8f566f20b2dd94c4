#include "meta/gifts/WeeklyRewardsService.h"

#include "framework/services/Locator.h"
#include "framework/settings/SettingsManager.h"

namespace velmora {

void WeeklyRewardsService::Initialize(engine::Ref<IContext> context) {
  m_Weeks = context->Settings().Get<WeeklyRewardsSettingsCollection>();
  m_Settings = ChooseSettings(*m_Weeks);
  m_UserData = context->UserData().Get<DailyRewardsUserData>();
  m_CommonUserData = context->UserData().Get<CommonUserData>();
  m_RewardService = context->Services().Get<RewardService>();
  context->Services().Get<MetaTimerService>()->Register(*this);
}

// Also for days that begin without a reset of their own. Those that have one are told apart by its
// time, so that none is lost when the game ends before this is called.
void WeeklyRewardsService::OnDailyReset(engine::TimeSpan) {
  m_UserData->LastClaimedDay = {};
  m_UserData->MarkAsDirty();
}

bool WeeklyRewardsService::HasClaimableReward() const {
  return m_Settings->Enabled && IsRunning() && CurrentDay() < DayCount() &&
         m_UserData->LastClaimedDay != m_CommonUserData->LastDailyResetUTC;
}

std::shared_ptr<ProcessedRewards> WeeklyRewardsService::GetRewards(int day) const {
  return m_RewardService->ProcessRewards(m_Settings->Days.at(day));
}

std::shared_ptr<ProcessedRewards> WeeklyRewardsService::GetFinalRewards() const {
  return m_RewardService->ProcessRewards(m_Settings->FinalReward);
}

ClaimedGift WeeklyRewardsService::Claim() {
  if (!HasClaimableReward()) return {};
  ClaimedGift gift{.Rewards = GetRewards(CurrentDay())};
  ++ClaimedDays();
  if (ClaimedDays() >= DayCount()) {
    gift.FinalRewards = GetFinalRewards();
    OnWeekFinished();
  }
  m_UserData->LastClaimedDay = m_CommonUserData->LastDailyResetUTC;
  m_UserData->MarkAsDirty();
  gift.Rewards->ClaimAll();
  if (gift.FinalRewards) gift.FinalRewards->ClaimAll();
  return gift;
}

bool ReturnWeekService::IsRunning() const {
  const WeeklyRewardsSettings& welcome = *m_Weeks->WelcomeWeek;
  return !welcome.Enabled || m_UserData->WelcomeWeekDays >= static_cast<int>(welcome.Days.size());
}

}  // namespace velmora
