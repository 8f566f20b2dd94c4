#pragma once

#include <string>
#include <string_view>
#include <utility>
#include <variant>
#include <vector>

#include "engine/data/TypeOf.h"

namespace engine {

class JsonValue;

// Data whose shape only the data knows, as JSON has it: cloud nodes, remote configuration. May be a
// field, and has the same functions as everything that may:
//
//   auto node = FromJson<Variant>(text, "profile");
//   int64_t coins = node["Currency"]["Coins"].ToInteger();   // 0 if there is no such member
//   node["Name"] = "Ada";
//   std::string json = ToJson(node);
class Variant {
 public:
  using List = std::vector<Variant>;
  using Map = std::vector<std::pair<std::string, Variant>>;  // in the order of the text

  Variant() = default;
  Variant(std::nullptr_t) {}
  Variant(bool value) : m_Value(value) {}
  template <typename T>
    requires(std::is_integral_v<T> && !std::is_same_v<T, bool>)
  Variant(T value) : m_Value(static_cast<int64_t>(value)) {}
  Variant(double value) : m_Value(value) {}
  Variant(std::string value) : m_Value(std::move(value)) {}
  Variant(std::string_view value) : m_Value(std::string(value)) {}
  Variant(const char* value) : m_Value(std::string(value)) {}
  Variant(List value) : m_Value(std::move(value)) {}
  Variant(Map value) : m_Value(std::move(value)) {}
  explicit Variant(const JsonValue& value);

  // The value itself if it is a bool, int64_t, double, std::string, List or Map; else null.
  template <typename T>
  const T* If() const {
    return std::get_if<T>(&m_Value);
  }
  template <typename T>
  T* If() {
    return std::get_if<T>(&m_Value);
  }
  bool IsNull() const { return m_Value.index() == 0; }

  // The fallback where the value is of another kind. Numbers convert into each other.
  int64_t ToInteger(int64_t fallback = 0) const;
  double ToReal(double fallback = 0) const;
  std::string ToText(std::string_view fallback = {}) const;

  // Null when there is none.
  const Variant& operator[](std::string_view key) const;
  const Variant& operator[](size_t index) const;
  // Adds the member; what is no map becomes one.
  Variant& operator[](std::string_view key);
  void Erase(std::string_view key);
  void Append(Variant entry);  // what is no list becomes one

  bool operator==(const Variant&) const = default;

 private:
  std::variant<std::monostate, bool, int64_t, double, std::string, List, Map> m_Value;
};

template <>
struct TypeFor<Variant> {
  static constexpr ValueType value = BasicType<Variant>(ValueKind::Variant);
};

}  // namespace engine
