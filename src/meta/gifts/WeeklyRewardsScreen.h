#pragma once

#include "engine/canvas/Label.h"
#include "framework/animation/AnimatedScreenView.h"
#include "framework/animation/SimpleFullAnimationSetup.h"
#include "framework/screens/ScreenWidget.h"
#include "meta/gifts/WeeklyRewardsService.h"

namespace velmora {

// The gift of one day.
class WeeklyRewardCard final : public ScreenWidget {
  ENGINE_TYPE(WeeklyRewardCard)
 public:
  enum class Day { Past, Today, Coming };
  void Set(Day day, const std::string& reward);
  // The gift of today is taken.
  engine::Task<> Open() { return m_OpenAnimation.PlayTask(); }
  // And is a past one from now on.
  engine::Task<> Stamp();

 private:
  engine::Ref<engine::Node> m_Past;
  engine::Ref<engine::Node> m_Today;
  engine::Ref<engine::Node> m_Coming;
  std::vector<engine::Ref<engine::Label>> m_Rewards;
  SimpleFullAnimationSetup m_OpenAnimation;
  SimpleFullAnimationSetup m_StampAnimation;
};

// The gifts of a week: the player takes that of today, is told what was in it, and goes on.
template <typename TScreen, typename TService>
class WeeklyRewardsScreenBase : public AnimatedScreenView<TScreen>,
                                public IInitializeWithContext<IContext> {
 public:
  void DescribeTo(engine::Fields& fields);
  void Initialize(engine::Ref<IContext> context) override;
  void DeInitialize() override {}
  void Claim();

 private:
  engine::Task<> OnSetupBeforeShow() override;
  engine::Task<> ClaimAndClose();

  std::vector<engine::Ref<WeeklyRewardCard>> m_Days;
  engine::Ref<TService> m_Service;
  bool m_IsClaiming = false;
};

class WelcomeWeekScreen final
    : public WeeklyRewardsScreenBase<WelcomeWeekScreen, WelcomeWeekService> {
  ENGINE_TYPE(WelcomeWeekScreen)
};
class ReturnWeekScreen final : public WeeklyRewardsScreenBase<ReturnWeekScreen, ReturnWeekService> {
  ENGINE_TYPE(ReturnWeekScreen)
};

}  // namespace velmora
