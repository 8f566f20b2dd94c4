#pragma once

#include "economy/CurrencySettings.h"
#include "framework/core/WinMultiplier.h"

namespace velmora {

// value x factor / divisor, truncated. What passes the largest number stays there.
std::int64_t ScaleAmount(std::int64_t value, std::int64_t factor, std::int64_t divisor);

// An amount of one currency. Amounts of different currencies can't be added; an empty one, without
// currency and amount, takes the other's.
struct CurrencyValue {
  SettingsID<CurrencySettings> Currency;
  std::int64_t Value = 0;

  static CurrencyValue Zero(const SettingsID<CurrencySettings>& currency) { return {currency, 0}; }
  static CurrencyValue Coins(std::int64_t value);

  bool IsEmpty() const { return Currency.GetID().IsEmpty() && Value == 0; }

  std::string FormatValue(CurrencyFormatType format,
                          CurrencyIconSize iconSize = CurrencyIconSize::None) const;
  std::string ToText() const { return FormatValue(CurrencyFormatType::Long); }

  void DescribeTo(engine::Fields& fields);

  CurrencyValue operator-() const { return {Currency, -Value}; }
  CurrencyValue& operator+=(const CurrencyValue& other) { return *this = *this + other; }
  CurrencyValue& operator-=(const CurrencyValue& other) { return *this = *this - other; }
  // Throws std::invalid_argument for different currencies.
  friend CurrencyValue operator+(const CurrencyValue& a, const CurrencyValue& b);
  friend CurrencyValue operator-(const CurrencyValue& a, const CurrencyValue& b) { return a + -b; }
  friend CurrencyValue operator*(const CurrencyValue& value, std::int64_t factor) {
    return {value.Currency, ScaleAmount(value.Value, factor, 1)};
  }
  // Truncates; by 0: nothing.
  friend CurrencyValue operator/(const CurrencyValue& value, std::int64_t divisor) {
    return {value.Currency, divisor == 0 ? 0 : value.Value / divisor};
  }
  // What a win of so many times the amount pays; truncates.
  friend CurrencyValue operator*(const CurrencyValue& value, WinMultiplier win) {
    return {value.Currency, ScaleAmount(value.Value, win.Percent, 100)};
  }
  friend CurrencyValue operator*(WinMultiplier win, const CurrencyValue& value) {
    return value * win;
  }
  friend bool operator==(const CurrencyValue&, const CurrencyValue&) = default;
};

}  // namespace velmora
