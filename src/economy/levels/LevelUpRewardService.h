#pragma once

#include "economy/CurrencyInventoryService.h"
#include "economy/levels/PlayerBetsUnlockService.h"
#include "economy/rewards/RewardService.h"

namespace velmora {

// What a level-up has brought, for the screens that show it.
struct LevelUpScreenParams {
  int Level = 0;
  int AdRewardMultiplier = 0;
  CurrencyValue BaseReward;
  CurrencyValue MultipliedReward;  // with an ad
  std::shared_ptr<ProcessedRewards> ExtraRewards;
};

// Pays what a level-up gives as soon as the level is reached, so that nothing is lost when the game
// ends before it is shown. The balance changes silently: who shows the reward lets displays catch
// up.
//
// Of several levels at once the one reached pays if it is a standard one, and the lowest big or
// mega one.
class LevelUpRewardService final : public engine::Object, public IInitializeWithContext<IContext> {
 public:
  void Initialize(engine::Ref<IContext> context) override;
  void DeInitialize() override;

  CurrencyValue GetCoinReward(int level) const;
  CurrencyValue GetRewardWithAdMultiplier(int level) const;
  float GetAdRewardMultiplier() const { return m_PlayerLevelRewardSettings->AdRewardMultiplier; }
  // The level whose row of extra rewards holds for this one.
  int GetExtraRewardLevel(int level) const;
  std::shared_ptr<ProcessedRewards> GetExtraRewards(int level) const;
  // Null when no bet opens at that level, or it was open already.
  std::shared_ptr<MaxBetInfoReward> GetMaxBetUnlockInfoReward(int level) const;
  int GetNextSpecialGiftLevel() const { return m_LevelProgressService->GetNextSpecialLevelUp(); }
  int GetPreviousSpecialGiftLevel() const {
    return m_LevelProgressService->GetPreviousSpecialLevelUp();
  }

  // Paid, and not shown yet. Taking one means to show it.
  bool HasUnclaimedLevelUpBig() const { return m_UnclaimedLevelUpBigReward.has_value(); }
  bool HasUnshownLevelUp() const { return HasUnclaimedLevelUpBig() || m_UnshownStandardLevelUp; }
  std::optional<LevelUpScreenParams> ClaimBigLevelupRewards() {
    return std::exchange(m_UnclaimedLevelUpBigReward, std::nullopt);
  }
  std::optional<LevelUpScreenParams> ClaimStandardLevelUp() {
    return std::exchange(m_UnshownStandardLevelUp, std::nullopt);
  }

 private:
  void OnLevelUp(const LevelUpEventHandler& levels);
  LevelUpScreenParams Describe(int level) const;
  void Pay(const std::vector<LevelUpScreenParams>& levelUps);

  std::optional<LevelUpScreenParams> m_UnclaimedLevelUpBigReward;
  std::optional<LevelUpScreenParams> m_UnshownStandardLevelUp;

  engine::Ref<PlayerLevelSettings> m_PlayerLevelRewardSettings;
  engine::Ref<LevelProgressService> m_LevelProgressService;
  engine::Ref<ICurrencyConversionService> m_CurrencyConversionService;
  engine::Ref<CurrencyInventoryService> m_CurrencyInventoryService;
  engine::Ref<PlayerBetsUnlockService> m_PlayerBetsUnlockService;
  engine::Ref<RewardService> m_RewardService;
};

// As analytics name it.
const char* GetLevelUpTransactionEventSource(LevelUpType type);

}  // namespace velmora
