/*
 * Runs the buying panel from tap to spin. A tap on the toggle opens it, and the prices follow the
 * player's bet and the ad's bet separately. Buying takes the price first, then closes the panel
 * and starts the spin once the fade is over; an ad closes the panel first and then hands its bet
 * to the purchase, which begins the game when it can. Slot messages, the back key and the panel's
 * own toggle buttons close it through TryHidePanel.
 */
#include "slots/features/buying/BuyFeatureGameWidget.h"

#include "engine/log/Log.h"
#include "engine/scene/Node.h"
#include "engine/text/Localisation.h"
#include "framework/services/Locator.h"
#include "services/ChannelId.h"
#include "slots/runtime/SlotChannels.h"

namespace velmora {
namespace {

using Input = SlotChannelChannelId::Input;

// The check for readiness and the showing both use this name, so they speak of the same placement.
constexpr const char* kAdPlacement = "REW_BUY_FEATURE_GAME";

}  // namespace

ENGINE_DESCRIBE(BuyFeatureGameToggleWidget) { fields.Add("ToggleButton", m_ToggleButton); }

void BuyFeatureGameWidget::MoneyText::DescribeTo(engine::Fields& fields) {
  fields.Add("Text", Text);
  fields.Add("Format", Format);
}

ENGINE_DESCRIBE(BuyFeatureGameWidget) {
  fields.Add("Bet", m_Bet);
  fields.Add("Price", m_Price);
  fields.Add("TheoryWin", m_TheoryWin);
  fields.Add("AdBet", m_AdBet);
  fields.Add("AdPrice", m_AdPrice);
  fields.Add("AdTheoryWin", m_AdTheoryWin);
  fields.Add("Promise", m_Promise);
  fields.Add("BuyButton", m_BuyButton);
  fields.Add("AdButton", m_AdButton);
  fields.Add("ToggleButtons", m_ToggleButtons);
  fields.Add("FeatureBoughtSound", m_FeatureBoughtSound);
  fields.Add("FadeInAnimation", m_FadeInAnimation);
  fields.Add("FadeOutAnimation", m_FadeOutAnimation);
}

void BuyFeatureGameWidget::Initialize(engine::Ref<ISlotContext> context) {
  ILocator& services = context->Services();
  for (const auto& game : services.GetAll<FeatureGameContext>()) {
    game->OnFeatureGameActivation.Connect(*this, &BuyFeatureGameWidget::OnFeatureGameActivation);
  }
  m_SimpleSlotScreen = services.Get<SimpleSlotScreen>();
  m_BetsHandler = services.Get<IBetsHandler>();
  m_LevelProgressService = services.Get<LevelProgressService>();
  m_AdsService = services.Get<IAdsService>();
  // Needed before anything is shown, since Show reads the currency format from it.
  m_PrefsSettings = context->Settings().Get<PrefsSettings>();
  m_Messages = services.Get<MessageBroker>();
  m_Background = GetNode().Find<BackgroundBlur>();

  m_BetsHandler->Register(engine::Ref<IBetChangedListener>(this));
  m_LevelProgressService->ExperiencesIncreased.Connect(
      *this, &BuyFeatureGameWidget::OnExperienceIncreased);
  m_BuyButton->clicked.Connect(*this, &BuyFeatureGameWidget::OnBuyClicked);
  m_AdButton->clicked.Connect(*this, &BuyFeatureGameWidget::OnAdClicked);
  for (const auto& button : m_ToggleButtons) {
    button->clicked.Connect(*this, &BuyFeatureGameWidget::TryHidePanel);
  }
  m_Messages->Subscribe(Input::SPIN, *this, &BuyFeatureGameWidget::TryHidePanel);
  m_Messages->Subscribe(Input::BACK, *this, &BuyFeatureGameWidget::TryHidePanel);
  m_Messages->Subscribe(Input::AUTO_SPIN, *this, &BuyFeatureGameWidget::OnAutoSpin);
  Messages().Subscribe(ChannelId::ON_HARDWARE_BACK_PRESSED, *this,
                       &BuyFeatureGameWidget::TryHidePanel);
}

void BuyFeatureGameWidget::DeInitialize() {
  m_BetsHandler->UnRegister(engine::Ref<IBetChangedListener>(this));
  m_LevelProgressService->ExperiencesIncreased.Disconnect(
      *this, &BuyFeatureGameWidget::OnExperienceIncreased);
  m_Messages->Unsubscribe(Input::SPIN, *this, &BuyFeatureGameWidget::TryHidePanel);
  m_Messages->Unsubscribe(Input::BACK, *this, &BuyFeatureGameWidget::TryHidePanel);
  m_Messages->Unsubscribe(Input::AUTO_SPIN, *this, &BuyFeatureGameWidget::OnAutoSpin);
  Messages().Unsubscribe(ChannelId::ON_HARDWARE_BACK_PRESSED, *this,
                         &BuyFeatureGameWidget::TryHidePanel);
}

void BuyFeatureGameWidget::Setup(FeatureGamePurchase& purchase,
                                 BuyFeatureGameToggleWidget& toggle) {
  // From here on the bet handlers have a game to price; before, they return early or keep the
  // buttons disabled.
  m_Purchase = purchase;
  m_Toggle = toggle;
  toggle.ToggleButton().clicked.Connect(*this, &BuyFeatureGameWidget::TogglePanel);
  const std::string term = "Buy/" + purchase.Game().FeatureGamePrefabKey;
  const auto promise = engine::GameTexts().Translate(term);
  // A missing text costs only the words: the label is emptied and the game can still be sold.
  if (!promise) engine::LogWarning("A game is sold without a word: there is no text \"{}\"", term);
  if (m_Promise) m_Promise->SetText(promise.value_or(""));
}

void BuyFeatureGameWidget::OnFeatureGameActivation(bool active, FeatureGameContext&) {
  // Only notes the state. The buttons take it up at the next OnBetActiveChanged.
  m_IsGameOn = active;
}

void BuyFeatureGameWidget::OnBetChanged(const CurrencyValue& newBet, bool) {
  // The bet may change before Setup has named a game, and then there is nothing to multiply.
  if (!m_Purchase) return;
  Show(m_Bet, newBet);
  Show(m_Price, m_Purchase->PriceAt(newBet));
  Show(m_TheoryWin, newBet * m_Purchase->Game().TheoreticalMaxWin);
}

void BuyFeatureGameWidget::OnBetActiveChanged(bool active) {
  // All three must hold: bets are open, a game is for sale here, and none is running. The toggle
  // gets the same answer as the two buttons inside, so a panel can't be opened by tap while buying
  // is barred.
  const bool canBuy = active && m_Purchase && !m_IsGameOn;
  m_BuyButton->SetInteractable(canBuy);
  m_AdButton->SetInteractable(canBuy);
  if (m_Toggle) m_Toggle->ToggleButton().SetInteractable(canBuy);
}

// Not while the panel closes: nothing in it is to jump.
void BuyFeatureGameWidget::RefreshAdBasedBet() {
  if (!m_Purchase || !m_Opened) return;
  m_AdButton->GetNode().SetActive(m_AdsService->IsRewardedVideoReady(kAdPlacement));
  // Kept because a click on the ad takes this very value: the player gets the bet that was shown.
  m_AdBetValue = m_Purchase->AdBet();
  Show(m_AdBet, m_AdBetValue);
  Show(m_AdPrice, m_Purchase->PriceAt(m_AdBetValue));
  Show(m_AdTheoryWin, m_AdBetValue * m_Purchase->Game().TheoreticalMaxWin);
}

void BuyFeatureGameWidget::Show(const MoneyText& text, const CurrencyValue& value) const {
  if (!text.Text) return;
  // All six texts ask for the same settings key, each with its own Format passed beside it.
  text.Text->SetText(
      value.FormatValue(m_PrefsSettings->Get("BuyFeatureGameWidget.CurrencyFormat", text.Format)));
}

void BuyFeatureGameWidget::OnBuyClicked() {
  // When Buy returns false nothing was begun or paid, so the panel stays open. When it returns
  // true the price is already taken, and only the closing and the spin are left.
  if (m_Purchase->Buy()) engine::Forget(StartFeatureGame());
}

void BuyFeatureGameWidget::OnAdClicked() {
  // The bet is copied at the click, so a refresh while the ad plays can't change what is given.
  // The widget may be gone by the time the ad ends, hence the check before it is used.
  const auto give = [widget = engine::Ref(this), bet = m_AdBetValue] {
    if (!widget) return;
    // Closes the panel first: the spin that begins at once would close it, too.
    engine::Forget(widget->StartFeatureGame());
    widget->m_Purchase->Give(bet);
  };
  m_AdsService->ShowRewardedWithInterstitialBackfill(kAdPlacement, "", kAdPlacement,
                                                     {.rewarded = give});
}

engine::Task<> BuyFeatureGameWidget::StartFeatureGame() {
  m_FeatureBoughtSound.PlayOnMainController();
  co_await SetPanel(false);
  // Waits for the fade, so the reels don't start behind a closing panel. After an ad the game may
  // still be waiting for the slot, or its spin may be under way; Spin itself checks whether one is
  // left to start.
  m_Purchase->Spin();
}

void BuyFeatureGameWidget::TogglePanel() {
  // A second tap right after the first is dropped; otherwise a double tap would open the panel and
  // close it again.
  if (m_Toggling.WasJustNow()) return;
  m_Toggling.Note();
  engine::Forget(SetPanel(!m_Opened));
}

void BuyFeatureGameWidget::TryHidePanel() {
  // Several messages and buttons end here, often with the panel closed. Without the check each
  // would play the fade out and remove an obstruction that this panel had not added.
  if (m_Opened) engine::Forget(SetPanel(false));
}

void BuyFeatureGameWidget::OnAutoSpin(bool on) {
  // The message comes for switching off as well, which is no reason to close.
  if (on) TryHidePanel();
}

engine::Task<> BuyFeatureGameWidget::SetPanel(bool open) {
  // Set before anything else, because RefreshAdBasedBet returns early unless the panel counts as
  // open.
  m_Opened = open;
  if (const auto before = std::exchange(m_Animation, nullptr)) before->ForceComplete();
  if (open) {
    RefreshAdBasedBet();
    if (m_Background) m_Background->Render();
    m_SimpleSlotScreen->AddObstruction();
    // The node must be active before the fade in plays on it, and it is filled with the ad's
    // amounts by then, so no old numbers show.
    GetNode().SetActive(true);
  }
  const auto animation = (open ? m_FadeInAnimation : m_FadeOutAnimation).Play();
  m_Animation = animation;
  co_await animation->WaitForComplete();
  // Read again after the wait, as the panel may have been opened once more during the fade out;
  // hiding it now would take it from the player.
  if (m_Opened) co_return;
  GetNode().SetActive(false);
  if (m_Background) m_Background->CleanUp();
  m_SimpleSlotScreen->RemoveObstruction();
}

}  // namespace velmora
