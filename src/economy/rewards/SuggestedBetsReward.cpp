/*
 * Finds the service for the suggested bet in Initialize, then fixes the amount in Evaluate: a bet
 * of 500 and 20 bets give 10,000.
 */
#include "economy/rewards/SuggestedBetsReward.h"

#include "framework/services/Locator.h"

namespace velmora {

void SuggestedBetsReward::Initialize(engine::Ref<IContext> context) {
  CurrencyValueDataReward::Initialize(context);
  m_BetsUnlockService = context->Services().Get<PlayerBetsUnlockService>();
}

void SuggestedBetsReward::Evaluate() {
  SetCurrencyValue(m_BetsUnlockService->GetSuggestedBet() * m_Bets);
}

ENGINE_DESCRIBE(SerializedSuggestedBetsReward) { fields.Add("Bets", m_Bets); }

}  // namespace velmora
