#include "meta/minigames/MiniGameScreen.h"

#include "engine/motion/Sequence.h"
#include "engine/task/Waits.h"
#include "framework/services/Locator.h"

namespace velmora {

using engine::Task;

namespace {

constexpr float kSecondsToResult = 0.5f;  // in which the sum still counts
constexpr float kSecondsOfFlight = 1.3f;

}  // namespace

void MiniGameScreen::Initialize(engine::Ref<IContext> context) {
  m_MiniGamesService = context->Services().Get<MiniGamesService>();
  m_Offers = context->Services().Get<MiniGameOfferService>();
  m_SessionData = context->UserData().Get<SessionData>();
  m_Report->Initialize(*context);
  m_Controls = GetNode().FindInChildren<MiniGameControls>();
}

void MiniGameScreen::OnInitialized() {
  m_Controls->Turned.Connect(*this, &MiniGameScreen::Turn);
  m_Controls->Collected.Connect(*this, &MiniGameScreen::Collect);
  m_Controls->Doubled.Connect(*this, &MiniGameScreen::Double);
}

Task<> MiniGameScreen::OnSetupBeforeShow(MiniGameScreenParams params) {
  m_Game = params.MiniGameSettingsId;
  m_Play = std::move(params.Play);
  m_TurnsBegun = m_TurnsSeen = 0;
  m_HasResult = m_IsDoubling = m_IsCollected = false;
  const auto prizes =
      m_Play ? m_Play->Prizes : m_MiniGamesService->GetPrizes(*m_Game.GetSettings(), Type());
  m_Won = CurrencyValue::Zero(prizes.front().Currency);
  SetupPrizes(prizes);
  m_Controls->Begin(TurnCount(), m_Won);
  if (m_Play) m_Controls->Expect(m_Play->Win);
  m_Report->Start(*m_Game.GetSettings(), Type());
  return {};
}

void MiniGameScreen::OnUpdate(float, bool) {
  m_Controls->SetTurnButtonOn(m_TurnsBegun < TurnCount() && CanTurn());
  m_Controls->SetResultButtonsOn(!m_IsDoubling && !m_IsCollected);
}

void MiniGameScreen::Turn() {
  if (m_TurnsBegun == TurnCount() || !CanTurn()) return;
  if (!m_Play) {
    m_Play = m_MiniGamesService->PlayActive();
    if (!m_Play) return CloseScreen();
    m_Controls->Expect(m_Play->Win);
  }
  engine::Forget(PlayTurn(m_TurnsBegun++));
}

Task<> MiniGameScreen::PlayTurn(int turn) {
  const engine::CancellationToken token = GetRoutineToken();
  m_Report->AddTurn();
  m_Controls->ShowTurns(m_TurnsBegun, TurnCount());
  co_await ShowTurn(turn);
  token.ThrowIfCancelled();
  if (m_HasResult) co_return;
  m_Won += m_Play->Prizes[m_Play->Turns[turn]];
  m_Controls->ShowWonSoFar(m_Won);
  if (++m_TurnsSeen < TurnCount()) co_return;
  if (TurnCount() > 1) co_await engine::Delay(kSecondsToResult, token);
  ShowResult();
}

void MiniGameScreen::ShowResult() {
  if (std::exchange(m_HasResult, true)) return;
  m_TurnsBegun = TurnCount();
  m_Controls->ShowTurns(m_TurnsBegun, TurnCount());
  m_Controls->ShowResult(m_Play->Win, m_MiniGamesService->CanDouble(*m_Play));
}

bool MiniGameScreen::OnCanHideScreen(bool) {
  if (!m_Play || m_HasResult) return true;
  ShowResult();
  return false;
}

void MiniGameScreen::Double() {
  m_IsDoubling = true;
  // The ad may end when the player is elsewhere, or in another game.
  const auto isHere = [this, screen = engine::Ref(*this), play = m_Play] {
    return screen && m_Play == play;
  };
  const auto onDoubled = [this, isHere] {
    if (!isHere()) return;
    m_Controls->Expect(m_Play->Win);
    m_Controls->ShowDoubled(m_Play->Win * 2);
  };
  const auto onClosed = [this, isHere] {
    if (isHere()) m_IsDoubling = false;
  };
  m_MiniGamesService->Double(m_Play, onDoubled, onClosed);
}

void MiniGameScreen::Collect() {
  if (std::exchange(m_IsCollected, true)) return;
  m_Controls->FlyToPurse();
  engine::Sequence(GetNode()).Wait(kSecondsOfFlight).Chain([this] { CloseScreen(); });
}

void MiniGameScreen::OnHide(bool stayOnStack, bool isOnTop) {
  AnimatedScreenView::OnHide(stayOnStack, isOnTop);
  if (stayOnStack) return;
  m_Report->Finish();
  m_SessionData->AddScreenShow("MiniGameScreen");
  if (const auto play = std::exchange(m_Play, nullptr)) m_Offers->OnLeft(*play, GetScreenHolder());
}

}  // namespace velmora
