#pragma once

#include <cstdint>
#include <string>

#include "engine/time/DateTime.h"

// What analytics tell of a purchase, and how the stores' receipts are read for it.
namespace velmora {

// An amount of money by its decimal digits: 4.99 stays 4.99.
struct DecimalPrice {
  std::int64_t micros = 0;  // millionths

  DecimalPrice AfterFees() const { return {micros * 6 / 10}; }  // what the store leaves
  // With at least so many decimals, and more only if they matter.
  std::string ToText(int decimals = 0) const;
};

enum class StoreType { NotSpecified = 0, GooglePlay = 1, AppleAppStore = 7 };
enum class PurchaseState { Purchased = 0, Canceled = 1, Refunded = 2, NotAvaliable = 3 };

struct GoogleReceiptDetail {
  std::string OrderId;
  std::string PackageName;
  std::string ProductId;
  std::string PurchaseToken;
  std::int64_t PriceAmountMicros = -1;
  std::string PriceCurrencyCode;
  std::string Json;
  std::string Signature;
  engine::DateTime OrderDate;
  velmora::PurchaseState PurchaseState = velmora::PurchaseState::NotAvaliable;
};

// Whatever is missing or of another kind has its default; a text that is no receipt is an empty
// one.
struct IapReceipt {
  velmora::StoreType StoreType = velmora::StoreType::NotSpecified;
  std::string TransactionId;
  std::string Payload;
  GoogleReceiptDetail Google;  // of its store only

  static IapReceipt Parse(const std::string& receipt);
};

struct AnalyticsProduct {
  AnalyticsProduct(std::string productId, DecimalPrice price, std::string currencyCode,
                   std::string transactionId, const std::string& receipt);

  std::string ProductId;
  DecimalPrice LocalizedPrice;
  std::string IsoCurrencyCode;
  std::string TransactionId;
  velmora::IapReceipt IapReceipt;
  std::string Json;  // signed by the store
  std::string Signature;
};

}  // namespace velmora
