#include "engine/data/EnumNames.h"

#include <charconv>

namespace engine {

std::string IntegerToText(int64_t number) { return std::to_string(number); }

std::optional<int64_t> IntegerFromText(std::string_view text) {
  int64_t number = 0;
  const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), number);
  if (error != std::errc() || end != text.data() + text.size()) return std::nullopt;
  return number;
}

EnumNames::EnumNames(std::string_view listing, int64_t first) {
  // "... [E = Suit, Values = <Suit::Clubs, (Suit)7, (anonymous namespace)::Suit::Hearts>]": a value
  // without a name is printed as a cast.
  listing.remove_prefix(listing.rfind('<') + 1);
  listing = listing.substr(0, listing.rfind('>'));
  for (int64_t value = first; !listing.empty(); ++value) {
    const size_t comma = listing.find(',');
    std::string_view entry = listing.substr(0, comma);
    listing.remove_prefix(comma == std::string_view::npos ? listing.size() : comma + 1);
    const char last = entry.back();
    const size_t colons = entry.rfind("::");
    const size_t cast = entry.rfind(')');
    if (colons == std::string_view::npos || (cast != std::string_view::npos && cast > colons))
      continue;
    if (last != ')') m_Entries.push_back({std::string(entry.substr(colons + 2)), value});
  }
}

std::string_view EnumNames::Find(int64_t value) const {
  for (const Entry& entry : m_Entries) {
    if (entry.value == value) return entry.name;
  }
  return {};
}

std::optional<int64_t> EnumNames::Find(std::string_view name) const {
  for (const Entry& entry : m_Entries) {
    if (entry.name == name) return entry.value;
  }
  return IntegerFromText(name);
}

std::string EnumNames::ToText(int64_t value) const {
  const std::string_view name = Find(value);
  return name.empty() ? std::to_string(value) : std::string(name);
}

}  // namespace engine
