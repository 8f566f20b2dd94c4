/*
 * Begins a feature game on two paths that share Begin, which starts the module's game and makes
 * the free spin that brings it. Buy checks the balance, begins, takes the price and leaves the
 * spin to its caller. Give keeps the ad's bet in m_GivenBet until BeginGiven finds the module
 * ready, and then spins by itself. A price paid stays in m_Price until the game is over, so that
 * GiveBack can return it.
 */
#include "slots/features/buying/FeatureGamePurchase.h"

#include "engine/log/LogFailure.h"
#include "framework/services/Locator.h"
#include "services/ChannelId.h"
#include "slots/features/FeatureSlotModule.h"
#include "slots/runtime/SlotChannels.h"

namespace velmora {

using Input = SlotChannelChannelId::Input;

void FeatureGamePurchase::Initialize(engine::Ref<ISlotContext> context) {
  ILocator& services = context->Services();
  m_Slot = services.Get<ISlot>();
  m_SlotView = services.Get<ISlotView>();
  m_SpinHandle = services.Get<ISpinHandle>();
  m_BetsHandler = services.Get<IBetsHandler>();
  m_Settlement = services.Get<SpinSettlement>();
  m_SlotMessages = services.Get<MessageBroker>();
  m_CurrencyInventory = services.Get<CurrencyInventoryService>();
  m_CurrencyConversion = services.Get<ICurrencyConversionService>();
  m_GeneralSlotSettings = context->Settings().Get<GeneralSlotSettings>();
  m_SlotContext = std::move(context);
  Messages().Subscribe(Input::IDLE_STATE_ENTERED, *this, &FeatureGamePurchase::BeginGiven);
  m_Module.Context()->OnFeatureGameActivation.Connect(
      *this, &FeatureGamePurchase::OnFeatureGameActivation);
}

void FeatureGamePurchase::DeInitialize() {
  m_Module.Context()->OnFeatureGameActivation.Disconnect(
      *this, &FeatureGamePurchase::OnFeatureGameActivation);
  Messages().Unsubscribe(Input::IDLE_STATE_ENTERED, *this, &FeatureGamePurchase::BeginGiven);
}

const FeatureGameSettings& FeatureGamePurchase::Game() const {
  return m_Module.Context()->FeatureSettings();
}

bool FeatureGamePurchase::IsForSale() const {
  // The multiplier doubles as the switch: zero means not for sale.
  return Game().BuyFeatureCostBetMultiplier > WinMultiplier::ZERO;
}

CurrencyValue FeatureGamePurchase::PriceAt(const CurrencyValue& bet) const {
  return bet * Game().BuyFeatureCostBetMultiplier;
}

CurrencyValue FeatureGamePurchase::AdBet() const {
  const GeneralSlotSettings& settings = *m_GeneralSlotSettings;
  const CurrencyValue worth = m_CurrencyConversion->GetValue(settings.AverageAdFeatureBuyWin, -1);
  const WinMultiplier price = Game().BuyFeatureCostBetMultiplier;
  // Turns PriceAt around to find the bet whose price matches the ad's worth. A worth of 50000 at a
  // price of 10000 percent gives 50000 * 100 / 10000 = 500. The percent divides, so the game needs
  // a price.
  const std::int64_t bet = ScaleAmount(worth.Value, 100, price.Percent);
  // Wins are hundredths of the bet, and so they are whole coins.
  if (settings.FeatureBuyAdStrategy == AdBetStrategy::ExactPrice) {
    // Rounds down to a multiple of 100, but not below 100: 570 gives 5 * 100 = 500, and 40 gives 1
    // * 100 = 100.
    return {worth.Currency, std::max<std::int64_t>(bet / 100, 1) * 100};
  }
  const bool onlyLower = settings.FeatureBuyAdStrategy == AdBetStrategy::ClosestLowerBet;
  return {worth.Currency, m_BetsHandler->GetClosestBet(bet, onlyLower)};
}

bool FeatureGamePurchase::Buy() {
  // Every reason to refuse is tested before Begin, so a false return leaves coins and game
  // untouched.
  if (!IsForSale() || !m_Module.CanStartFeatureGame()) return false;
  const CurrencyValue bet = m_SlotContext->CurrentBet();
  const CurrencyValue price = PriceAt(bet);
  // A balance that equals the price is enough.
  if (m_CurrencyInventory->GetValue(price.Currency) < price.Value) {
    Messages().Publish(CurrencyMessagesChannelId::INSUFFICIENT_COINS_ACTION);
    return false;
  }
  // Comes before the coins are touched: should starting the game throw, no price has been noted or
  // taken.
  Begin(bet);
  m_Price = price;
  m_Settlement->TakePrice(price);
  m_CurrencyInventory->ShowSilentChanges(price.Currency);
  Messages().Publish(ChannelId::SPENT_EXP_GOLD,
                     price * m_GeneralSlotSettings->BuyFeatureGameValueToExpMultiplier);
  // One purchase makes two entries, the coins that went, as a negative value, and the one game
  // that came.
  Report("buy_feature_game_coins", AnalyticsCurrencyType::Coins, -price.Value);
  Report("buy_feature_game_coins", AnalyticsCurrencyType::FeatureGame, 1);
  return true;
}

void FeatureGamePurchase::Give(const CurrencyValue& bet) {
  // Must be set before BeginGiven, which returns at once without it. If the slot isn't ready, the
  // bet stays here for a later call.
  m_GivenBet = bet;
  m_SlotView->AddExitBlocker(this);  // it would be lost
  BeginGiven();
}

void FeatureGamePurchase::BeginGiven() {
  if (!m_GivenBet || !m_Module.CanStartFeatureGame()) return;
  // Emptied before the game begins, so that a call arriving during Begin can't start the same gift
  // twice.
  const CurrencyValue bet = *std::exchange(m_GivenBet, std::nullopt);
  Begin(bet);
  m_SlotView->RemoveExitBlocker(this);
  // Experience is counted as if the price had been paid. m_Price isn't set on this path, as no
  // coins went that GiveBack could return.
  Messages().Publish(ChannelId::SPENT_EXP_GOLD,
                     PriceAt(bet) * m_GeneralSlotSettings->BuyFeatureGameValueToExpMultiplier);
  Report("buy_feature_game_ad", AnalyticsCurrencyType::FeatureGame, 1);
  Spin();
}

// From here on the game comes: whoever listens to bets or free spins can't keep it from doing so.
void FeatureGamePurchase::Begin(const CurrencyValue& bet) {
  m_Module.StartFeatureGame();
  m_Spin = engine::Make<FeatureStartSpin>(bet);
  engine::LogFailure([this] { m_Slot->AddFreeSpinSource(m_Spin); }, "A free spin can't be told");
}

// While popups run the slot doesn't hear of it, but looks whether it is to go on.
void FeatureGamePurchase::Spin() {
  if (!m_Spin || !m_Spin->IsActive()) return;
  // Set before the message goes out, since whoever hears it may start the spin at once.
  m_SpinHandle->SetNextSpinAuto(true);
  m_SlotMessages->Publish(Input::SPIN);
}

void FeatureGamePurchase::GiveBack() {
  // Taking the price out first makes a second call find zero and return, so it is paid back once.
  const CurrencyValue price = std::exchange(m_Price, {});
  if (price.Value == 0) return;
  Report("give_back_feature_game_coins", AnalyticsCurrencyType::Coins, price.Value);
  m_CurrencyInventory->Add(price);
}

void FeatureGamePurchase::OnFeatureGameActivation(bool active, FeatureGameContext&) {
  // The game is over and was played, so its price can no longer be returned.
  if (!active) m_Price = {};
}

void FeatureGamePurchase::Report(const char* source, AnalyticsCurrencyType currency,
                                 std::int64_t value) {
  Messages().Publish(AnalyticsChannels::ON_TRANSACTION_COMPLETED,
                     {.Source = source, .CurrencyType = currency, .Value = value});
}

}  // namespace velmora
