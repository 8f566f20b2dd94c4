#pragma once

#include "economy/rewards/RewardService.h"
#include "meta/gifts/DailyRewardsUserData.h"
#include "meta/gifts/ModulesSettings.h"
#include "services/player/MetaTimerService.h"

namespace velmora {

// What a day has brought; the last one of a week brings the final reward too.
struct ClaimedGift {
  std::shared_ptr<ProcessedRewards> Rewards;
  std::shared_ptr<ProcessedRewards> FinalRewards;  // null on other days
};

// A week with a gift for each day on which the player comes. Days that are missed delay the next
// gift, and nothing is lost.
class WeeklyRewardsService : public engine::Object,
                             public IMetaTimerClient,
                             public IInitializeWithContext<IContext> {
 public:
  void Initialize(engine::Ref<IContext> context) override;
  void DeInitialize() override {}
  void OnDailyReset(engine::TimeSpan timeSinceLastReset) override;

  bool HasClaimableReward() const;
  int DayCount() const { return static_cast<int>(m_Settings->Days.size()); }
  // Whose gift is next; as many gifts were taken.
  int CurrentDay() const { return ClaimedDays(); }
  std::shared_ptr<ProcessedRewards> GetRewards(int day) const;
  std::shared_ptr<ProcessedRewards> GetFinalRewards() const;

  // Uses the day up and pays it, before anything of it is shown.
  ClaimedGift Claim();

 protected:
  virtual const WeeklyRewardsSettings& ChooseSettings(
      const WeeklyRewardsSettingsCollection& weeks) const = 0;
  virtual bool IsRunning() const = 0;
  virtual std::int32_t& ClaimedDays() const = 0;
  virtual void OnWeekFinished() {}

  engine::Ref<DailyRewardsUserData> m_UserData;
  engine::Ref<WeeklyRewardsSettingsCollection> m_Weeks;

 private:
  engine::Ref<const WeeklyRewardsSettings> m_Settings;
  engine::Ref<CommonUserData> m_CommonUserData;
  engine::Ref<RewardService> m_RewardService;
};

// The first week of a new player.
class WelcomeWeekService final : public WeeklyRewardsService {
 private:
  const WeeklyRewardsSettings& ChooseSettings(
      const WeeklyRewardsSettingsCollection& weeks) const override {
    return *weeks.WelcomeWeek;
  }
  bool IsRunning() const override { return ClaimedDays() < DayCount(); }
  std::int32_t& ClaimedDays() const override { return m_UserData->WelcomeWeekDays; }
};

// All weeks after that.
class ReturnWeekService final : public WeeklyRewardsService {
 private:
  const WeeklyRewardsSettings& ChooseSettings(
      const WeeklyRewardsSettingsCollection& weeks) const override {
    return *weeks.ReturnWeek;
  }
  bool IsRunning() const override;
  std::int32_t& ClaimedDays() const override { return m_UserData->ReturnWeekDays; }
  void OnWeekFinished() override { m_UserData->ReturnWeekDays = 0; }
};

}  // namespace velmora
