#pragma once

#include "economy/shop/ShopProductSettings.h"
#include "platform/IStore.h"

namespace velmora {

enum class PurchaseStatus {
  Pending = 0,  // the store has not decided yet, or says nothing: what was bought follows later
  Successful = 1,
  NonExistingProduct = 2,
  UnavailableProduct = 3,
  Cancelled = 4,  // by the player
  Invalid = 5,    // the receipt is not the store's own
  Failed = 6,
  DuplicateTransaction = 7,
  PaymentDeclined = 8,
};

struct ProductPurchase {
  StoreProduct Product;
  ShopProductID ProductSettings;
  PurchaseStatus Status = PurchaseStatus::Failed;
  std::string TransactionId;
  std::string Receipt;
};

// Buys products from the store. What it sells at another time than it was asked, such as after a
// restart, waits until somebody takes it.
class IPurchaser {
 public:
  virtual ~IPurchaser() = default;

  // Once for each: when it has failed, or its rewards were given.
  engine::Signal<const ProductPurchase&> OnPurchaseFinished;
  // One waits that nobody has just asked for.
  engine::Signal<> UnprocessedPurchaseCame;

  virtual bool IsInitialized() const = 0;
  // As the store writes it: "$4.99".
  virtual std::string GetPriceText(const ShopProductSettings& product) const = 0;
  // Ends at the latest half a minute after the player has said yes.
  virtual engine::Task<ProductPurchase> Buy(ShopProductID product) = 0;
  // The player has left the shop: a store that says nothing is not waited for any longer.
  virtual void StopWaiting() = 0;
  // One at a time.
  virtual bool IsBuying() const = 0;
  virtual bool IsBuying(const ShopProductSettings& product) const = 0;

  virtual bool HasUnprocessedPurchases() const = 0;
  virtual std::vector<ProductPurchase> TakeUnprocessedPurchases() = 0;
};

}  // namespace velmora
