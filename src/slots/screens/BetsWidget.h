#pragma once

#include "economy/PrefsSettings.h"
#include "engine/canvas/Button.h"
#include "engine/canvas/Label.h"
#include "engine/motion/TweenAnimator.h"
#include "framework/audio/AudioActionSettingsId.h"
#include "framework/screens/ScreenWidget.h"
#include "slots/runtime/PlayerBetsService.h"

namespace velmora {

// Chooses the bet.
class BetsWidget final : public ScreenWidget,
                         public IInitializeWithContext<IContext>,
                         public IBetChangedListener {
  ENGINE_TYPE(BetsWidget)
 public:
  void Initialize(engine::Ref<IContext> context) override;
  void DeInitialize() override;

  void OnBetChanged(const CurrencyValue& newBet, bool automaticMaxBet) override;
  void OnBetActiveChanged(bool active) override { RefreshButtons(); }

 private:
  void OnShow(bool isOnTop) override { Refresh(m_PlayerBetsService->CurrentBet()); }
  void OnBetUnlocked(const BetUnlockEventHandlerData&) { RefreshButtons(); }
  void Refresh(const CurrencyValue& bet);
  void RefreshButtons();
  void Increase();
  void Decrease();
  void ChooseMaximum();
  // A higher or a lower bet: its number rolls in to a note of its own.
  void ShowStep(bool isUp);
  void OnTapped(bool isUp);

  engine::Ref<engine::Button> m_PlusButton;
  engine::Ref<engine::Button> m_MinusButton;
  engine::Ref<engine::Button> m_MaxBetButton;  // may be missing
  engine::Ref<engine::Label> m_BetText;
  std::vector<AudioActionSettingsId> m_StepSounds;  // the last one is for the highest bet
  engine::Ref<engine::TweenAnimator> m_RaisedSign;  // a level has raised the bet; may be missing
  float m_BetTextY = 0;

  engine::Ref<PlayerBetsService> m_PlayerBetsService;
  engine::Ref<PlayerBetsUnlockService> m_PlayerBetsUnlockService;
  engine::Ref<PrefsSettings> m_PrefsSettings;
};

}  // namespace velmora
