#include "engine/data/Variant.h"

#include <cmath>

#include "engine/data/JsonDocument.h"

namespace engine {
namespace {

const Variant kNull;

}  // namespace

Variant::Variant(const JsonValue& value) {
  using Kind = JsonValue::Kind;
  switch (value.GetKind()) {
    case Kind::Null:
      break;
    case Kind::Bool:
      m_Value = value.Bool();
      break;
    case Kind::Integer:
      m_Value = value.Integer();
      break;
    case Kind::Large:
      m_Value = static_cast<double>(value.Large());
      break;
    case Kind::Real:
      m_Value = value.Real();
      break;
    case Kind::Text:
      m_Value = std::string(value.Text());
      break;
    case Kind::List:
      m_Value = List(value.Entries().begin(), value.Entries().end());
      break;
    case Kind::Object: {
      Map& map = m_Value.emplace<Map>();
      for (const JsonValue& entry : value.Entries()) map.emplace_back(entry.Key(), entry);
      break;
    }
  }
}

int64_t Variant::ToInteger(int64_t fallback) const {
  if (const int64_t* value = If<int64_t>()) return *value;
  const double* real = If<double>();
  return real && std::abs(*real) < 9.2e18 ? static_cast<int64_t>(*real) : fallback;
}

double Variant::ToReal(double fallback) const {
  if (const double* value = If<double>()) return *value;
  const int64_t* integer = If<int64_t>();
  return integer ? static_cast<double>(*integer) : fallback;
}

std::string Variant::ToText(std::string_view fallback) const {
  const std::string* value = If<std::string>();
  return value ? *value : std::string(fallback);
}

const Variant& Variant::operator[](std::string_view key) const {
  if (const Map* map = If<Map>()) {
    for (const auto& [name, value] : *map) {
      if (name == key) return value;
    }
  }
  return kNull;
}

const Variant& Variant::operator[](size_t index) const {
  const List* list = If<List>();
  return list && index < list->size() ? (*list)[index] : kNull;
}

Variant& Variant::operator[](std::string_view key) {
  if (!If<Map>()) m_Value = Map();
  Map& map = std::get<Map>(m_Value);
  for (auto& [name, value] : map) {
    if (name == key) return value;
  }
  return map.emplace_back(key, Variant()).second;
}

void Variant::Erase(std::string_view key) {
  if (Map* map = std::get_if<Map>(&m_Value)) {
    std::erase_if(*map, [key](const auto& member) { return member.first == key; });
  }
}

void Variant::Append(Variant entry) {
  if (!If<List>()) m_Value = List();
  std::get<List>(m_Value).push_back(std::move(entry));
}

}  // namespace engine
