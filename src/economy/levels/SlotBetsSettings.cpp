#include "economy/levels/SlotBetsSettings.h"

#include "engine/log/Log.h"

namespace velmora {
namespace {

// What it may win must still be a number of coins.
constexpr std::int64_t kHighestBet = 1'000'000'000'000'000;

}  // namespace

void BetUnlockDefinition::DescribeTo(engine::Fields& fields) {
  fields.Add("RequiredLevel", RequiredLevel);
  fields.Add("Bet", Bet);
}

void OverBetDefinition::DescribeTo(engine::Fields& fields) {
  fields.Add("BalanceBetMultiplier", BalanceBetMultiplier);
  fields.Add("UnlockDeltaBetIndex", UnlockDeltaBetIndex);
}

ENGINE_DESCRIBE(SlotBetsSettings) {
  SettingObject::DescribeTo(fields);
  fields.Add("BettingCurrency", BettingCurrency);
  fields.Add("Bets", Bets);
  fields.Add("MaxAutoSetBetOnUnlockIndex", MaxAutoSetBetOnUnlockIndex);
  fields.Add("AutoSetBetSpins", AutoSetBetSpins);
  fields.Add("OverBetEnabled", OverBetEnabled);
  fields.Add("DisableOverBetUntilLevel", DisableOverBetUntilLevel);
  fields.Add("OverBets", OverBets);
  fields.Add("UnderBetEnabled", UnderBetEnabled);
  fields.Add("UnderBetThreshold", UnderBetThreshold);
  fields.Add("UnderBetCooldown", UnderBetCooldown);
}

// Everybody can always bet something.
void SlotBetsSettings::OnLoaded() {
  SettingObject::OnLoaded();
  const auto removed =
      std::erase_if(Bets, [](const auto& row) { return row.Bet <= 0 || row.Bet > kHighestBet; });
  if (removed > 0) engine::LogError("{}: Bets: one is too low or too high", Path());
  if (Bets.empty() || Bets.front().RequiredLevel > 1) {
    engine::LogError("{}: Bets: none is open at level 1", Path());
    Bets.insert(Bets.begin(), {1, Bets.empty() ? 1 : Bets.front().Bet});
  }
}

}  // namespace velmora
