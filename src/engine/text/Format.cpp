#include "engine/text/Format.h"

#include <fmt/format.h>

#include <algorithm>
#include <cctype>
#include <charconv>
#include <cmath>
#include <optional>
#include <vector>

#include "engine/text/Decimal.h"

namespace engine {
namespace {

std::string Grouped(std::string digits) {
  for (int i = static_cast<int>(digits.size()) - 3; i > 0; i -= 3) digits.insert(i, 1, ',');
  return digits;
}

std::string AtLeast(size_t count, std::string digits) {
  return digits.size() < count ? std::string(count - digits.size(), '0') + digits : digits;
}

std::string Sign(const Decimal& number) { return number.IsNegative() ? "-" : ""; }

std::string Plain(const Decimal& number) {
  const std::string fraction = number.Fraction();
  return Sign(number) + AtLeast(1, number.Integer()) + (fraction.empty() ? "" : "." + fraction);
}

// N2, F0, P1.
std::string Fixed(Decimal number, char letter, int decimals) {
  if (letter == 'P') number.TimesTenTo(2);
  number.Round(decimals);
  std::string integer = AtLeast(1, number.Integer());
  if (letter != 'F') integer = Grouped(std::move(integer));
  std::string fraction = number.Fraction();
  fraction.resize(decimals, '0');
  return Sign(number) + integer + (decimals ? "." + fraction : "") + (letter == 'P' ? "%" : "");
}

// "#,0.##x": places for digits among characters that stay.
class Picture {
 public:
  explicit Picture(std::string_view text) {
    for (size_t i = 0; i < text.size(); ++i) {
      const char c = text[i];
      if (c == '\\' && i + 1 < text.size()) {
        m_Parts.push_back({Kind::Character, text[++i]});
      } else if (c == '\'' || c == '"') {
        while (++i < text.size() && text[i] != c) m_Parts.push_back({Kind::Character, text[i]});
      } else if (c == '0' || c == '#') {
        AddPlace(c == '0');
      } else if (c == '.') {
        BeginDecimals();
      } else if (c == ',') {
        m_HasGroups = true;
      } else {
        if (c == '%') m_IsPercent = true;
        m_Parts.push_back({Kind::Character, c});
      }
    }
  }

  std::string Fill(Decimal number) const {
    if (m_IsPercent) number.TimesTenTo(2);
    number.Round(m_Decimals);
    std::string integer = AtLeast(m_FewestIntegers, number.Integer());
    if (m_HasGroups) integer = Grouped(std::move(integer));
    std::string fraction = number.Fraction();
    if (fraction.size() < m_FewestDecimals) fraction.resize(m_FewestDecimals, '0');

    std::string result = Sign(number);
    size_t decimal = 0;
    for (const Part& part : m_Parts) {
      switch (part.kind) {
        case Kind::Character:
          result += part.character;
          break;
        case Kind::Integer:
          result += integer;
          break;
        case Kind::Point:
          result += fraction.empty() ? "" : ".";
          break;
        case Kind::Decimal:
          if (decimal < fraction.size()) result += fraction[decimal++];
          break;
      }
    }
    return result;
  }

 private:
  enum class Kind { Character, Integer, Point, Decimal };
  struct Part {
    Kind kind;
    char character = 0;
  };

  void AddPlace(bool isNeeded) {
    if (m_HasPoint) {
      m_Parts.push_back({Kind::Decimal});
      ++m_Decimals;
      if (isNeeded) m_FewestDecimals = m_Decimals;
    } else {
      // All digits before the point stand at the first place.
      if (!m_HasInteger) m_Parts.push_back({Kind::Integer});
      m_HasInteger = true;
      if (isNeeded || m_FewestIntegers > 0) ++m_FewestIntegers;
    }
  }

  void BeginDecimals() {
    if (m_HasPoint) return;
    if (!m_HasInteger) m_Parts.push_back({Kind::Integer});
    m_Parts.push_back({Kind::Point});
    m_HasPoint = true;
  }

