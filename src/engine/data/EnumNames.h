#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <string_view>
#include <type_traits>
#include <utility>
#include <vector>

namespace engine {

std::string IntegerToText(int64_t number);
// Empty: the text is no whole number.
std::optional<int64_t> IntegerFromText(std::string_view text);

// The names of an enum class's values from -1 to 62, taken from the compiler: nothing has to be
// written for it.
//
//   EnumName(Suit::Hearts)          // "Hearts"; the number as text where there is no name
//   EnumFromName<Suit>("Hearts")    // empty where there is none; takes numbers as text too
class EnumNames {
 public:
  struct Entry {
    std::string name;
    int64_t value;
  };

  // `listing`: how the compiler prints a pack of the values from `first` on.
  EnumNames(std::string_view listing, int64_t first);

  std::string_view Find(int64_t value) const;  // empty: no name
  std::optional<int64_t> Find(std::string_view name) const;
  std::string ToText(int64_t value) const;
  const std::vector<Entry>& Entries() const { return m_Entries; }

 private:
  std::vector<Entry> m_Entries;
};

template <typename E, E... Values>
const char* EnumListing() {
  return __PRETTY_FUNCTION__;
}

template <typename E>
  requires std::is_enum_v<E>
const EnumNames& NamesOf() {
  static constexpr int64_t kFirst = std::is_signed_v<std::underlying_type_t<E>> ? -1 : 0;
  static const EnumNames names = []<size_t... I>(std::index_sequence<I...>) {
    return EnumNames(EnumListing<E, static_cast<E>(static_cast<int64_t>(I) + kFirst)...>(), kFirst);
  }(std::make_index_sequence<64>());
  return names;
}

template <typename E>
std::string EnumName(E value) {
  return NamesOf<E>().ToText(static_cast<int64_t>(value));
}

template <typename E>
std::optional<E> EnumFromName(std::string_view name) {
  const auto value = NamesOf<E>().Find(name);
  return value ? std::optional(static_cast<E>(*value)) : std::nullopt;
}

}  // namespace engine
