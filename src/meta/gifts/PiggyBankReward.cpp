#include "meta/gifts/PiggyBankReward.h"

#include "framework/services/Locator.h"
#include "meta/gifts/PiggyBankScreen.h"

namespace velmora {

void PiggyBankReward::Initialize(engine::Ref<IContext> context) {
  CurrencyValueDataReward::Initialize(context);
  m_PiggyBank = context->Services().Get<PiggyBankService>();
}

void PiggyBankReward::Claim() {
  SetCurrencyValue(m_PiggyBank->Empty(m_Product));
  CurrencyValueDataReward::Claim();
}

// It is open still, unless the purchase has arrived late.
engine::Task<> PiggyBankReward::Present(engine::Ref<IScreenHolder> holder) {
  auto screen = holder->GetOnStack<PiggyBankScreen>();
  if (!screen) screen = co_await holder->Show(PiggyBankScreen::ID, {}).WaitForShow();
  screen->Burst(Currency());
  co_await screen->WaitForHide();
}

ENGINE_DESCRIBE(SerializedPiggyBankReward) { fields.Add("Product", m_Product); }

}  // namespace velmora
