#include "slots/screens/BetsWidget.h"

#include "framework/services/Locator.h"
#include "framework/settings/SettingsManager.h"
#include "slots/runtime/SlotChannels.h"

namespace velmora {

ENGINE_DESCRIBE(BetsWidget) {
  fields.Add("PlusButton", m_PlusButton);
  fields.Add("MinusButton", m_MinusButton);
  fields.Add("MaxBetButton", m_MaxBetButton);
  fields.Add("BetText", m_BetText);
}

void BetsWidget::Initialize(engine::Ref<IContext> context) {
  m_PlayerBetsService = context->Services().Get<PlayerBetsService>();
  m_PlayerBetsUnlockService = context->Services().Get<PlayerBetsUnlockService>();
  m_PrefsSettings = context->Settings().Get<PrefsSettings>();
  m_PlayerBetsService->Register(engine::Ref<IBetChangedListener>(this));
  m_PlayerBetsUnlockService->BetUnlocked.Connect(*this, &BetsWidget::OnBetUnlocked);
  m_PlusButton->clicked.Connect(*this, &BetsWidget::Increase);
  m_MinusButton->clicked.Connect(*this, &BetsWidget::Decrease);
  if (m_MaxBetButton) m_MaxBetButton->clicked.Connect(*this, &BetsWidget::ChooseMaximum);
}

void BetsWidget::DeInitialize() {
  if (m_PlayerBetsService) m_PlayerBetsService->UnRegister(engine::Ref<IBetChangedListener>(this));
  m_PlayerBetsUnlockService->BetUnlocked.Disconnect(*this, &BetsWidget::OnBetUnlocked);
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
  Messages().Publish(SlotChannelChannelId::Output::BET_WIDGET_INTERACTION);
}

void BetsWidget::Decrease() {
  m_PlayerBetsService->DecreaseBet();
  Messages().Publish(SlotChannelChannelId::Output::BET_WIDGET_INTERACTION);
}

void BetsWidget::ChooseMaximum() {
  m_PlayerBetsService->SetMaxBet();
  Messages().Publish(SlotChannelChannelId::Output::BET_WIDGET_INTERACTION);
}

}  // namespace velmora
