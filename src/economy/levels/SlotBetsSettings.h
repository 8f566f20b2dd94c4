#pragma once

#include "economy/CurrencySettings.h"
#include "engine/time/TimeSpan.h"

namespace velmora {

struct BetUnlockDefinition {
  std::int32_t RequiredLevel = 0;
  std::int64_t Bet = 0;

  void DescribeTo(engine::Fields& fields);
};

// A row that counts once the player owns so many times the highest bet of the level.
struct OverBetDefinition {
  float BalanceBetMultiplier = 0;
  std::int32_t UnlockDeltaBetIndex = 0;  // how many bets above that one it opens

  void DescribeTo(engine::Fields& fields);
};

// The ladder of bets. Rows rise by level and amount; the first one is open from level 1.
class SlotBetsSettings final : public SettingObject {
  ENGINE_TYPE(SlotBetsSettings)
 public:
  void OnLoaded() override;

  SettingsID<CurrencySettings> BettingCurrency;
  std::vector<BetUnlockDefinition> Bets;
  std::int32_t MaxAutoSetBetOnUnlockIndex = 10;  // up to here a new bet is chosen by itself
  std::int32_t AutoSetBetSpins = 0;              // if the coins pay so many spins at it

  // Bets beyond the player's level, for the rich.
  bool OverBetEnabled = false;
  std::int32_t DisableOverBetUntilLevel = 0;
  std::vector<OverBetDefinition> OverBets;

  // Who can pay only so many more spins is asked now and then whether to bet less.
  bool UnderBetEnabled = false;
  double UnderBetThreshold = 0;
  engine::TimeSpan UnderBetCooldown;
};

}  // namespace velmora
