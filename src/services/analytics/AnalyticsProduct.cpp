/*
 * Turns a store's receipt text into the fields that analytics send with a purchase. A Google Play
 * receipt is nested: the text holds a payload, which holds the signed order and the product
 * details, each again JSON in a text. Every layer is decoded on its own, so a broken inner one
 * leaves the outer fields intact.
 */
#include "services/analytics/AnalyticsProduct.h"

#include <strings.h>

#include "engine/data/Json.h"
#include "engine/data/Variant.h"

namespace velmora {
namespace {

using engine::Variant;

constexpr int kDecimals = 6;

// Text that can't be parsed gives an empty Variant instead of an exception, and the readers then
// fall back to defaults.
Variant Decode(const std::string& json) {
  try {
    return engine::FromJson<Variant>(json, "receipt");
  } catch (const std::exception&) {
    return {};
  }
}

// Some stores put a text into a list.
std::string ReadText(const Variant& value) {
  return value.If<Variant::List>() ? value[0].ToText() : value.ToText();
}

StoreType ReadStore(const Variant& value) {
  const std::string name = value.ToText();
  // Letter case is ignored, so "googleplay" counts as well.
  if (strcasecmp(name.c_str(), "GooglePlay") == 0) return StoreType::GooglePlay;
  if (strcasecmp(name.c_str(), "AppleAppStore") == 0) return StoreType::AppleAppStore;
  return StoreType::NotSpecified;
}

GoogleReceiptDetail ReadGoogle(const Variant& payload) {
  GoogleReceiptDetail detail;
  detail.Json = ReadText(payload["json"]);
  detail.Signature = ReadText(payload["signature"]);
  const Variant order = Decode(detail.Json);
  detail.OrderId = ReadText(order["orderId"]);
  detail.PackageName = ReadText(order["packageName"]);
  detail.ProductId = ReadText(order["productId"]);
  detail.PurchaseToken = ReadText(order["purchaseToken"]);
  // purchaseTime counts milliseconds since 1970: 1000 becomes one second's worth of ticks. If it
  // is missing, -1 gives the millisecond before 1970.
  constexpr auto kTicksPerMillisecond = engine::TimeSpan::kTicksPerSecond / 1000;
  detail.OrderDate = engine::DateTime(1970, 1, 1) +
                     engine::TimeSpan(order["purchaseTime"].ToInteger(-1) * kTicksPerMillisecond);
  const std::int64_t state = order["purchaseState"].ToInteger(-1);
  // Only 0 to 2 are cast; a missing or other state stays NotAvaliable.
  if (state >= 0 && state <= 2) detail.PurchaseState = static_cast<PurchaseState>(state);
  const Variant product = Decode(ReadText(payload["skuDetails"]));
  detail.PriceAmountMicros = product["price_amount_micros"].ToInteger(-1);
  detail.PriceCurrencyCode = ReadText(product["price_currency_code"]);
  return detail;
}

}  // namespace

std::string DecimalPrice::ToText(int decimals) const {
  std::string text = fmt::format("{}.{:06}", micros / 1'000'000, micros % 1'000'000);
  // Takes off at most six zeros, so those before the point are kept. 4.990000 becomes "4.99", or
  // "4.9900" with four decimals; 10.000000 becomes "10." and then loses its point.
  for (int left = kDecimals; left > decimals && text.back() == '0'; --left) text.pop_back();
  if (text.back() == '.') text.pop_back();
  return text;
}

IapReceipt IapReceipt::Parse(const std::string& text) {
  const Variant receipt = Decode(text);
  IapReceipt parsed{.StoreType = ReadStore(receipt["Store"]),
                    .TransactionId = ReadText(receipt["TransactionID"]),
                    .Payload = ReadText(receipt["Payload"])};
  if (parsed.StoreType == velmora::StoreType::GooglePlay) {
    parsed.Google = ReadGoogle(Decode(parsed.Payload));
  }
  return parsed;
}

AnalyticsProduct::AnalyticsProduct(std::string productId, DecimalPrice price,
                                   std::string currencyCode, std::string transactionId,
                                   const std::string& receipt)
    : ProductId(std::move(productId)),
      LocalizedPrice(price),
      IsoCurrencyCode(std::move(currencyCode)),
      TransactionId(std::move(transactionId)),
      IapReceipt(velmora::IapReceipt::Parse(receipt)) {
  // Google's signed order and its signature are taken out of the receipt, while Apple's receipt is
  // kept whole with no signature. For other stores both stay empty.
  if (IapReceipt.StoreType == StoreType::GooglePlay) {
    Json = IapReceipt.Google.Json;
    Signature = IapReceipt.Google.Signature;
  } else if (IapReceipt.StoreType == StoreType::AppleAppStore) {
    Json = receipt;
  }
}

}  // namespace velmora
