#include "slots/screens/RedBlackRiskSlotScreen.h"

#include "framework/services/Locator.h"

namespace velmora {

ENGINE_DESCRIBE(RedBlackRiskSlotScreen) {
  AnimatedScreenView::DescribeTo(fields);
  fields.Add("Bet", m_Bet);
  fields.Add("PossibleWin", m_PossibleWin);
  fields.Add("RedButton", m_RedButton);
  fields.Add("BlackButton", m_BlackButton);
}
ENGINE_OPERATION(RedBlackRiskSlotScreen, OnRed);
ENGINE_OPERATION(RedBlackRiskSlotScreen, OnBlack);
ENGINE_OPERATION(RedBlackRiskSlotScreen, OnClaim);

engine::Task<> RedBlackRiskSlotScreen::OnSetupBeforeShow(RedBlackRiskScreenParams params) {
  m_RiskGameHandler = params.Handler;
  RefreshWin(params.Win, params.PossibleWin, false);
  return {};
}

void RedBlackRiskSlotScreen::RefreshWin(const CurrencyValue& win, const CurrencyValue& possibleWin,
                                        bool finished) {
  m_Bet->SetAmount(win);
  m_PossibleWin->SetAmount(possibleWin);
  m_PossibleWin->GetNode().GetParent()->SetActive(!finished);
  m_RedButton->SetInteractable(!finished);
  m_BlackButton->SetInteractable(!finished);
}

void RedBlackRiskGameView::Initialize(engine::Ref<IContext> context) {
  m_ScreenHolderLocator = context->Services().Get<IScreenHolderLocator>();
}

engine::Task<> RedBlackRiskGameView::Show(engine::Ref<IRedBlackRiskGameHandler> handler,
                                          CurrencyValue win, CurrencyValue possibleWin) {
  const auto holder = m_ScreenHolderLocator->GetScreenHolder();
  const RedBlackRiskScreenParams params{handler, std::move(win), std::move(possibleWin)};
  m_RiskGameScreen = co_await holder->Show(RedBlackRiskSlotScreen::ID, params).WaitForShow();
}

void RedBlackRiskGameView::RefreshWin(CurrencyValue win, CurrencyValue possibleWin, bool finished) {
  m_RiskGameScreen->RefreshWin(win, possibleWin, finished);
}

void RedBlackRiskGameView::Close() {
  m_ScreenHolderLocator->GetScreenHolder()->Close(RedBlackRiskSlotScreen::ID);
}

engine::Task<> RedBlackRiskGameView::WaitForHide() { return m_RiskGameScreen->WaitForHide(); }

}  // namespace velmora
