#include "slots/features/gamble/RiskWinSlotState.h"

#include "framework/services/Locator.h"

namespace velmora {
namespace {

constexpr int kMostPicks = 5;

}  // namespace

void RiskWinSlotState::Initialize(engine::Ref<ISlotContext> context) {
  SlotState::Initialize(context);
  m_View = context->Services().Get<IRedBlackRiskGameView>();
  m_CurrencyService = context->Services().Get<CurrencyInventoryService>();
}

void RiskWinSlotState::Enter() {
  m_Claim = m_Lose = m_IsOpen = false;
  m_Bet = m_SlotContext->CurrentSpin()->Win();
  m_RiskGameContext = {};
  // The win lines go on until somebody ends them. Earlier, the slot would have gone to idle.
  m_AnimationProcessor->ForceComplete();
  Run(Play());
}

void RiskWinSlotState::Exit() {
  if (std::exchange(m_IsOpen, false)) m_View->Close();
}

engine::Task<> RiskWinSlotState::Play() {
  co_await WhileCurrent(m_View->Show(*this, m_Bet, m_Bet * m_RiskGameContext.NextMultiplier));
  m_IsOpen = true;
  co_await WhileCurrent(m_View->WaitForHide());
  m_IsOpen = false;
  if (m_Lose) co_return;
  IWinData& win = m_SlotContext->Win();
  win.ShowOnTopOf(win.ShownWin());  // with what the coin booster has added
  m_Claim = true;
}

void RiskWinSlotState::RefreshWin() {
  m_View->RefreshWin(m_Bet * m_RiskGameContext.WinMultiplier,
                     m_Bet * m_RiskGameContext.NextMultiplier,
                     m_RiskGameContext.RisGameNumber >= kMostPicks);
}

void RiskWinSlotState::Pick(RiskType colour) {
  if (!m_IsOpen || m_RiskGameContext.RisGameNumber >= kMostPicks) return;
  Try([&] {
    ++m_RiskGameContext.RisGameNumber;
    if (m_RiskContextSelector->SelectRandomItem(m_RiskGameContext) != colour) return LoseStake();
    // As much again as there is.
    m_SlotContext->Win().AddWin(m_Bet * m_RiskGameContext.WinMultiplier);
    m_RiskGameContext.WinMultiplier *= 2;
    m_RiskGameContext.NextMultiplier = m_RiskGameContext.WinMultiplier * 2;
    RefreshWin();
  });
}

void RiskWinSlotState::LoseStake() {
  m_Lose = true;
  m_SlotContext->Win().ClearWin();
  m_SlotContext->Win().ProcessCurrentWin();  // displays show it behind the screen, not after it
  OnClaim();
  m_CurrencyService->Remove(m_Bet);
}

void RiskWinSlotState::OnClaim() {
  if (std::exchange(m_IsOpen, false)) Try([this] { m_View->Close(); });
}

}  // namespace velmora
