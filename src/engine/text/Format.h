#pragma once

#include <concepts>
#include <cstdint>
#include <span>
#include <stdexcept>
#include <string>
#include <string_view>
#include <variant>

// Number formats and text patterns as the game's texts and settings write them, always with "," for
// groups and "." for decimals.
//
//   FormatText("{0:0.00}* of {1}", 1.5, name)   // "1.50* of ..."
//   FormatNumber(1234567, "N0")                 // "1,234,567"
//
// A format is a letter with a count of digits: N (groups), F (no groups), P (percent), both with
// two decimals by default, D (leading zeros), X (hexadecimal); or a picture of the number, where 0
// is a digit, # a digit if it matters, "0,0" asks for groups, % for percent, and "\" or quotes keep
// a character as it is: "0.##", "#,0", "0.0%", "0x". Without a format a number shows the digits it
// has. Halves are rounded away from zero.
namespace engine {

// A pattern that is malformed or asks for a value that isn't there.
class FormatError : public std::invalid_argument {
 public:
  using std::invalid_argument::invalid_argument;
};

// A value for a pattern: a number, a flag ("True"), a text, or anything with ToText().
class FormatValue {
 public:
  FormatValue(bool value) : m_Value(value ? "True" : "False") {}
  FormatValue(std::signed_integral auto value) : m_Value(static_cast<int64_t>(value)) {}
  FormatValue(std::unsigned_integral auto value) : m_Value(static_cast<uint64_t>(value)) {}
  FormatValue(float value) : m_Value(value) {}
  FormatValue(double value) : m_Value(value) {}
  FormatValue(std::convertible_to<std::string_view> auto const& value)
      : m_Value(std::string(std::string_view(value))) {}
  template <typename T>
    requires requires(const T& value) { std::string(value.ToText()); }
  FormatValue(const T& value) : m_Value(std::string(value.ToText())) {}

  std::string ToText(std::string_view format) const;

 private:
  std::variant<int64_t, uint64_t, float, double, std::string> m_Value;
};

std::string FormatNumber(FormatValue number, std::string_view format = "");

// Places are "{0}", "{1:N0}" or "{2,8:0.00}", where 8 is a width, negative for text on the left;
// "{{" and "}}" are braces.
std::string FillPattern(std::string_view pattern, std::span<const FormatValue> values);

template <typename... Values>
std::string FormatText(std::string_view pattern, const Values&... values) {
  if constexpr (sizeof...(Values) == 0) {
    return FillPattern(pattern, {});
  } else {
    const FormatValue list[] = {values...};
    return FillPattern(pattern, list);
  }
}

}  // namespace engine
