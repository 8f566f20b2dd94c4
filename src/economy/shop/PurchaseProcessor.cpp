#include "economy/shop/PurchaseProcessor.h"

#include "economy/rewards/CurrencyValueDataReward.h"
#include "engine/log/LogFailure.h"
#include "engine/time/Clock.h"
#include "framework/services/Locator.h"
#include "framework/settings/SettingsManager.h"
#include "services/analytics/AnalyticsChannels.h"
#include "services/ChannelId.h"

namespace velmora {

using engine::Task;

namespace {

constexpr double kSecondsBetweenSaves = 30;

// A listener that fails must not undo a purchase.
void Guard(const std::function<void()>& call) { engine::LogFailure(call, "After a purchase"); }

std::int64_t CountCoins(const ProcessedRewards& rewards) {
  std::int64_t coins = 0;
  for (const auto& reward : rewards.Rewards()) {
    const auto* amount = dynamic_cast<const CurrencyValueDataReward*>(reward.get());
    if (amount) coins += amount->Count();
  }
  return coins;
}

}  // namespace

void PurchaseProcessor::Initialize(engine::Ref<IContext> context) {
  m_Purchaser = context->Services().Get<IPurchaser>();
  m_RewardService = context->Services().Get<RewardService>();
  m_ShopUserData = context->UserData().Get<ShopUserData>();
  m_Storage = {m_ShopUserData, context->Services().Get<IUserDataFlush>()};
}

Task<PurchaseProcessor::Result> PurchaseProcessor::Buy(ProductPurchaseCommandData data) {
  const ShopProductSettings* product = data.Product.GetSettings();
  const std::string productId = product ? product->ProductId : "";
  m_Storage.Add({productId, data.ImpressionId.ToText(), data.OfferId, data.Placement});
  const ProductPurchase purchase = co_await m_Purchaser->Buy(data.Product);
  Result result{.Status = purchase.Status};
  if (purchase.Status == PurchaseStatus::Successful) {
    result.Rewards = Deliver(purchase);
  } else if (purchase.Status != PurchaseStatus::Pending) {
    m_Storage.Remove(productId);
    Messages().Publish(ChannelId::Shop::PRODUCT_PURCHASE_RESULT, data.Product, false);
  }
  co_return result;
}

bool PurchaseProcessor::HasOutstandingPurchases() const {
  return m_Purchaser->IsInitialized() && m_Purchaser->HasUnprocessedPurchases();
}

std::vector<std::shared_ptr<ProcessedRewards>> PurchaseProcessor::DeliverOutstandingPurchases() {
  std::vector<std::shared_ptr<ProcessedRewards>> delivered;
  for (const ProductPurchase& purchase : m_Purchaser->TakeUnprocessedPurchases()) {
    engine::LogFailure(
        [&] {
          if (auto rewards = Deliver(purchase)) delivered.push_back(std::move(rewards));
        },
        "A purchase must wait");
  }
  return delivered;
}

std::shared_ptr<ProcessedRewards> PurchaseProcessor::Deliver(const ProductPurchase& purchase) {
  std::shared_ptr<ProcessedRewards> rewards;
  if (!m_Storage.IsGranted(purchase.TransactionId)) {
    // Before the player counts as one who pays: dollars may convert otherwise then.
    rewards = m_RewardService->ProcessRewards(purchase.ProductSettings->Rewards);
    m_Storage.SetGranted(purchase.TransactionId);
    rewards->ClaimAll();
    Guard([&] { m_ShopUserData->SetPayingUser(); });
    Tell(purchase, *rewards);
  }
  m_Open.push_back(purchase.TransactionId);
  m_Save = m_Storage.Save();
  m_NextSave = engine::GameClock().RealNow() + kSecondsBetweenSaves;
  return rewards;
}

void PurchaseProcessor::Tell(const ProductPurchase& purchase, const ProcessedRewards& rewards) {
  const OngoingPurchase asked = m_Storage.Remove(purchase.Product.id);
  Guard([&] {
    Messages().Publish(ChannelId::Shop::PRODUCT_PURCHASE_RESULT, purchase.ProductSettings, true);
  });
  Guard([&] { m_Purchaser->OnPurchaseFinished.Emit(purchase); });
  Guard([&] {
    Messages().Publish(ChannelId::Analytics::PRODUCT_PURCHASE_ANALYTICS,
                       {purchase, asked.ImpressionId, asked.OfferId, asked.Placement});
  });
  Guard([&] {
    Messages().Publish(AnalyticsChannels::ON_TRANSACTION_COMPLETED,
                       {.Source = purchase.Product.id, .Value = CountCoins(rewards)});
  });
}

void PurchaseProcessor::OnUpdate() {
  if (m_Open.empty() || !m_Closing.IsFinished()) return;
  if (m_Save && m_Storage.IsSafe(*m_Save)) {
    m_Closing = CloseGranted();
  } else if (engine::GameClock().RealNow() >= m_NextSave) {
    m_Save = m_Storage.Save();
    m_NextSave = engine::GameClock().RealNow() + kSecondsBetweenSaves;
  }
}

Task<> PurchaseProcessor::CloseGranted() {
  for (const std::string& transaction : std::exchange(m_Open, {})) {
    co_await Store()->Consume(transaction);
    m_Storage.Close(transaction);
  }
}

}  // namespace velmora
