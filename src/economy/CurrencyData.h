#pragma once

#include <map>

#include "economy/CurrencyValue.h"
#include "framework/userdata/DataModuleLoader.h"

namespace velmora {

// The player's balances. CurrencyInventoryService changes them.
class CurrencyData final : public DataModule {
  ENGINE_TYPE(CurrencyData)
 public:
  // A currency that the player never had stands at its start value.
  std::int64_t GetValue(const SettingsID<CurrencySettings>& currency) const;
  // Not below 0, nor beyond what the number can hold.
  void Add(const CurrencyValue& value);

  void Owe(const CurrencyValue& change);
  void PayOwed();

 private:
  using Amounts = std::map<std::string, std::int64_t>;  // by the currency's short id

  Amounts m_Values;
  Amounts m_Owed;  // in the same file as the balances, so that a payment changes both or neither
};

using CurrencyDataLoader = VersionedLoader<CurrencyData>;

}  // namespace velmora
