#include "meta/gifts/WeeklyRewardsScreen.h"

#include "economy/rewards/CurrencyValueDataReward.h"
#include "economy/rewards/RewardClaimScreen.h"
#include "framework/services/Locator.h"

namespace velmora {

using engine::Task;

namespace {

// All coins together, or else the first thing that there is.
std::string Describe(const std::vector<std::shared_ptr<ProcessedRewards>>& gifts) {
  CurrencyValue coins;
  std::string other;
  for (const auto& gift : gifts) {
    for (const auto& reward : gift->Rewards()) {
      const auto* amount = dynamic_cast<const CurrencyValueDataReward*>(reward.get());
      if (amount && (coins.IsEmpty() || coins.Currency == amount->Currency().Currency)) {
        coins += amount->Currency();
      } else if (other.empty()) {
        other = reward->Text();
      }
    }
  }
  return coins.IsEmpty() ? other : coins.ToText();
}

}  // namespace

ENGINE_DESCRIBE(WeeklyRewardCard) {
  fields.Add("Past", m_Past);
  fields.Add("Today", m_Today);
  fields.Add("Coming", m_Coming);
  fields.Add("Rewards", m_Rewards);
  fields.Add("OpenAnimation", m_OpenAnimation);
  fields.Add("StampAnimation", m_StampAnimation);
}

void WeeklyRewardCard::Set(Day day, const std::string& reward) {
  m_Past->SetActive(day == Day::Past);
  m_Today->SetActive(day == Day::Today);
  m_Coming->SetActive(day == Day::Coming);
  for (const auto& label : m_Rewards) label->SetText(reward);
}

Task<> WeeklyRewardCard::Stamp() {
  m_Today->SetActive(false);
  m_Past->SetActive(true);
  return m_StampAnimation.PlayTask();
}

template <typename TScreen, typename TService>
void WeeklyRewardsScreenBase<TScreen, TService>::DescribeTo(engine::Fields& fields) {
  AnimatedScreenView<TScreen>::DescribeTo(fields);
  fields.Add("Days", m_Days);
}

template <typename TScreen, typename TService>
void WeeklyRewardsScreenBase<TScreen, TService>::Initialize(engine::Ref<IContext> context) {
  m_Service = context->Services().Get<TService>();
}

template <typename TScreen, typename TService>
Task<> WeeklyRewardsScreenBase<TScreen, TService>::OnSetupBeforeShow() {
  m_IsClaiming = false;
  const int today = m_Service->CurrentDay();
  const int count = std::min<int>(m_Service->DayCount(), m_Days.size());
  for (int day = 0; day < count; ++day) {
    if (day < today) {
      m_Days[day]->Set(WeeklyRewardCard::Day::Past, "");  // amounts have grown since with the level
      continue;
    }
    std::vector gifts{m_Service->GetRewards(day)};
    if (day == m_Service->DayCount() - 1) gifts.push_back(m_Service->GetFinalRewards());
    m_Days[day]->Set(day == today ? WeeklyRewardCard::Day::Today : WeeklyRewardCard::Day::Coming,
                     Describe(gifts));
  }
  return {};
}

template <typename TScreen, typename TService>
void WeeklyRewardsScreenBase<TScreen, TService>::Claim() {
  if (!std::exchange(m_IsClaiming, true)) engine::Forget(ClaimAndClose());
}

template <typename TScreen, typename TService>
Task<> WeeklyRewardsScreenBase<TScreen, TService>::ClaimAndClose() {
  const int day = m_Service->CurrentDay();
  const ClaimedGift gift = m_Service->Claim();
  const engine::Ref<IScreenHolder> holder = this->GetScreenHolder();
  if (gift.Rewards) {
    co_await m_Days.at(day)->Open();
    co_await holder->Show(RewardClaimScreen::ID, {{}, gift.Rewards}).WaitForHide();
  }
  if (gift.FinalRewards) {
    co_await holder->Show(WelcomeWeekRewardClaimScreen::ID, {{}, gift.FinalRewards}).WaitForHide();
  }
  if (gift.Rewards) co_await m_Days.at(day)->Stamp();
  this->CloseScreen();
}

template class WeeklyRewardsScreenBase<WelcomeWeekScreen, WelcomeWeekService>;
template class WeeklyRewardsScreenBase<ReturnWeekScreen, ReturnWeekService>;

ENGINE_DESCRIBE(WelcomeWeekScreen) { WeeklyRewardsScreenBase::DescribeTo(fields); }
ENGINE_OPERATION(WelcomeWeekScreen, Claim);

ENGINE_DESCRIBE(ReturnWeekScreen) { WeeklyRewardsScreenBase::DescribeTo(fields); }
ENGINE_OPERATION(ReturnWeekScreen, Claim);

}  // namespace velmora
