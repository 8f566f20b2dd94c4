#pragma once

#include <array>
#include <compare>
#include <cstdint>
#include <functional>
#include <optional>
#include <string>
#include <string_view>

namespace engine {

// A 128-bit id. The default one is empty: all zero.
class Guid {
 public:
  static Guid Random();

  // "6f9619ff-8b86-d011-b42d-00c04fc964ff"; reading takes upper-case letters too.
  std::string ToText() const;
  static std::optional<Guid> Parse(std::string_view text);

  // 22 characters that fit into addresses and file names; the form in stored data.
  std::string ToShortText() const;
  static std::optional<Guid> ParseShort(std::string_view text);

  bool IsEmpty() const { return *this == Guid(); }
  auto operator<=>(const Guid&) const = default;
  size_t Hash() const;

 private:
  std::array<uint8_t, 16> m_Bytes{};
};

}  // namespace engine

template <>
struct std::hash<engine::Guid> {
  size_t operator()(const engine::Guid& guid) const { return guid.Hash(); }
};
