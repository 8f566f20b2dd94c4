#include "meta/minigames/MiniGameControls.h"

#include "framework/audio/AudioManager.h"

namespace velmora {
namespace {

constexpr float kCountSeconds = 0.5f;

}  // namespace

ENGINE_DESCRIBE(MiniGameControls) {
  fields.Add("TurnButton", m_TurnButton);
  fields.Add("GameButton", m_GameButton);
  fields.Add("CloseButton", m_CloseButton);
  fields.Add("Panel", m_Panel);
  fields.Add("TurnIcons", m_TurnIcons);
  fields.Add("WonSoFar", m_WonSoFar);
  fields.Add("WonAnimation", m_WonAnimation);
  fields.Add("Result", m_Result);
  fields.Add("ResultCoins", m_ResultCoins);
  fields.Add("CollectButton", m_CollectButton);
  fields.Add("DoubleButton", m_DoubleButton);
  fields.Add("DoubledAnimation", m_DoubledAnimation);
  fields.Add("Purse", m_Purse);
  fields.Add("Flight", m_Flight);
  fields.Add("Sounds", m_Sounds);
}
ENGINE_OPERATION(MiniGameControls, Turn);

void MiniGameControls::OnInitialized() {
  m_TurnButton->clicked.Connect(*this, &MiniGameControls::Turn);
  m_CollectButton->clicked.Connect([this] { Collected.Emit(); });
  m_DoubleButton->clicked.Connect([this] { Doubled.Emit(); });
}

engine::Task<> MiniGameControls::OnSetupBeforeShow() {
  if (auto* const audio = AudioManager::Instance()) audio->PreLoadAudio(m_Sounds);
  return {};
}

void MiniGameControls::OnHide(bool stayOnStack, bool) {
  if (stayOnStack) return;
  if (auto* const audio = AudioManager::Instance()) audio->UnloadAudio(m_Sounds);
}

void MiniGameControls::Begin(int turns, const CurrencyValue& nothing) {
  m_Result->SetActive(false);
  m_CloseButton->SetActive(true);
  m_TurnButton->GetNode().SetActive(true);
  m_Panel->SetActive(turns > 1);
  m_WonSoFar->SetAmount(nothing);
  ShowTurns(0, turns);
}

void MiniGameControls::ShowTurns(int begun, int turns) {
  if (begun > 0) m_CloseButton->SetActive(false);
  for (int i = 0; const auto& icon : m_TurnIcons) {
    icon->SetActive(i >= begun && i < turns);
    ++i;
  }
}

void MiniGameControls::SetTurnButtonOn(bool isOn) {
  m_TurnButton->SetInteractable(isOn);
  if (m_GameButton) m_GameButton->SetInteractable(isOn);
}

void MiniGameControls::ShowWonSoFar(const CurrencyValue& won) {
  m_WonSoFar->SetAmountAnimate(won, kCountSeconds);
  engine::Forget(m_WonAnimation.PlayTask());
}

void MiniGameControls::ShowResult(const CurrencyValue& won, bool canDouble) {
  m_TurnButton->GetNode().SetActive(false);
  m_DoubleButton->GetNode().SetActive(canDouble);
  m_Result->SetActive(true);
  m_ResultCoins->SetAmount(CurrencyValue::Zero(won.Currency));
  m_ResultCoins->SetAmountAnimate(won, kCountSeconds);
}

void MiniGameControls::ShowDoubled(const CurrencyValue& won) {
  m_DoubleButton->GetNode().SetActive(false);
  m_ResultCoins->SetAmountAnimate(won, kCountSeconds);
  engine::Forget(m_DoubledAnimation.PlayTask());
}

void MiniGameControls::SetResultButtonsOn(bool areOn) {
  m_CollectButton->SetInteractable(areOn);
  m_DoubleButton->SetInteractable(areOn);
}

}  // namespace velmora
