#include "economy/shop/PurchaseCommands.h"

#include "economy/rewards/IPresentedReward.h"
#include "economy/rewards/RewardClaimScreen.h"
#include "economy/shop/PurchaseScreens.h"
#include "framework/core/ServiceCondition.h"

namespace velmora {

using engine::Task;

void PurchaseCommand::Initialize(engine::Ref<IContext> context) {
  m_PurchaseProcessor = context->Services().Get<PurchaseProcessor>();
  m_ScreenHolderLocator = context->Services().Get<IScreenHolderLocator>();
  m_OfferFlow = context->Services().Get<OfferFlow>();
}

Task<> PurchaseCommand::ShowRewards(std::shared_ptr<ProcessedRewards> rewards) {
  m_OfferFlow->OnInterruption();  // enough for now
  const auto holder = m_ScreenHolderLocator->GetScreenHolder();
  ProcessedRewards::List listed;
  for (const auto& reward : rewards->Rewards()) {
    auto* const own = dynamic_cast<IPresentedReward*>(reward.get());
    if (own) {
      co_await own->Present(holder);
    } else {
      listed.push_back(reward);
    }
  }
  if (listed.empty()) co_return;
  const auto claimed = engine::Make<ProcessedRewards>(std::move(listed));
  co_await holder->Show(RewardClaimScreen::ID.WithPrefabKey("Purchase"), {{}, claimed})
      .WaitForHide();
}

Task<> SlotShopProductPurchaseCommand::Buy() {
  const PurchaseProcessor::Result result = co_await m_PurchaseProcessor->Buy(m_Data);
  if (result.Rewards) {
    co_await ShowRewards(result.Rewards);
  } else if (result.Status == PurchaseStatus::Pending) {
    const auto holder = m_ScreenHolderLocator->GetScreenHolder();
    co_await holder->Show(PurchasePendingScreen::ID).WaitForHide();
  } else if (result.Status != PurchaseStatus::Cancelled) {
    const auto holder = m_ScreenHolderLocator->GetScreenHolder();
    co_await holder->Show(SlotsPurchaseFailedScreen::ID, result.Status).WaitForHide();
  }
}

Task<> ProcessConsumeReadyPurchases::Deliver() {
  // Each is paid before any of them is shown.
  for (const auto& rewards : m_PurchaseProcessor->DeliverOutstandingPurchases()) {
    co_await ShowRewards(rewards);
  }
}

std::shared_ptr<ICondition> HasOutstandingPurchasesToConsume() {
  return ServiceCondition<PurchaseProcessor>::Make(
      [](PurchaseProcessor& purchases) { return purchases.HasOutstandingPurchases(); });
}

std::shared_ptr<ICondition> IsPayingUser(bool value) {
  return ServiceCondition<PurchaseProcessor>::Make(
      [value](PurchaseProcessor& purchases) { return purchases.IsPayingUser() == value; });
}

}  // namespace velmora
