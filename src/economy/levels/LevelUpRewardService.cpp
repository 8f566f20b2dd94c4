#include "economy/levels/LevelUpRewardService.h"

#include "framework/services/Locator.h"
#include "services/analytics/AnalyticsChannels.h"

namespace velmora {
namespace {

CurrencyValue Multiply(const CurrencyValue& value, float factor) {
  return {value.Currency,
          static_cast<std::int64_t>(std::min(static_cast<double>(value.Value) * factor, 0x1p62))};
}

}  // namespace

const char* GetLevelUpTransactionEventSource(LevelUpType type) {
  if (type == LevelUpType::Standard) return "level_up";
  return type == LevelUpType::Big ? "level_up_big" : "level_up_mega";
}

void LevelUpRewardService::Initialize(engine::Ref<IContext> context) {
  m_LevelProgressService = context->Services().Get<LevelProgressService>();
  m_CurrencyConversionService = context->Services().Get<ICurrencyConversionService>();
  m_CurrencyInventoryService = context->Services().Get<CurrencyInventoryService>();
  m_PlayerBetsUnlockService = context->Services().Get<PlayerBetsUnlockService>();
  m_RewardService = context->Services().Get<RewardService>();
  m_PlayerLevelRewardSettings = context->Settings().Get<PlayerLevelSettings>();
  m_LevelProgressService->LevelUp.Connect(*this, &LevelUpRewardService::OnLevelUp);
}

void LevelUpRewardService::DeInitialize() {
  m_LevelProgressService->LevelUp.Disconnect(*this, &LevelUpRewardService::OnLevelUp);
}

CurrencyValue LevelUpRewardService::GetCoinReward(int level) const {
  const PlayerLevelSettings& settings = *m_PlayerLevelRewardSettings;
  return Multiply(m_CurrencyConversionService->GetValue(settings.StandardLevelUpReward, level),
                  settings.GetRewardMultiplier(m_LevelProgressService->GetLevelUpType(level)));
}

CurrencyValue LevelUpRewardService::GetRewardWithAdMultiplier(int level) const {
  return Multiply(GetCoinReward(level), GetAdRewardMultiplier());
}

int LevelUpRewardService::GetExtraRewardLevel(int level) const {
  const int since = m_PlayerLevelRewardSettings->RepetitiveExtraRewardsSince;
  return since > 0 && since < level ? since + level % since : level;
}

std::shared_ptr<ProcessedRewards> LevelUpRewardService::GetExtraRewards(int level) const {
  const auto& rows = m_PlayerLevelRewardSettings->ExtraRewards;
  const auto row = std::ranges::find(rows, GetExtraRewardLevel(level), &LevelUpRewardConfig::Level);
  SerializedRewards rewards = row == rows.end() ? SerializedRewards() : row->Reward;
  if (auto notice = GetMaxBetUnlockInfoReward(level)) rewards.m_Rewards.push_back(notice);
  ProcessedRewards::List needed = m_RewardService->ProcessRewards(rewards)->Rewards();
  std::erase_if(needed, [](const auto& reward) { return !reward->IsNeeded(); });
  return engine::Make<ProcessedRewards>(std::move(needed));
}

std::shared_ptr<MaxBetInfoReward> LevelUpRewardService::GetMaxBetUnlockInfoReward(int level) const {
  const int bet = m_PlayerBetsUnlockService->GetUnlockedBetIndexAtLevel(level);
  const auto& notice = m_PlayerLevelRewardSettings->MaxBetUnlockReward;
  if (!notice || bet < 0 || bet <= m_PlayerBetsUnlockService->GetUnlockedOverBetIndex()) return {};
  return notice->WithCount(m_PlayerBetsUnlockService->GetUnlockedBetValueAtLevel(level));
}

LevelUpScreenParams LevelUpRewardService::Describe(int level) const {
  return {.Level = level,
          .AdRewardMultiplier = static_cast<int>(GetAdRewardMultiplier()),
          .BaseReward = GetCoinReward(level),
          .MultipliedReward = GetRewardWithAdMultiplier(level)};
}

void LevelUpRewardService::OnLevelUp(const LevelUpEventHandler& levels) {
  const auto isSpecial = [this](int level) {
    return m_LevelProgressService->GetLevelUpType(level) != LevelUpType::Standard;
  };
  std::vector<LevelUpScreenParams> paid;
  for (int level = levels.PreviousLevel + 1; level <= levels.CurrentLevel; ++level) {
    if (!isSpecial(level)) continue;
    paid.push_back(Describe(level));
    paid.back().ExtraRewards = GetExtraRewards(level);
    m_UnclaimedLevelUpBigReward = paid.back();
    break;
  }
  if (!isSpecial(levels.CurrentLevel)) {
    m_UnshownStandardLevelUp = paid.emplace_back(Describe(levels.CurrentLevel));
  }
  Pay(paid);
}

// The coins come in one sum, after everything else that may fail.
void LevelUpRewardService::Pay(const std::vector<LevelUpScreenParams>& levelUps) {
  CurrencyValue coins;
  for (const LevelUpScreenParams& levelUp : levelUps) {
    if (levelUp.ExtraRewards) levelUp.ExtraRewards->ClaimAll();
    coins += levelUp.BaseReward;
  }
  m_CurrencyInventoryService->Add(coins, true);
  for (const LevelUpScreenParams& levelUp : levelUps) {
    const LevelUpType type = m_LevelProgressService->GetLevelUpType(levelUp.Level);
    Messages().Publish(
        AnalyticsChannels::ON_TRANSACTION_COMPLETED,
        {.Source = GetLevelUpTransactionEventSource(type), .Value = levelUp.BaseReward.Value});
  }
}

}  // namespace velmora
