#pragma once

#include <map>

#include "economy/CurrencyData.h"
#include "economy/ICurrencyBalances.h"
#include "framework/app/Context.h"
#include "framework/messages/Messages.h"

namespace velmora {

struct CurrencyMessagesChannelId {
  // What was added or, negative, taken; and whether displays of the balance are to keep still.
  static constexpr MessageChannel<CurrencyValue, bool> CURRENCY_CHANGED{"CURRENCY_CHANGED"};
  // The player wants to spend more than there is, or soon will.
  static constexpr MessageChannel<> INSUFFICIENT_COINS_ACTION{"INSUFFICIENT_COINS_ACTION"};
  static constexpr MessageChannel<> UNDER_BET_ACTION{"UNDER_BET_ACTION"};
};

// Adds to the player's balances and takes from them.
class CurrencyInventoryService final : public engine::Object,
                                       public ICurrencyBalances,
                                       public IInitializeWithContext<IContext> {
 public:
  void Initialize(engine::Ref<IContext> context) override {
    m_Data = context->UserData().Get<CurrencyData>();
    m_Data->PayOwed();
  }
  void DeInitialize() override {}

  std::int64_t GetValue(const SettingsID<CurrencySettings>& currency) const override {
    return m_Data->GetValue(currency);
  }
  void Add(const CurrencyValue& payout, bool silent = false) {
    m_Data->Add(payout);
    std::int64_t& unseen = m_Unseen[payout.Currency.GetID()];
    unseen = silent ? unseen + payout.Value : 0;
    Messages().Publish(CurrencyMessagesChannelId::CURRENCY_CHANGED, payout, silent);
  }
  void Remove(const CurrencyValue& price, bool silent = false) { Add(-price, silent); }
  // Notes that so much more, or less, would still be paid if the game went on. It is saved with the
  // balances, and if the program is killed the next start pays it. Slots do this by SpinSettlement.
  void Owe(const CurrencyValue& change) { m_Data->Owe(change); }
  // Displays catch up with what was added silently.
  void ShowSilentChanges(const SettingsID<CurrencySettings>& currency) {
    Add(CurrencyValue::Zero(currency));
  }
  // Or with a part of it, such as the first of several gifts.
  void ShowSilentChange(const CurrencyValue& part);
  // The balance as far as the player has seen it come.
  CurrencyValue GetShown(const SettingsID<CurrencySettings>& currency) const;

 private:
  engine::Ref<CurrencyData> m_Data;
  std::map<engine::Guid, std::int64_t> m_Unseen;  // what displays don't show yet
};

}  // namespace velmora
