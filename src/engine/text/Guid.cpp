#include "engine/text/Guid.h"

#include <openssl/rand.h>

#include <cstring>
#include <stdexcept>

#include "engine/text/Encoding.h"

namespace engine {
namespace {

// Where the text's bytes stand: its first three groups are numbers, kept little-endian.
constexpr std::array<int, 16> kOrder{3, 2, 1, 0, 5, 4, 7, 6, 8, 9, 10, 11, 12, 13, 14, 15};

constexpr bool HasDashBefore(int byte) { return byte == 4 || byte == 6 || byte == 8 || byte == 10; }

int HexDigit(char c) {
  if (c >= '0' && c <= '9') return c - '0';
  if (c >= 'a' && c <= 'f') return c - 'a' + 10;
  if (c >= 'A' && c <= 'F') return c - 'A' + 10;
  return -1;
}

}  // namespace

Guid Guid::Random() {
  Guid guid;
  if (RAND_bytes(guid.m_Bytes.data(), guid.m_Bytes.size()) != 1) {
    throw std::runtime_error("The system gives no random numbers");
  }
  guid.m_Bytes[7] = (guid.m_Bytes[7] & 0x0F) | 0x40;  // version 4: random
  guid.m_Bytes[8] = (guid.m_Bytes[8] & 0x3F) | 0x80;
  return guid;
}

std::string Guid::ToText() const {
  std::string text;
  for (int i = 0; i < 16; ++i) {
    if (HasDashBefore(i)) text += '-';
    text += "0123456789abcdef"[m_Bytes[kOrder[i]] >> 4];
    text += "0123456789abcdef"[m_Bytes[kOrder[i]] & 15];
  }
  return text;
}

std::optional<Guid> Guid::Parse(std::string_view text) {
  if (text.size() != 36) return std::nullopt;
  Guid guid;
  const char* next = text.data();
  for (int i = 0; i < 16; ++i) {
    if (HasDashBefore(i) && *next++ != '-') return std::nullopt;
    const int high = HexDigit(*next++), low = HexDigit(*next++);
    if (high < 0 || low < 0) return std::nullopt;
    guid.m_Bytes[kOrder[i]] = high << 4 | low;
  }
  return guid;
}

std::string Guid::ToShortText() const {
  return ToBase64Url({reinterpret_cast<const char*>(m_Bytes.data()), m_Bytes.size()});
}

std::optional<Guid> Guid::ParseShort(std::string_view text) {
  if (text.size() != 22) return std::nullopt;
  try {
    const std::string bytes = FromBase64Url(text);
    Guid guid;
    std::memcpy(guid.m_Bytes.data(), bytes.data(), guid.m_Bytes.size());
    return guid;
  } catch (const EncodingError&) {
    return std::nullopt;
  }
}

size_t Guid::Hash() const {
  size_t halves[2];
  std::memcpy(halves, m_Bytes.data(), sizeof(halves));
  return halves[0] ^ halves[1] * 31;
}

}  // namespace engine
