#include "slots/screens/NextBetHint.h"

#include "engine/scene/EventList.h"
#include "framework/services/Locator.h"
#include "framework/settings/SettingsManager.h"

namespace velmora {

ENGINE_DESCRIBE(NextBetHint) {
  fields.Add("Level", m_Level);
  fields.Add("Bet", m_Bet);
  fields.Add("Animation", m_Animation);
}
ENGINE_OPERATION(NextBetHint, Tell);

void NextBetHint::Initialize(engine::Ref<IContext> context) {
  m_PlayerBetsService = context->Services().Get<PlayerBetsService>();
  m_PlayerBetsUnlockService = context->Services().Get<PlayerBetsUnlockService>();
  m_Settings = context->Settings().Get<SlotBetsSettings>();
}

void NextBetHint::Tell() {
  const int highest = m_PlayerBetsUnlockService->GetMaxUnlockedBetIndex(true);
  const bool isHighest = m_PlayerBetsService->GetCurrentBetIndex() >= highest;
  if (!isHighest || highest + 1 >= std::ssize(m_Settings->Bets)) return;
  const BetUnlockDefinition& next = m_Settings->Bets[highest + 1];
  m_Level->SetText(std::to_string(next.RequiredLevel));
  m_Bet->SetText(CurrencyValue{m_Settings->BettingCurrency, next.Bet}.ToText());
  m_Animation->Play();
}

}  // namespace velmora
