#include "engine/text/Decimal.h"

#include <algorithm>

namespace engine {

void Decimal::Read(const char* text, const char* end) {
  const char* exponent = std::find(text, end, 'e');
  bool hasPoint = false;
  for (const char* c = text; c != exponent; ++c) {
    if (*c == '-') m_IsNegative = true;
    if (*c == '.') hasPoint = true;
    if (*c < '0' || *c > '9') continue;
    m_Digits += *c;
    if (!hasPoint) ++m_Point;
  }
  int shift = 0;
  if (exponent != end) std::from_chars(exponent + (exponent[1] == '+' ? 2 : 1), end, shift);
  m_Point += shift;
  Trim();
}

void Decimal::Trim() {
  const size_t first = std::min(m_Digits.find_first_not_of('0'), m_Digits.size());
  m_Digits.erase(0, first);
  m_Point -= static_cast<int>(first);
  m_Digits.erase(m_Digits.find_last_not_of('0') + 1);
}

void Decimal::Round(int decimals) {
  const int kept = m_Point + decimals;
  if (kept >= static_cast<int>(m_Digits.size())) return;
  const bool up = kept >= 0 && m_Digits[kept] >= '5';
  m_Digits.resize(std::max(kept, 0));
  if (up) {
    m_Digits.insert(0, 1, '0');  // room for 9.99 -> 10
    ++m_Point;
    size_t i = m_Digits.size() - 1;
    while (m_Digits[i] == '9') m_Digits[i--] = '0';
    ++m_Digits[i];
  }
  Trim();
}

std::string Decimal::Integer() const {
  if (m_Digits.empty() || m_Point <= 0) return "";
  std::string text = m_Digits.substr(0, m_Point);
  text.append(m_Point - text.size(), '0');
  return text;
}

std::string Decimal::Fraction() const {
  if (m_Digits.empty() || m_Point >= static_cast<int>(m_Digits.size())) return "";
  return std::string(std::max(-m_Point, 0), '0') + m_Digits.substr(std::max(m_Point, 0));
}

}  // namespace engine
