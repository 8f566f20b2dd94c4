#include "slots/screens/BetsWidget.h"

#include <algorithm>

#include "engine/motion/NodeTweens.h"
#include "framework/audio/AudioManager.h"
#include "framework/services/Locator.h"
#include "framework/settings/SettingsManager.h"
#include "framework/visuals/buttons/ButtonFeedbackDelegate.h"
#include "slots/runtime/SlotChannels.h"

namespace velmora {

ENGINE_DESCRIBE(BetsWidget) {
  fields.Add("PlusButton", m_PlusButton);
  fields.Add("MinusButton", m_MinusButton);
  fields.Add("MaxBetButton", m_MaxBetButton);
  fields.Add("BetText", m_BetText);
  fields.Add("StepSounds", m_StepSounds);
  fields.Add("RaisedSign", m_RaisedSign);
}

void BetsWidget::Initialize(engine::Ref<IContext> context) {
  m_PlayerBetsService = context->Services().Get<PlayerBetsService>();
  m_PlayerBetsUnlockService = context->Services().Get<PlayerBetsUnlockService>();
  m_PrefsSettings = context->Settings().Get<PrefsSettings>();
  m_PlayerBetsService->Register(engine::Ref<IBetChangedListener>(this));
  m_PlayerBetsUnlockService->BetUnlocked.Connect(*this, &BetsWidget::OnBetUnlocked);
  m_BetTextY = m_BetText->GetNode().GetAnchoredPosition().y;
  if (AudioManager* audio = AudioManager::Instance()) audio->PreLoadAudio(m_StepSounds);
  m_PlusButton->clicked.Connect(*this, &BetsWidget::Increase);
  m_MinusButton->clicked.Connect(*this, &BetsWidget::Decrease);
  if (m_MaxBetButton) m_MaxBetButton->clicked.Connect(*this, &BetsWidget::ChooseMaximum);
}

void BetsWidget::DeInitialize() {
  if (AudioManager* audio = AudioManager::Instance()) audio->UnloadAudio(m_StepSounds);
  if (m_PlayerBetsService) m_PlayerBetsService->UnRegister(engine::Ref<IBetChangedListener>(this));
  m_PlayerBetsUnlockService->BetUnlocked.Disconnect(*this, &BetsWidget::OnBetUnlocked);
}

void BetsWidget::OnBetChanged(const CurrencyValue& newBet, bool automaticMaxBet) {
  Refresh(newBet);
  if (!automaticMaxBet) return;
  ShowStep(true);
  if (m_RaisedSign) m_RaisedSign->Play();
}

void BetsWidget::Refresh(const CurrencyValue& bet) {
  const CurrencyFormatType format =
      m_PrefsSettings->Get("BetsWidget.CurrencyFormat", CurrencyFormatType::SemiShort);
  m_BetText->SetText(bet.FormatValue(format));
  RefreshButtons();
}

void BetsWidget::RefreshButtons() {
  m_PlusButton->SetInteractable(m_PlayerBetsService->CanIncreaseBet());
  if (m_MaxBetButton) m_MaxBetButton->SetInteractable(m_PlayerBetsService->CanIncreaseBet());
  m_MinusButton->SetInteractable(m_PlayerBetsService->CanDecreaseBet());
}

void BetsWidget::Increase() {
  m_PlayerBetsService->IncreaseBet();
  OnTapped(true);
}

void BetsWidget::Decrease() {
  m_PlayerBetsService->DecreaseBet();
  OnTapped(false);
}

void BetsWidget::OnTapped(bool isUp) {
  ShowStep(isUp);
  // Where there is a way now it looks open at once. After a spin the buttons take their time.
  for (const auto& button : {m_PlusButton, m_MinusButton, m_MaxBetButton}) {
    auto* look = button ? button->GetNode().Find<ButtonFeedbackDelegate>() : nullptr;
    if (look) look->EndEnableDelay();
  }
  Messages().Publish(SlotChannelChannelId::Output::BET_WIDGET_INTERACTION);
}

void BetsWidget::ShowStep(bool isUp) {
  constexpr float kRoll = 16;
  engine::TweenNode(m_BetText->GetNode(), engine::NodeValue::AnchoredY, m_BetTextY,
                    {.duration = 0.2f, .ease = engine::Ease::OutBack})
      .From(m_BetTextY + (isUp ? -kRoll : kRoll));
  if (m_StepSounds.empty()) return;
  const int below = m_PlayerBetsUnlockService->GetMaxUnlockedBetIndex(true) -
                    m_PlayerBetsService->GetCurrentBetIndex();
  const int highest = static_cast<int>(m_StepSounds.size()) - 1;
  m_StepSounds[std::clamp(highest - below, 0, highest)].PlayOnMainController();
}

void BetsWidget::ChooseMaximum() {
  m_PlayerBetsService->SetMaxBet();
  OnTapped(true);
}

}  // namespace velmora
