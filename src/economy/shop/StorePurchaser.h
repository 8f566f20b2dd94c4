#pragma once

#include <deque>
#include <optional>

#include "economy/shop/IPurchaser.h"
#include "framework/app/Context.h"

namespace velmora {

// Talks to the store in the game's terms: its own products, and only genuine receipts.
class StorePurchaser final : public engine::Object,
                             public IPurchaser,
                             public IInitializeWithContext<IContext> {
 public:
  void Initialize(engine::Ref<IContext> context) override;
  void DeInitialize() override;

  bool IsInitialized() const override { return m_IsInitialized; }
  std::string GetPriceText(const ShopProductSettings& product) const override;
  engine::Task<ProductPurchase> Buy(ShopProductID product) override;
  void StopWaiting() override { m_Patience = kPatienceAfterShop; }
  bool IsBuying() const override { return !m_Awaited.empty(); }
  bool IsBuying(const ShopProductSettings& product) const override {
    return m_Awaited == product.ProductId;
  }
  bool HasUnprocessedPurchases() const override { return !m_Unprocessed.empty(); }
  std::vector<ProductPurchase> TakeUnprocessedPurchases() override {
    return std::exchange(m_Unprocessed, {});
  }

 private:
  // Seconds of silence.
  static constexpr double kPatience = 30;
  static constexpr double kPatienceAfterShop = 1;

  engine::Task<> Connect();
  engine::Task<> WaitForAnswer();
  void OnAnswer(const StoreTransaction& transaction);
  ProductPurchase Describe(const StoreTransaction& transaction) const;
  bool IsKnown(const std::string& transactionId);

  engine::Ref<ShopProductSettingsCollection> m_Products;
  std::vector<StoreProduct> m_StoreProducts;
  bool m_IsInitialized = false;
  std::string m_Awaited;  // the product that is being bought
  std::optional<ProductPurchase> m_Answer;
  double m_Patience = kPatience;
  std::vector<ProductPurchase> m_Unprocessed;
  std::vector<std::string> m_KnownTransactions;  // of this run: the store may repeat itself
};

}  // namespace velmora
