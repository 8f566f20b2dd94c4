#pragma once

#include <charconv>
#include <string>

namespace engine {

// A number by its decimal digits, so that 1.005 is rounded as people read it. Only for formats.
class Decimal {
 public:
  template <typename T>
  explicit Decimal(T number) {
    // The shortest digits that tell this number from its neighbours, such as "-1.25e+01".
    char text[32];
    if constexpr (std::is_floating_point_v<T>) {
      Read(text,
           std::to_chars(text, text + sizeof(text), number, std::chars_format::scientific).ptr);
    } else {
      Read(text, std::to_chars(text, text + sizeof(text), number).ptr);
    }
  }

  void TimesTenTo(int exponent) { m_Point += exponent; }
  void Round(int decimals);  // halves away from zero

  bool IsNegative() const { return m_IsNegative && !m_Digits.empty(); }
  std::string Integer() const;   // no leading zeros: empty below 1
  std::string Fraction() const;  // no trailing zeros

 private:
  void Read(const char* text, const char* end);
  void Trim();

  bool m_IsNegative = false;
  std::string m_Digits;  // empty for 0; neither begins nor ends with 0
  int m_Point = 0;       // digits before the decimal point; may be negative
};

}  // namespace engine
