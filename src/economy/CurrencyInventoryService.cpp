#include "economy/CurrencyInventoryService.h"

namespace velmora {

void CurrencyInventoryService::ShowSilentChange(const CurrencyValue& part) {
  std::int64_t& unseen = m_Unseen[part.Currency.GetID()];
  unseen -= part.Value;
  if (unseen <= 0) ShowSilentChanges(part.Currency);
}

CurrencyValue CurrencyInventoryService::GetShown(
    const SettingsID<CurrencySettings>& currency) const {
  const auto unseen = m_Unseen.find(currency.GetID());
  return {currency, GetValue(currency) - (unseen == m_Unseen.end() ? 0 : unseen->second)};
}

}  // namespace velmora
