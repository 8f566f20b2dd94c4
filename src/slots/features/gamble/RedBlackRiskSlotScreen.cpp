/*
 * Shows the stake and the possible win, takes a pick and turns the card. The handler has decided
 * before the card moves, so the animations only reveal the result. They run as coroutines that
 * check a cancellation token after their waits and switch the buttons back on step by step. The
 * view opens the screen through a holder, passes new amounts on to it and delays closing until a
 * wrong pick has been seen.
 */
#include "slots/features/gamble/RedBlackRiskSlotScreen.h"

#include "engine/motion/NodeTweens.h"
#include "engine/motion/Sequence.h"
#include "engine/task/Waits.h"
#include "framework/services/Locator.h"
#include "slots/screens/SimpleSlotScreenHolder.h"

namespace velmora {

using engine::Task;

namespace {

constexpr float kCountSeconds = 0.4f;
constexpr float kLossSeconds = 0.9f;
constexpr float kRightSeconds = 1;

}  // namespace

ENGINE_DESCRIBE(RedBlackRiskSlotScreen) {
  AnimatedScreenView::DescribeTo(fields);
  fields.Add("Bet", m_Bet);
  fields.Add("PossibleWin", m_PossibleWin);
  fields.Add("RedButton", m_RedButton);
  fields.Add("BlackButton", m_BlackButton);
  fields.Add("ClaimButton", m_ClaimButton);
  fields.Add("Card", m_Card);
  fields.Add("CardBack", m_CardBack);
  fields.Add("RedFace", m_RedFace);
  fields.Add("BlackFace", m_BlackFace);
  fields.Add("CardSound", m_CardSound);
  fields.Add("RightSound", m_RightSound);
  fields.Add("RightEffect", m_RightEffect);
  fields.Add("RightWord", m_RightWord);
}
ENGINE_OPERATION(RedBlackRiskSlotScreen, OnRed);
ENGINE_OPERATION(RedBlackRiskSlotScreen, OnBlack);
ENGINE_OPERATION(RedBlackRiskSlotScreen, OnClaim);

Task<> RedBlackRiskSlotScreen::OnSetupBeforeShow(RedBlackRiskScreenParams params) {
  m_RiskGameHandler = params.Handler;
  // A pick left from an earlier showing would block new ones and make the RefreshWin below turn
  // the card.
  m_Pick.reset();
  ShowFace(std::nullopt);
  RefreshWin(params.Win, params.PossibleWin, false);
  return {};
}

void RedBlackRiskSlotScreen::Pick(RiskType colour, void (IRedBlackRiskGameHandler::*tell)()) {
  // One pick at a time: until the card begins to reveal the last one, another is ignored.
  if (!m_RiskGameHandler || m_Pick) return;
  // Has to be set before the handler is told. It may answer within that very call, and RefreshWin
  // and CloseAsync both look at the pick to know that a card must turn.
  m_Pick = colour;
  EnableButtons(false, false);
  ((*m_RiskGameHandler).*tell)();
}

void RedBlackRiskSlotScreen::RefreshWin(const CurrencyValue& win, const CurrencyValue& possibleWin,
                                        bool finished) {
  // New amounts while a pick waits mean that it was right. Without a pick, as in the setup, they
  // are set at once.
  if (m_Pick) return Forget(ShowRightPick(win, possibleWin, finished));
  m_Bet->SetAmount(win);
  m_PossibleWin->SetAmount(possibleWin);
  m_PossibleWin->GetNode().GetParent()->SetActive(!finished);
  EnableButtons(!finished, true);
}

// Takes the amounts by value: references could be gone once the coroutine has waited.
Task<> RedBlackRiskSlotScreen::ShowRightPick(CurrencyValue win, CurrencyValue possibleWin,
                                             bool finished) {
  const engine::CancellationToken token = GetRoutineToken();
  // Takes the pick out as it reads it, so that a close from here on doesn't show it as a wrong
  // one.
  co_await TurnCard(*std::exchange(m_Pick, std::nullopt));
  token.ThrowIfCancelled();
  m_RightSound.PlayOnMainController();
  m_RightEffect->Play();
  m_RightWord->Play();
  m_Bet->SetAmountAnimate(win, kCountSeconds);
  m_PossibleWin->SetAmountAnimate(possibleWin, kCountSeconds);
  m_PossibleWin->GetNode().GetParent()->SetActive(!finished);
  // The win can be claimed while the card still shows its face; new picks wait until it is hidden
  // again.
  EnableButtons(false, true);
  if (finished) co_return;
  // With the turn (0.89 s), this pause (1 s) and the hiding (0.24 s), the next pick is possible
  // after about 2.1 seconds.
  co_await engine::Delay(kRightSeconds, token);
  co_await HideCard();
  token.ThrowIfCancelled();
  EnableButtons(true, true);
}

Task<> RedBlackRiskSlotScreen::ShowWrongPick() {
  const engine::CancellationToken token = GetRoutineToken();
  const RiskType pick = *std::exchange(m_Pick, std::nullopt);
  // There are just two colours, so a wrong pick means that the other one came up.
  co_await TurnCard(pick == RiskType::Red ? RiskType::Black : RiskType::Red);
  token.ThrowIfCancelled();
  m_Bet->SetAmountAnimate(m_Bet->CurrentAmount() * 0, kCountSeconds);
  m_PossibleWin->GetNode().GetParent()->SetActive(false);
  // Leaves the loss in view, as CloseAsync closes the screen right after this.
  co_await engine::Delay(kLossSeconds, token);
}

Task<> RedBlackRiskSlotScreen::TurnCard(RiskType colour) {
  constexpr float kRaised = 1.16f;
  using engine::Ease, engine::NodeValue, engine::TweenNode, engine::TweenScale;
  ShowFace(std::nullopt);
  m_CardSound.PlayOnMainController();
  engine::Sequence turn(*this);
  // Grows the card, narrows it to nothing, swaps the face while it has no width, and widens it
  // again. The width returns to kRaised, not 1, because the card is still enlarged; the last step
  // brings both down. In all 0.45 + 0.12 + 0.12 + 0.2 = 0.89 seconds.
  turn.Chain(TweenScale(*m_Card, kRaised, {.duration = 0.45f, .ease = Ease::OutQuad}))
      .Chain(TweenNode(*m_Card, NodeValue::ScaleX, 0, {.duration = 0.12f, .ease = Ease::InQuad}))
      .Chain([this, colour] { ShowFace(colour); })
      .Chain(TweenNode(*m_Card, NodeValue::ScaleX, kRaised,
                       {.duration = 0.12f, .ease = Ease::OutQuad}))
      .Chain(TweenScale(*m_Card, 1, {.duration = 0.2f, .ease = Ease::OutQuad}));
  return turn;
}

Task<> RedBlackRiskSlotScreen::HideCard() {
  using engine::Ease, engine::NodeValue, engine::TweenNode;
  m_CardSound.PlayOnMainController();
  engine::Sequence turn(*this);
  turn.Chain(TweenNode(*m_Card, NodeValue::ScaleX, 0, {.duration = 0.12f, .ease = Ease::InQuad}))
      .Chain([this] { ShowFace(std::nullopt); })
      .Chain(TweenNode(*m_Card, NodeValue::ScaleX, 1, {.duration = 0.12f, .ease = Ease::OutQuad}));
  return turn;
}

void RedBlackRiskSlotScreen::ShowFace(std::optional<RiskType> colour) {
  // An empty optional equals neither colour, so without one both faces are off and only the back
  // is on.
  m_CardBack->SetActive(!colour);
  m_RedFace->SetActive(colour == RiskType::Red);
  m_BlackFace->SetActive(colour == RiskType::Black);
}

void RedBlackRiskSlotScreen::EnableButtons(bool picks, bool claim) {
  m_RedButton->SetInteractable(picks);
  m_BlackButton->SetInteractable(picks);
  m_ClaimButton->SetInteractable(claim);
}

Task<> RedBlackRiskGameView::InitializeAsync(engine::Ref<IContext> context) {
  m_ScreenHolderLocator = context->Services().Get<IScreenHolderLocator>();
  const auto holder = context->Services().Get<SimpleSlotScreenHolder>();
  // Only prepares the screen ahead of time; without this holder, Show still finds one through the
  // locator.
  if (holder) co_await holder->TryToPreInit(RedBlackRiskSlotScreen::ID);
}

Task<> RedBlackRiskGameView::Show(engine::Ref<IRedBlackRiskGameHandler> handler, CurrencyValue win,
                                  CurrencyValue possibleWin) {
  const auto holder = m_ScreenHolderLocator->GetScreenHolder();
  const RedBlackRiskScreenParams params{handler, std::move(win), std::move(possibleWin)};
  // The screen is known only once it is shown, so RefreshWin and WaitForHide must not be called
  // before this ends.
  m_RiskGameScreen = co_await holder->Show(RedBlackRiskSlotScreen::ID, params).WaitForShow();
}

void RedBlackRiskGameView::RefreshWin(CurrencyValue win, CurrencyValue possibleWin, bool finished) {
  m_RiskGameScreen->RefreshWin(win, possibleWin, finished);
}

Task<> RedBlackRiskGameView::CloseAsync() {
  const auto holder = m_ScreenHolderLocator->GetScreenHolder();
  // A right pick was taken out by RefreshWin, so one that still waits here was wrong. The card
  // turns before the screen goes.
  if (m_RiskGameScreen && m_RiskGameScreen->HasPicked()) co_await m_RiskGameScreen->ShowWrongPick();
  if (holder) holder->Close(RedBlackRiskSlotScreen::ID);
}

Task<> RedBlackRiskGameView::WaitForHide() { return m_RiskGameScreen->WaitForHide(); }

}  // namespace velmora
