#include "meta/minigames/MiniGameScreen.h"

#include "engine/motion/Sequence.h"
#include "engine/task/Waits.h"
#include "framework/audio/AudioManager.h"
#include "framework/services/Locator.h"

namespace velmora {

using engine::Task;

namespace {

constexpr float kCountSeconds = 0.5f;

}  // namespace

void MiniGameScreen::DescribeTo(engine::Fields& fields) {
  AnimatedScreenView::DescribeTo(fields);
  fields.Add("TurnButton", m_TurnButton);
  fields.Add("CloseButton", m_CloseButton);
  fields.Add("TurnsLeft", m_TurnsLeft);
  fields.Add("WonSoFar", m_WonSoFar);
  fields.Add("WonAnimation", m_WonAnimation);
  fields.Add("Result", m_Result);
  fields.Add("ResultCoins", m_ResultCoins);
  fields.Add("CollectButton", m_CollectButton);
  fields.Add("DoubleButton", m_DoubleButton);
  fields.Add("DoubledAnimation", m_DoubledAnimation);
  fields.Add("Purse", m_Purse);
  fields.Add("Flight", m_Flight);
  fields.Add("SecondsToResult", m_SecondsToResult);
  fields.Add("SecondsOfFlight", m_SecondsOfFlight);
  fields.Add("Sounds", m_Sounds);
}

void MiniGameScreen::Initialize(engine::Ref<IContext> context) {
  m_MiniGamesService = context->Services().Get<MiniGamesService>();
  m_SessionData = context->UserData().Get<SessionData>();
  m_Report->Initialize(*context);
  m_TurnButton->clicked.Connect(*this, &MiniGameScreen::Turn);
  m_CollectButton->clicked.Connect(*this, &MiniGameScreen::Collect);
  m_DoubleButton->clicked.Connect(*this, &MiniGameScreen::Double);
}

Task<> MiniGameScreen::OnSetupBeforeShow(MiniGameScreenParams params) {
  if (auto* const audio = AudioManager::Instance()) audio->PreLoadAudio(m_Sounds);
  m_Game = params.MiniGameSettingsId;
  m_Play = std::move(params.Play);
  m_TurnsBegun = m_TurnsSeen = 0;
  m_IsDoubling = m_IsCollected = false;
  const auto prizes =
      m_Play ? m_Play->Prizes : m_MiniGamesService->GetPrizes(*m_Game.GetSettings(), Type());
  m_Won = CurrencyValue::Zero(prizes.front().Currency);
  if (m_Play) m_Purse->Expect(m_Play->Win);
  SetupPrizes(prizes);
  if (m_WonSoFar) m_WonSoFar->SetAmount(m_Won);
  m_Result->SetActive(false);
  m_CloseButton->SetActive(true);
  m_TurnButton->GetNode().SetActive(true);
  ShowTurnsLeft();
  m_Report->Start(*m_Game.GetSettings(), Type());
  return {};
}

void MiniGameScreen::ShowTurnsLeft() {
  if (m_TurnsLeft) m_TurnsLeft->SetText(std::to_string(TurnCount() - m_TurnsBegun));
}

void MiniGameScreen::OnUpdate(float, bool) {
  m_TurnButton->SetInteractable(m_TurnsBegun < TurnCount() && CanTurn());
  if (!m_Play) return;
  m_CollectButton->SetInteractable(!m_IsDoubling && !m_IsCollected);
  m_DoubleButton->SetInteractable(!m_IsDoubling && !m_IsCollected);
}

void MiniGameScreen::Turn() {
  if (!m_Play) {
    m_Play = m_MiniGamesService->PlayActive();
    if (!m_Play) return CloseScreen();
    m_Purse->Expect(m_Play->Win);
  }
  m_CloseButton->SetActive(false);
  m_Report->AddTurn();
  const int turn = m_TurnsBegun++;
  ShowTurnsLeft();
  ShowTurn(turn);
}

void MiniGameScreen::OnTurnSeen(int turn) {
  m_Won += m_Play->Prizes[m_Play->Turns[turn]];
  if (m_WonSoFar) m_WonSoFar->SetAmountAnimate(m_Won, kCountSeconds);
  engine::Forget(m_WonAnimation.PlayTask());
  if (++m_TurnsSeen == TurnCount()) engine::Forget(End());
}

Task<> MiniGameScreen::End() {
  co_await engine::Delay(m_SecondsToResult, GetRoutineToken());
  m_TurnButton->GetNode().SetActive(false);
  m_DoubleButton->GetNode().SetActive(m_MiniGamesService->CanDouble(*m_Play));
  m_ResultCoins->SetAmount(CurrencyValue::Zero(m_Won.Currency));
  m_Result->SetActive(true);
  m_ResultCoins->SetAmountAnimate(m_Won, kCountSeconds);
}

void MiniGameScreen::Double() {
  m_IsDoubling = true;
  // The ad may end when the player is elsewhere, or in another game.
  const auto isHere = [screen = engine::Ref(*this), play = m_Play] {
    return screen && screen->m_Play == play;
  };
  const auto onDoubled = [this, isHere] {
    if (!isHere()) return;
    m_Purse->Expect(m_Play->Win);
    m_DoubleButton->GetNode().SetActive(false);
    m_ResultCoins->SetAmountAnimate(m_Play->Win * 2, kCountSeconds);
    engine::Forget(m_DoubledAnimation.PlayTask());
  };
  const auto onClosed = [this, isHere] {
    if (isHere()) m_IsDoubling = false;
  };
  m_MiniGamesService->Double(m_Play, onDoubled, onClosed);
}

void MiniGameScreen::Collect() {
  if (std::exchange(m_IsCollected, true)) return;
  m_Flight->Play();
  engine::Sequence(GetNode()).Wait(m_SecondsOfFlight).Chain([this] { CloseScreen(); });
}

void MiniGameScreen::OnHide(bool stayOnStack, bool isOnTop) {
  AnimatedScreenView::OnHide(stayOnStack, isOnTop);
  if (stayOnStack) return;
  m_Play = nullptr;
  m_Report->Finish();
  m_SessionData->AddScreenShow("MiniGameScreen");
  if (auto* const audio = AudioManager::Instance()) audio->UnloadAudio(m_Sounds);
}

}  // namespace velmora
