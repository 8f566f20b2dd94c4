#include "slots/screens/LowCoinsPanel.h"

#include "engine/text/Localisation.h"
#include "framework/services/Locator.h"

namespace velmora {

ENGINE_DESCRIBE(LowCoinsPanel) {
  fields.Add("Text", m_Text);
  fields.Add("Animation", m_Animation);
}

void LowCoinsPanel::Initialize(engine::Ref<IContext> context) {
  m_PlayerBetsService = context->Services().Get<PlayerBetsService>();
  Messages().Subscribe(CurrencyMessagesChannelId::INSUFFICIENT_COINS_ACTION, *this,
                       &LowCoinsPanel::OnInsufficientCoins);
}

void LowCoinsPanel::DeInitialize() {
  Messages().Unsubscribe(CurrencyMessagesChannelId::INSUFFICIENT_COINS_ACTION, *this,
                         &LowCoinsPanel::OnInsufficientCoins);
}

void LowCoinsPanel::OnInsufficientCoins() {
  const char* term = "Slots/TooDear";  // something else than a spin
  if (!m_PlayerBetsService->CanDeductBet()) {
    m_PlayerBetsService->SetBet(0, false);
    term = m_PlayerBetsService->CanDeductBet() ? "Slots/BetLowered" : "Slots/OutOfCoins";
  }
  const std::string bet = m_PlayerBetsService->CurrentBet().ToText();
  m_Text->SetText(engine::GameTexts().Translate(term, {{"BET", bet}}).value_or(bet));
  if (m_Task) m_Task->ForceComplete();
  m_Task = m_Animation.Play();
}

}  // namespace velmora
