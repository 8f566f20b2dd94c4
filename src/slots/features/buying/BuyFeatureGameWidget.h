/*
 * Holds the panel's state and the handlers that keep it current. Services arrive in Initialize,
 * the game and its toggle only in Setup, so handlers that can run in between test m_Purchase.
 * Amounts at the player's bet follow OnBetChanged, those at the ad's bet follow RefreshAdBasedBet.
 * Opening and closing both end in SetPanel, which alone writes m_Opened and m_Animation.
 */
#pragma once

#include "economy/levels/LevelProgressService.h"
#include "economy/PrefsSettings.h"
#include "engine/canvas/Label.h"
#include "framework/animation/SimpleFullAnimationSetup.h"
#include "framework/screens/BackgroundBlur.h"
#include "framework/visuals/buttons/FirstTap.h"
#include "services/ads/IAdsService.h"
#include "slots/features/buying/BuyFeatureGameToggleWidget.h"
#include "slots/features/buying/FeatureGamePurchase.h"
#include "slots/runtime/FeatureGameContext.h"
#include "slots/screens/SimpleSlotScreen.h"

namespace velmora {

// The panel in which the player buys a feature game of the slot. It lies between the bars, so that
// the bet can be changed meanwhile; auto spin waits.
class BuyFeatureGameWidget final : public ScreenWidget,
                                   public IInitializeWithContext<ISlotContext>,
                                   public IBetChangedListener {
  ENGINE_TYPE(BuyFeatureGameWidget)
 public:
  void Initialize(engine::Ref<ISlotContext> context) override;
  void DeInitialize() override;
  // Once, when the slot opens.
  void Setup(FeatureGamePurchase& purchase, BuyFeatureGameToggleWidget& toggle);

  void OnBetChanged(const CurrencyValue& newBet, bool automaticMaxBet) override;
  void OnBetActiveChanged(bool active) override;

 private:
  // Any may be missing.
  struct MoneyText {
    engine::Ref<engine::Label> Text;
    CurrencyFormatType Format = CurrencyFormatType::SemiShort;
    void DescribeTo(engine::Fields& fields);
  };

  // Does nothing while the panel is closed; SetPanel refreshes it on opening.
  void OnShow(bool isOnTop) override { RefreshAdBasedBet(); }
  void OnExperienceIncreased(const ProgressUpdateInfo&) { RefreshAdBasedBet(); }
  void OnFeatureGameActivation(bool active, FeatureGameContext& context);
  void RefreshAdBasedBet();
  void Show(const MoneyText& text, const CurrencyValue& value) const;

  void OnBuyClicked();
  void OnAdClicked();
  // Comes after the purchase is settled: closes the panel, then asks for the spin.
  engine::Task<> StartFeatureGame();

  void TogglePanel();
  void TryHidePanel();
  void OnAutoSpin(bool on);
  // Ends with the fade, not at its start, so a caller that awaits it finds the fade over.
  engine::Task<> SetPanel(bool open);

  MoneyText m_Bet;
  MoneyText m_Price;
  MoneyText m_TheoryWin;
  MoneyText m_AdBet;
  MoneyText m_AdPrice;
  MoneyText m_AdTheoryWin;
  engine::Ref<engine::Label> m_Promise;  // the text "Buy/" + FeatureGamePrefabKey
  engine::Ref<engine::Button> m_BuyButton;
  engine::Ref<engine::Button> m_AdButton;
  std::vector<engine::Ref<engine::Button>> m_ToggleButtons;  // close the panel
  AudioActionSettingsId m_FeatureBoughtSound;
  SimpleFullAnimationSetup m_FadeInAnimation;
  SimpleFullAnimationSetup m_FadeOutAnimation;

  bool m_IsGameOn = false;
  // The state last asked for: it turns false when the fade out begins, not when it ends.
  bool m_Opened = false;
  FirstTap m_Toggling;
  // The latest fade, kept after its end too. SetPanel completes it before the next one plays; null
  // before the first.
  std::shared_ptr<IAnimationTask> m_Animation;
  // The bet last shown for the ad, and the one that a click on the ad button gives.
  CurrencyValue m_AdBetValue;

  engine::Ref<BuyFeatureGameToggleWidget> m_Toggle;
  engine::Ref<BackgroundBlur> m_Background;     // may be missing
  engine::Ref<FeatureGamePurchase> m_Purchase;  // none before Setup
  engine::Ref<SimpleSlotScreen> m_SimpleSlotScreen;
  engine::Ref<IBetsHandler> m_BetsHandler;
  engine::Ref<LevelProgressService> m_LevelProgressService;
  engine::Ref<IAdsService> m_AdsService;
  engine::Ref<PrefsSettings> m_PrefsSettings;
  engine::Ref<MessageBroker> m_Messages;
};

}  // namespace velmora
