#include "economy/rewards/RewardClaimScreen.h"

#include "economy/rewards/CurrencyValueDataReward.h"
#include "engine/motion/Sequence.h"
#include "framework/settings/SettingsManager.h"

namespace velmora {
namespace {

constexpr float kSoundFadeSeconds = 0.5f;
constexpr float kSecondsToFlight = 0.3f;  // the panel has come to rest

bool AreCoins(const IReward& reward) {
  const auto* amount = dynamic_cast<const CurrencyValueDataReward*>(&reward);
  return amount && amount->Currency().Currency ==
                       BaseSettingsManager::Get<CurrencySettingsCollection>()->CoinID;
}

// None when there are no coins, or the amount is of another currency.
std::optional<CurrencyValue> FindCoins(const RewardClaimScreenData& data) {
  const auto coinID = BaseSettingsManager::Get<CurrencySettingsCollection>()->CoinID;
  CurrencyValue coins = data.CoinsValue;
  if (coins.Value == 0) {
    coins = CurrencyValue::Zero(coinID);
    for (const auto& reward : data.Rewards->Rewards()) {
      if (!AreCoins(*reward)) continue;
      coins += static_cast<const CurrencyValueDataReward&>(*reward).Currency();
    }
  }
  return coins.Value != 0 && coins.Currency == coinID ? std::optional(coins) : std::nullopt;
}

}  // namespace

template <typename TScreen>
void RewardClaimScreenOf<TScreen>::DescribeTo(engine::Fields& fields) {
  AnimatedScreenView<TScreen, RewardClaimScreenData>::DescribeTo(fields);
  fields.Add("CoinReward", m_CoinReward);
  fields.Add("CoinRow", m_CoinRow);
  fields.Add("RewardsDrawer", m_RewardsDrawer);
  fields.Add("Picture", m_Picture);
  fields.Add("Purse", m_Purse);
  fields.Add("Flight", m_Flight);
  fields.Add("AnimationDuration", m_AnimationDuration);
  fields.Add("CountUpSound", m_CountUpSound);
}

template <typename TScreen>
engine::Task<> RewardClaimScreenOf<TScreen>::OnSetupBeforeShow(RewardClaimScreenData data) {
  if (!data.Rewards) data.Rewards = engine::Make<ProcessedRewards>();
  if (m_Picture) m_Picture->SetSprite(data.Picture);
  m_CoinCurrencyValue = FindCoins(data);
  m_CoinRow->SetActive(m_CoinCurrencyValue.has_value());
  if (m_CoinCurrencyValue) {
    m_CoinReward->SetAmount(CurrencyValue::Zero(m_CoinCurrencyValue->Currency));
    m_Purse->Expect(*m_CoinCurrencyValue);
  }
  auto others = data.Rewards->Rewards();
  if (data.CoinsValue.Value == 0) {
    // Their coins count up in a row of their own.
    std::erase_if(others, [](const auto& reward) { return AreCoins(*reward); });
  }
  m_RewardsDrawer->SetRewards(ProcessedRewards(std::move(others)));
  return {};
}

template <typename TScreen>
void RewardClaimScreenOf<TScreen>::OnShow(bool isOnTop) {
  AnimatedScreenView<TScreen, RewardClaimScreenData>::OnShow(isOnTop);
  m_RewardSound = m_CountUpSound.PlayOnMainController();
  if (!m_CoinCurrencyValue) return;
  m_Counting = m_CoinReward->GetUpdateAnimCommand(*m_CoinCurrencyValue, m_AnimationDuration);
  engine::Forget(m_Counting->PlayAsync());
  engine::Sequence(this->GetNode()).Wait(kSecondsToFlight).Chain([this] { m_Flight->Play(); });
}

template <typename TScreen>
void RewardClaimScreenOf<TScreen>::Collect() {
  if (const auto counting = std::exchange(m_Counting, nullptr)) counting->ForceComplete();
  if (const auto sound = std::exchange(m_RewardSound, nullptr)) sound->FadeOut(kSoundFadeSeconds);
  this->CloseScreen();
}

template class RewardClaimScreenOf<RewardClaimScreen>;
template class RewardClaimScreenOf<WelcomeWeekRewardClaimScreen>;

ENGINE_DESCRIBE(RewardClaimScreen) { RewardClaimScreenOf::DescribeTo(fields); }
ENGINE_OPERATION(RewardClaimScreen, Collect);

ENGINE_DESCRIBE(WelcomeWeekRewardClaimScreen) { RewardClaimScreenOf::DescribeTo(fields); }
ENGINE_OPERATION(WelcomeWeekRewardClaimScreen, Collect);

}  // namespace velmora