  std::vector<Part> m_Parts;
  size_t m_FewestIntegers = 0;
  size_t m_FewestDecimals = 0;
  int m_Decimals = 0;
  bool m_HasInteger = false;
  bool m_HasPoint = false;
  bool m_HasGroups = false;
  bool m_IsPercent = false;
};

// "N2" -> 2; -1: no digits; empty: it is a picture.
std::optional<int> DigitsOfLetterFormat(std::string_view format) {
  if (format.empty() || !std::isalpha(static_cast<unsigned char>(format[0]))) return std::nullopt;
  if (format.size() == 1) return -1;
  int digits = 0;
  const char* end = format.data() + format.size();
  const auto [rest, error] = std::from_chars(format.data() + 1, end, digits);
  if (error != std::errc() || rest != end || digits > 99) return std::nullopt;
  return digits;
}

template <typename T>
std::string FormatAs(T number, std::string_view format) {
  if constexpr (std::is_floating_point_v<T>) {
    if (std::isnan(number)) return "NaN";
    if (std::isinf(number)) return number < 0 ? "-Infinity" : "Infinity";
  }
  const Decimal decimal(number);
  if (format.empty()) return Plain(decimal);
  const std::optional<int> digits = DigitsOfLetterFormat(format);
  if (!digits) return Picture(format).Fill(decimal);
  const char letter = static_cast<char>(std::toupper(static_cast<unsigned char>(format[0])));
  switch (letter) {
    case 'N':
    case 'F':
    case 'P':
      return Fixed(decimal, letter, *digits < 0 ? 2 : *digits);
    case 'G':
      return Plain(decimal);
    case 'D':
      if constexpr (!std::is_integral_v<T>) break;
      return Sign(decimal) + AtLeast(std::max(*digits, 1), decimal.Integer());
    case 'X':
      if constexpr (std::is_integral_v<T>) {
        const auto bits = static_cast<uint64_t>(number);
        return AtLeast(std::max(*digits, 1),
                       format[0] == 'X' ? fmt::format("{:X}", bits) : fmt::format("{:x}", bits));
      }
      break;
  }
  throw FormatError(fmt::format("\"{}\" is no format for {}", format, number));
}

// Reads a whole number and moves on.
int ReadNumber(std::string_view& text, std::string_view pattern) {
  int number = 0;
  const auto [rest, error] = std::from_chars(text.data(), text.data() + text.size(), number);
  if (error != std::errc()) throw FormatError(fmt::format("\"{}\" has a malformed place", pattern));
  text.remove_prefix(rest - text.data());
  return number;
}

// Of "{1,8:0.00}" what stands behind the opening brace.
std::string FillPlace(std::string_view place, std::string_view pattern,
                      std::span<const FormatValue> values) {
  const int index = ReadNumber(place, pattern);
  if (index < 0 || index >= static_cast<int>(values.size())) {
    throw FormatError(fmt::format("\"{}\" asks for value {} of {}", pattern, index, values.size()));
  }
  int width = 0;
  if (place.starts_with(',')) {
    place.remove_prefix(1);
    place.remove_prefix(std::min(place.find_first_not_of(' '), place.size()));
    width = ReadNumber(place, pattern);
  }
  if (!place.empty() && place[0] != ':') {
    throw FormatError(fmt::format("\"{}\" has a malformed place", pattern));
  }
  const std::string text = values[index].ToText(place.empty() ? place : place.substr(1));
  return width < 0 ? fmt::format("{:<{}}", text, -width) : fmt::format("{:>{}}", text, width);
}

}  // namespace

std::string FormatValue::ToText(std::string_view format) const {
  return std::visit(
      [&]<typename T>(const T& value) {
        if constexpr (std::is_same_v<T, std::string>) {
          return value;
        } else {
          return FormatAs(value, format);
        }
      },
      m_Value);
}

std::string FormatNumber(FormatValue number, std::string_view format) {
  return number.ToText(format);
}

std::string FillPattern(std::string_view pattern, std::span<const FormatValue> values) {
  std::string result;
  for (size_t i = 0; i < pattern.size(); ++i) {
    const char c = pattern[i];
    if (c != '{' && c != '}') {
      result += c;
    } else if (i + 1 < pattern.size() && pattern[i + 1] == c) {
      result += c;
      ++i;
    } else {
      const size_t end = pattern.find('}', i);
      if (c == '}' || end == pattern.npos) {
        throw FormatError(fmt::format("\"{}\" has a single brace", pattern));
      }
      result += FillPlace(pattern.substr(i + 1, end - i - 1), pattern, values);
      i = end;
    }
  }
  return result;
}

}  // namespace engine
