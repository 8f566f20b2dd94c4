/*
 * Checks the exact text of prices held in millionths and the reading of a store receipt, down to
 * its nested parts and to input that is no receipt.
 */
#include "services/analytics/AnalyticsProduct.h"

#include <gtest/gtest.h>

namespace velmora {
namespace {

TEST(AnalyticsProductTest, PricesKeepTheirDigits) {
  const DecimalPrice price{4'990'000};
  EXPECT_EQ(price.ToText(), "4.99");
  // The price after fees is 60% of the full one: 4.99 * 0.6 = 2.994. An argument to ToText sets
  // the number of decimals, which adds the zero in 2.9940.
  EXPECT_EQ(price.AfterFees().ToText(), "2.994");
  EXPECT_EQ(price.AfterFees().ToText(4), "2.9940");
  EXPECT_EQ(DecimalPrice{20'000'000}.ToText(), "20");
}

TEST(AnalyticsProductTest, ReadsWhatAReceiptHolds) {
  const IapReceipt receipt = IapReceipt::Parse(R"({
    "Store": "googleplay", "TransactionID": "GPA.1",
    "Payload": "{\"json\": \"{\\\"purchaseToken\\\": \\\"abc\\\", \\\"purchaseTime\\\": 1000, \\\"purchaseState\\\": 1}\", \"signature\": \"xyz\", \"skuDetails\": [\"{\\\"price_amount_micros\\\": 4990000}\"]}"})");
  EXPECT_EQ(receipt.TransactionId, "GPA.1");
  EXPECT_EQ(receipt.Google.PurchaseToken, "abc");
  EXPECT_EQ(receipt.Google.Signature, "xyz");
  EXPECT_EQ(receipt.Google.PurchaseState, PurchaseState::Canceled);
  EXPECT_EQ(receipt.Google.PriceAmountMicros, 4'990'000);
  // purchaseTime counts milliseconds from 1970, so 1000 is one second.
  EXPECT_EQ(receipt.Google.OrderDate,
            engine::DateTime(1970, 1, 1) + engine::TimeSpan::FromSeconds(1));
  for (const char* other : {"", "no receipt", "[1]", R"({"Store": 7})"}) {
    EXPECT_EQ(IapReceipt::Parse(other).StoreType, StoreType::NotSpecified) << other;
  }
}

}  // namespace
}  // namespace velmora
