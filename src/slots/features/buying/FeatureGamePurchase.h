#pragma once

#include "economy/CurrencyInventoryService.h"
#include "services/analytics/AnalyticsEvents.h"
#include "slots/outcome/GeneralSlotSettings.h"
#include "slots/runtime/FeatureStartSpin.h"
#include "slots/runtime/ISlotView.h"
#include "slots/runtime/ISpinHandle.h"
#include "slots/runtime/SlotContext.h"
#include "slots/runtime/SpinSettlement.h"

namespace velmora {

class FeatureGameContext;
class FeatureGameSettings;
class FeatureSlotModule;

// Begins a slot's feature game for a player who pays for it, with coins or by watching an ad. The
// price, the free spin that brings the game and its start come together or not at all.
class FeatureGamePurchase final : public engine::Object,
                                  public IInitializeWithContext<ISlotContext> {
 public:
  explicit FeatureGamePurchase(FeatureSlotModule& module) : m_Module(module) {}

  void Initialize(engine::Ref<ISlotContext> context) override;
  void DeInitialize() override;

  const FeatureGameSettings& Game() const;
  // A game without a price is not for sale.
  bool IsForSale() const;
  CurrencyValue PriceAt(const CurrencyValue& bet) const;
  // What one ad is played at.
  CurrencyValue AdBet() const;

  // At the bet in force. False when the slot can't begin the game now, or the coins are short.
  bool Buy();
  // An ad was watched. The game begins as soon as the slot can.
  void Give(const CurrencyValue& bet);
  // Starts the spin that was paid for, if it still waits.
  void Spin();
  // The game that it has brought can't be played: a price that was paid for it returns.
  void GiveBack();

 private:
  void Begin(const CurrencyValue& bet);
  void BeginGiven();
  void OnFeatureGameActivation(bool active, FeatureGameContext& context);
  void Report(const char* source, AnalyticsCurrencyType currency, std::int64_t value);

  FeatureSlotModule& m_Module;  // which owns it
  std::shared_ptr<FeatureStartSpin> m_Spin;
  CurrencyValue m_Price;                    // paid for a game that is not over
  std::optional<CurrencyValue> m_GivenBet;  // of an ad's game that waits for the slot

  engine::Ref<ISlotContext> m_SlotContext;
  engine::Ref<ISlot> m_Slot;
  engine::Ref<ISlotView> m_SlotView;
  engine::Ref<ISpinHandle> m_SpinHandle;
  engine::Ref<IBetsHandler> m_BetsHandler;
  engine::Ref<SpinSettlement> m_Settlement;
  engine::Ref<MessageBroker> m_SlotMessages;
  engine::Ref<CurrencyInventoryService> m_CurrencyInventory;
  engine::Ref<ICurrencyConversionService> m_CurrencyConversion;
  engine::Ref<GeneralSlotSettings> m_GeneralSlotSettings;
};

}  // namespace velmora
