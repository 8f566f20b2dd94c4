/*
 * Works out sums and scaled amounts in 128 bits and clamps them, so that they stop at the limit
 * instead of wrapping, and leaves the writing of amounts to the currency's settings.
 */
#include "economy/CurrencyValue.h"

#include "engine/text/Format.h"

namespace velmora {

namespace {

// Also the smallest but for its sign, so that an amount can always be turned round.
constexpr std::int64_t kLargest = std::numeric_limits<std::int64_t>::max();

std::int64_t Clamp(__int128 value) {
  return static_cast<std::int64_t>(std::clamp<__int128>(value, -kLargest, kLargest));
}

}  // namespace

std::int64_t ScaleAmount(std::int64_t value, std::int64_t factor, std::int64_t divisor) {
  // 250 x 150 / 100 gives 375. The product of two 64-bit numbers fits 128 bits; the divisor must
  // not be 0.
  return Clamp(static_cast<__int128>(value) * factor / divisor);
}

CurrencyValue CurrencyValue::Coins(std::int64_t value) {
  return {BaseSettingsManager::Get<CurrencySettingsCollection>()->CoinID, value};
}

std::string CurrencyValue::FormatValue(CurrencyFormatType format, CurrencyIconSize iconSize) const {
  const CurrencySettings* currency = Currency.GetSettings();
  return currency ? currency->FormatValue(Value, format, iconSize)
                  : engine::FormatNumber(Value, "N0");
}

void CurrencyValue::DescribeTo(engine::Fields& fields) {
  fields.Add("Currency", Currency);
  fields.Add("Value", Value);
}

CurrencyValue operator+(const CurrencyValue& a, const CurrencyValue& b) {
  if (a.IsEmpty()) return b;
  if (b.IsEmpty()) return a;
  // Zero coins have a currency and so aren't empty: added to stars they throw too.
  if (a.Currency != b.Currency) throw std::invalid_argument("Cannot add different currencies");
  return {a.Currency, Clamp(static_cast<__int128>(a.Value) + b.Value)};
}

}  // namespace velmora
