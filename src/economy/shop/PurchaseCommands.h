#pragma once

#include "economy/offers/OfferFlow.h"
#include "economy/shop/PurchaseProcessor.h"
#include "framework/commands/Command.h"
#include "framework/screens/ScreenHolderStack.h"

namespace velmora {

// What both have in common: the player reads what he has got.
class PurchaseCommand : public Command, public IInitializeWithContext<IContext> {
 public:
  using Command::Command;
  void Initialize(engine::Ref<IContext> context) override;
  void DeInitialize() override {}

 protected:
  engine::Task<> ShowRewards(std::shared_ptr<ProcessedRewards> rewards);

  engine::Ref<PurchaseProcessor> m_PurchaseProcessor;
  engine::Ref<IScreenHolderLocator> m_ScreenHolderLocator;
  engine::Ref<OfferFlow> m_OfferFlow;
};

// Buys a product and tells how that went.
class SlotShopProductPurchaseCommand final : public PurchaseCommand {
 public:
  SlotShopProductPurchaseCommand(int priority, std::vector<HashString> categories,
                                 ProductPurchaseCommandData data)
      : PurchaseCommand(priority, std::move(categories)), m_Data(std::move(data)) {
    AsLasting();
  }

 private:
  void OnExecute() override { FinishAfter(Buy()); }
  engine::Task<> Buy();

  ProductPurchaseCommandData m_Data;
};

// Delivers what the store has sold at another time: late, or before the game was started.
class ProcessConsumeReadyPurchases final : public PurchaseCommand {
 public:
  ProcessConsumeReadyPurchases(int priority, std::vector<HashString> categories)
      : PurchaseCommand(priority, std::move(categories)) {
    AsRepeatable().AsLasting();
  }

 private:
  void OnExecute() override { FinishAfter(Deliver()); }
  engine::Task<> Deliver();
};

std::shared_ptr<ICondition> HasOutstandingPurchasesToConsume();
std::shared_ptr<ICondition> IsPayingUser(bool value);

}  // namespace velmora
