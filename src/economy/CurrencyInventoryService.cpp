#include "economy/CurrencyInventoryService.h"

namespace velmora {

void CurrencyInventoryService::ShowSilentChange(const CurrencyValue& part) {
  std::int64_t& silent = m_Silent[part.Currency.GetID()];
  silent -= part.Value;
  if (silent <= 0) ShowSilentChanges(part.Currency);
}

CurrencyValue CurrencyInventoryService::GetShown(
    const SettingsID<CurrencySettings>& currency) const {
  const auto silent = m_Silent.find(currency.GetID());
  return {currency, GetValue(currency) - (silent == m_Silent.end() ? 0 : silent->second)};
}

}  // namespace velmora
