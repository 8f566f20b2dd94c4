#pragma once

#include <cstdint>
#include <string>
#include <string_view>

namespace velmora {

// The same number for the same text on every run, build and device; upper and lower case differ.
// Stored data and message channels rely on it. It reads the UTF-16 code units of the text.
constexpr int32_t GetDeterministicHashCode(std::string_view text) {
  uint32_t lanes[2] = {352654597, 352654597};
  size_t unit = 0;
  const auto add = [&](uint32_t value) {
    uint32_t& lane = lanes[unit++ % 2];
    lane = (lane * 33) ^ value;
  };
  for (size_t i = 0; i < text.size();) {
    const auto first = static_cast<uint8_t>(text[i]);
    const size_t length = first < 0x80 ? 1 : first < 0xE0 ? 2 : first < 0xF0 ? 3 : 4;
    uint32_t code = length == 1 ? first : first & (0xFF >> (length + 1));
    for (size_t k = 1; k < length && i + k < text.size(); ++k) {
      code = (code << 6) | (static_cast<uint8_t>(text[i + k]) & 0x3F);
    }
    i += length;
    if (code >= 0x10000) {
      add(0xD800 + ((code - 0x10000) >> 10));
      add(0xDC00 + ((code - 0x10000) & 0x3FF));
    } else {
      add(code);
    }
  }
  return static_cast<int32_t>(lanes[0] + lanes[1] * 1566083941u);
}

// A text that is compared by its hash: the key of command categories.
class HashString {
 public:
  constexpr HashString(const char* text) : HashString(std::string_view(text)) {}
  constexpr explicit HashString(std::string_view text)
      : m_Text(text), m_Hash(GetDeterministicHashCode(text)) {}

  // The text must outlive this: categories are constants.
  constexpr std::string_view Text() const { return m_Text; }
  constexpr int32_t Hash() const { return m_Hash; }
  friend constexpr bool operator==(const HashString& a, const HashString& b) {
    return a.m_Hash == b.m_Hash;
  }

 private:
  std::string_view m_Text;
  int32_t m_Hash;
};

}  // namespace velmora

template <>
struct std::hash<velmora::HashString> {
  size_t operator()(const velmora::HashString& text) const {
    return static_cast<uint32_t>(text.Hash());
  }
};
