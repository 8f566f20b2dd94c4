#include "economy/CurrencyValue.h"

#include "engine/text/Format.h"

namespace velmora {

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
  if (a.Currency != b.Currency) throw std::invalid_argument("Cannot add different currencies");
  return {a.Currency, a.Value + b.Value};
}

}  // namespace velmora
