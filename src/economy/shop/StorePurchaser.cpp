#include "economy/shop/StorePurchaser.h"

#include <cmath>

#include "engine/log/Log.h"
#include "engine/task/Waits.h"
#include "engine/text/Format.h"
#include "engine/time/Clock.h"
#include "framework/services/Locator.h"

namespace velmora {

using engine::Task;

namespace {

PurchaseStatus ToStatus(StoreAnswer answer) {
  switch (answer) {
    case StoreAnswer::Sold:
      return PurchaseStatus::Successful;
    case StoreAnswer::Pending:
      return PurchaseStatus::Pending;
    case StoreAnswer::Cancelled:
      return PurchaseStatus::Cancelled;
    case StoreAnswer::Declined:
      return PurchaseStatus::PaymentDeclined;
    case StoreAnswer::AlreadyOwned:
      return PurchaseStatus::DuplicateTransaction;
    case StoreAnswer::Failed:
      break;
  }
  return PurchaseStatus::Failed;
}

}  // namespace

void StorePurchaser::Initialize(engine::Ref<IContext> context) {
  m_Products = context->Settings().Get<CoreShopSettingCollection>()->Products;
  Store()->answered.Connect(*this, &StorePurchaser::OnAnswer);
  engine::Forget(Connect());
}

void StorePurchaser::DeInitialize() {
  Store()->answered.Disconnect(*this, &StorePurchaser::OnAnswer);
}

Task<> StorePurchaser::Connect() {
  std::vector<StoreProduct> wanted;
  for (const ShopProductSettings* product : m_Products->GetProducts()) {
    wanted.push_back({.id = product->ProductId,
                      .name = product->Title.GetTranslation(),
                      .priceMicros = std::llround(product->UsdPrice() * 1e6),
                      .currencyCode = "USD"});
  }
  m_StoreProducts = co_await Store()->Connect(std::move(wanted));
  m_IsInitialized = true;
}

std::string StorePurchaser::GetPriceText(const ShopProductSettings& product) const {
  const auto sold = std::ranges::find(m_StoreProducts, product.ProductId, &StoreProduct::id);
  if (sold == m_StoreProducts.end() || sold->currencyCode == "USD") {
    return "$" + engine::FormatNumber(product.UsdPrice(), "N2");
  }
  return engine::FormatNumber(double(sold->priceMicros) / 1e6, "N2") + " " + sold->currencyCode;
}

Task<ProductPurchase> StorePurchaser::Buy(ShopProductID product) {
  ProductPurchase purchase{.ProductSettings = product};
  const ShopProductSettings* settings = m_Products->Find(product);
  if (!settings) {
    purchase.Status = PurchaseStatus::NonExistingProduct;
    co_return purchase;
  }
  purchase.Product.id = settings->ProductId;
  const bool isSold = std::ranges::count(m_StoreProducts, settings->ProductId, &StoreProduct::id);
  if (!isSold || IsBuying()) {
    purchase.Status = PurchaseStatus::UnavailableProduct;
    co_return purchase;
  }
  m_Awaited = settings->ProductId;
  m_Answer.reset();
  m_Patience = kPatience;
  Store()->Buy(settings->ProductId);
  co_await WaitForAnswer();
  m_Awaited.clear();
  if (m_Answer) {
    purchase = *m_Answer;
  } else {
    purchase.Status = PurchaseStatus::Pending;
  }
  const bool hasFailed =
      purchase.Status != PurchaseStatus::Pending && purchase.Status != PurchaseStatus::Successful;
  if (hasFailed) OnPurchaseFinished.Emit(purchase);
  co_return purchase;
}

// A silent store must not hold the game up for ever. Its sheet is no silence.
Task<> StorePurchaser::WaitForAnswer() {
  double silentSince = engine::GameClock().RealNow();
  while (!m_Answer && engine::GameClock().RealNow() < silentSince + m_Patience) {
    co_await engine::NextFrame();
    if (Store()->IsAsking()) silentSince = engine::GameClock().RealNow();
  }
}

void StorePurchaser::OnAnswer(const StoreTransaction& transaction) {
  const bool isSold = transaction.answer == StoreAnswer::Sold;
  if (isSold && IsKnown(transaction.id)) return;
  const ProductPurchase purchase = Describe(transaction);
  if (transaction.productId == m_Awaited && !m_Answer) {
    m_Answer = purchase;
  } else if (purchase.Status == PurchaseStatus::Successful) {
    m_Unprocessed.push_back(purchase);
    UnprocessedPurchaseCame.Emit();
  }
}

ProductPurchase StorePurchaser::Describe(const StoreTransaction& transaction) const {
  ProductPurchase purchase{.Product = {.id = transaction.productId},
                           .Status = ToStatus(transaction.answer),
                           .TransactionId = transaction.id,
                           .Receipt = transaction.receipt};
  const auto product = std::ranges::find(m_StoreProducts, transaction.productId, &StoreProduct::id);
  if (product != m_StoreProducts.end()) purchase.Product = *product;
  if (ShopProductSettings* settings = m_Products->Find(transaction.productId)) {
    purchase.ProductSettings = ShopProductID(*settings);
  } else {
    purchase.Status = PurchaseStatus::NonExistingProduct;
  }
  if (transaction.answer == StoreAnswer::Sold && !Store()->IsGenuine(transaction)) {
    engine::LogWarning("The receipt of transaction {} is not the store's", transaction.id);
    purchase.Status = PurchaseStatus::Invalid;
  }
  return purchase;
}

bool StorePurchaser::IsKnown(const std::string& transactionId) {
  if (std::ranges::count(m_KnownTransactions, transactionId)) return true;
  m_KnownTransactions.push_back(transactionId);
  return false;
}

}  // namespace velmora
