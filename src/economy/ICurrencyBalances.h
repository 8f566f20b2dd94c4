#pragma once

#include "economy/CurrencySettings.h"

namespace velmora {

// What the player owns.
class ICurrencyBalances {
 public:
  virtual ~ICurrencyBalances() = default;
  virtual std::int64_t GetValue(const SettingsID<CurrencySettings>& currency) const = 0;
};

}  // namespace velmora
