#include "slots/screens/risk/RedBlackRiskSlotScreen.h"

#include "framework/screens/ScreenHolderStack.h"
#include "framework/services/Locator.h"

namespace velmora {

using engine::Ref;
using engine::Task;

ENGINE_DESCRIBE(RedBlackRiskSlotScreen) {
  AnimatedScreenView::DescribeTo(fields);
  fields.Add("Bet", m_Bet);
  fields.Add("PossibleWin", m_PossibleWin);
  fields.Add("PossibleWinTitle", m_PossibleWinTitle);
  fields.Add("RedButton", m_RedButton);
  fields.Add("BlackButton", m_BlackButton);
}
ENGINE_OPERATION(RedBlackRiskSlotScreen, OnRed);
ENGINE_OPERATION(RedBlackRiskSlotScreen, OnBlack);
ENGINE_OPERATION(RedBlackRiskSlotScreen, OnClaim);

Task<> RedBlackRiskSlotScreen::OnSetupBeforeShow(Ref<IRedBlackRiskGameHandler> handler) {
  m_RiskGameHandler = std::move(handler);
  return {};
}

void RedBlackRiskSlotScreen::RefreshWin(const CurrencyValue& win, const CurrencyValue& possibleWin,
                                        bool finished) {
  m_Bet->SetText(win.ToText());
  m_PossibleWin->SetText(possibleWin.ToText());
  m_PossibleWinTitle->SetActive(!finished);
  m_RedButton->SetInteractable(!finished);
  m_BlackButton->SetInteractable(!finished);
}

void RedBlackRiskSlotScreen::OnRed() {
  if (m_RiskGameHandler) m_RiskGameHandler->OnRed();
}

void RedBlackRiskSlotScreen::OnBlack() {
  if (m_RiskGameHandler) m_RiskGameHandler->OnBlack();
}

void RedBlackRiskSlotScreen::OnClaim() {
  if (m_RiskGameHandler) m_RiskGameHandler->OnClaim();
}

void RedBlackRiskGameView::Initialize(Ref<IContext> context) {
  m_Screens = context->Services().Get<IScreenHolderLocator>();
}

Task<> RedBlackRiskGameView::Show(Ref<IRedBlackRiskGameHandler> handler) {
  m_Screen = co_await m_Screens->GetScreenHolder()
                 ->Show(RedBlackRiskSlotScreen::ID, handler)
                 .WaitForShow();
}

void RedBlackRiskGameView::RefreshWin(CurrencyValue win, CurrencyValue possibleWin, bool finished) {
  if (m_Screen) m_Screen->RefreshWin(win, possibleWin, finished);
}

void RedBlackRiskGameView::Close() {
  m_Screens->GetScreenHolder()->Close(RedBlackRiskSlotScreen::ID);
}

Task<> RedBlackRiskGameView::WaitForHide() { return m_Screen ? m_Screen->WaitForHide() : Task<>(); }

}  // namespace velmora
