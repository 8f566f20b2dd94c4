#pragma once

#include "engine/canvas/Button.h"
#include "services/analytics/AnalyticsService.h"
#include "slots/collecting/city/DuskarrowCity.h"
#include "slots/collecting/city/DuskarrowCityWinPanel.h"
#include "slots/collecting/MultiRiskCollectingGameScreen.h"
#include "slots/presentation/CylinderBaseSlotAnimationsProvider.h"

namespace velmora {

// The coins of the glass are risked in a city, row by row. Bats strike one house of a row; after
// each that multiplies the coins the player takes them or goes on.
class DuskarrowCityScreen final : public MultiRiskCollectingGameScreen {
  ENGINE_TYPE(DuskarrowCityScreen)
 public:
  void Initialize(engine::Ref<IContext> context) override;
  bool Fits(const MultiRiskCollectingGameSettings& settings) const override {
    return m_City && m_City->Fits(settings);
  }

  // For its buttons, which are there while the player has the choice. The back key collects too.
  void OnClaimButtonClicked();
  void OnRiskButtonClicked();
  void OnPhysicalBackButtonPressed() override { OnClaimButtonClicked(); }

 private:
  engine::Task<> OnSetupBeforeShow(engine::Ref<MultiRiskCollectingGameContext> game) override;
  engine::Task<> OnFadeIn() override;
  engine::Task<> PlayIntroAnimation();

  bool HasChoice() const { return m_RiskButton->GetNode().IsActive(); }
  void SetRiskAndClaimActive(bool active);
  engine::Task<> TakeRisk();
  float Pace() const;  // of the slot
  void ChooseWordsOfLoss();
  void OnRiskAnalyticsEventFired() override;
  engine::Task<> ShowMultiplierAnimation() override;
  void Refresh() override;

  void SendAnalyticsEvent(int tier, DuskarrowCityAnalyticsEndState endState,
                          WinMultiplier multiplier);
  void RegisterDebugCommands(IDebugService& debugService) override;
  void UnregisterDebugCommands(IDebugService& debugService) override;
  void DebugPickHouse(int house);
  void DebugUnlockAll();
  void DebugLockAll();

  engine::Ref<DuskarrowCity> m_City;
  engine::Ref<DuskarrowCityWinPanel> m_WinPanel;
  engine::Ref<engine::Button> m_ClaimButton;
  engine::Ref<engine::Button> m_RiskButton;
  engine::Ref<CurrencyWidget> m_ClaimText;  // what each of them would bring
  engine::Ref<CurrencyWidget> m_RiskWinText;
  engine::Ref<CurrencyWidget> m_RiskLossText;
  engine::Ref<engine::Node> m_Rules;      // until the first pick
  engine::Ref<engine::Node> m_OpensText;  // what a lost pick means for the next game
  engine::Ref<engine::Node> m_TakenBackText;
  float m_IntroZoomDelaySecs = 5;

  engine::Ref<AnalyticsService> m_AnalyticsService;
  engine::Ref<CylinderBaseSlotAnimationsProvider> m_SlotAnimations;  // none without a slot
};

}  // namespace velmora
