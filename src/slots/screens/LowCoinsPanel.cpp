#include "slots/screens/LowCoinsPanel.h"

#include "engine/scene/Node.h"
#include "engine/text/Localisation.h"
#include "framework/core/ReadableTime.h"
#include "framework/services/Locator.h"
#include "slots/runtime/ISlotView.h"

namespace velmora {

ENGINE_DESCRIBE(LowCoinsPanel) {
  fields.Add("Text", m_Text);
  fields.Add("Animation", m_Animation);
}

void LowCoinsPanel::Initialize(engine::Ref<IContext> context) {
  m_PlayerBetsService = context->Services().Get<PlayerBetsService>();
  m_Popups = context->Services().Get<WaitForAllImportantCommands>();
  m_OfferFlow = context->Services().Get<OfferFlow>();
  m_FreeCoins = context->Services().Get<IFreeCoins>();
  m_PlayerBetsService->Register(engine::Ref<IBetChangedListener>(this));
  m_Visit = engine::CancellationSource();
  Messages().Subscribe(CurrencyMessagesChannelId::INSUFFICIENT_COINS_ACTION, *this,
                       &LowCoinsPanel::OnInsufficientCoins);
}

void LowCoinsPanel::DeInitialize() {
  m_Visit.Cancel();
  if (m_PlayerBetsService) m_PlayerBetsService->UnRegister(engine::Ref<IBetChangedListener>(this));
  Messages().Unsubscribe(CurrencyMessagesChannelId::INSUFFICIENT_COINS_ACTION, *this,
                         &LowCoinsPanel::OnInsufficientCoins);
}

engine::Task<> LowCoinsPanel::AdviseAfterOffers() {
  const auto token = m_Visit.Token();
  co_await engine::NextFrame(token);
  co_await engine::Until([this] { return !m_Popups->MustWait() && !m_OfferFlow->IsOn(); }, token);
  // Silent where only a bonus game was too dear, and while the panel that sells it covers the slot.
  const auto* slot = GetNode().FindInParents<ISlotView>();
  if (!m_PlayerBetsService->CanDeductBet() && slot && slot->IsVisible()) Advise();
}

void LowCoinsPanel::Advise() {
  m_PlayerBetsService->SetBet(0, false);
  m_Text->SetText(GetAdvice());
  Leave();
  m_Task = m_Animation.Play();
}

void LowCoinsPanel::Leave() {
  if (m_Task) m_Task->ForceComplete();
}

std::string LowCoinsPanel::GetAdvice() const {
  const auto translate = [](const char* term, const char* name, const std::string& value) {
    return engine::GameTexts().Translate(term, {{name, value}}).value_or(value);
  };
  const std::string bet = m_PlayerBetsService->CurrentBet().ToText();
  if (m_PlayerBetsService->CanDeductBet()) return translate("Slots/BetLowered", "BET", bet);
  const engine::TimeSpan wait = m_FreeCoins->GetTimeToFreeCoins();
  return wait > engine::TimeSpan() ? translate("Gifts/NextChest", "TIME", ToCountdownText(wait, 2))
                                   : translate("Slots/OutOfCoins", "BET", bet);
}

}  // namespace velmora
