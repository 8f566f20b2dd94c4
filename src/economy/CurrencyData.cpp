#include "economy/CurrencyData.h"

#include <algorithm>

namespace velmora {

ENGINE_DESCRIBE(CurrencyData) { fields.Add("Values", m_Values); }

std::int64_t CurrencyData::GetValue(const SettingsID<CurrencySettings>& currency) const {
  const auto found = m_Values.find(currency.GetID().ToShortText());
  if (found != m_Values.end()) return found->second;
  return currency.IsValid() ? currency->StartValue : 0;
}

void CurrencyData::Add(const CurrencyValue& value) {
  std::int64_t sum = 0;
  if (__builtin_add_overflow(GetValue(value.Currency), value.Value, &sum)) {
    sum = value.Value > 0 ? std::numeric_limits<std::int64_t>::max() : 0;
  }
  m_Values[value.Currency.GetID().ToShortText()] = std::max<std::int64_t>(sum, 0);
  MarkAsDirty();
}

}  // namespace velmora
