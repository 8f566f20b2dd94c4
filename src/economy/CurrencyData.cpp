#include "economy/CurrencyData.h"

#include <algorithm>

namespace velmora {

namespace {

std::int64_t Sum(std::int64_t amount, std::int64_t change) {
  std::int64_t sum = 0;
  if (__builtin_add_overflow(amount, change, &sum)) {
    return change > 0 ? std::numeric_limits<std::int64_t>::max() : 0;
  }
  return std::max<std::int64_t>(sum, 0);
}

}  // namespace

ENGINE_DESCRIBE(CurrencyData) {
  fields.Add("Values", m_Values);
  fields.Add("Owed", m_Owed);
}

std::int64_t CurrencyData::GetValue(const SettingsID<CurrencySettings>& currency) const {
  const auto found = m_Values.find(currency.GetID().ToShortText());
  if (found != m_Values.end()) return found->second;
  return currency.IsValid() ? currency->StartValue : 0;
}

void CurrencyData::Add(const CurrencyValue& value) {
  m_Values[value.Currency.GetID().ToShortText()] = Sum(GetValue(value.Currency), value.Value);
  MarkAsDirty();
}

void CurrencyData::Owe(const CurrencyValue& change) {
  const std::string id = change.Currency.GetID().ToShortText();
  m_Values.try_emplace(id, GetValue(change.Currency));  // PayOwed knows no start values
  m_Owed[id] = Sum(m_Owed[id], change.Value);
  if (m_Owed[id] == 0) m_Owed.erase(id);
  MarkAsDirty();
}

void CurrencyData::PayOwed() {
  if (m_Owed.empty()) return;
  for (const auto& [id, value] : std::exchange(m_Owed, {})) m_Values[id] = Sum(m_Values[id], value);
  MarkAsDirty();
}

}  // namespace velmora
