#include "framework/core/SimpleTable.h"

#include <charconv>
#include <ranges>
#include <stdexcept>

#include "engine/text/Format.h"

namespace velmora {
namespace {

double ToNumber(std::string_view text) {
  const std::string_view digits = text.substr(0, text.find_last_not_of(" \r") + 1);
  double number = 0;
  const char* end = digits.data() + digits.size();
  if (digits.empty() || std::from_chars(digits.data(), end, number).ptr != end) {
    throw std::invalid_argument("\"" + std::string(text) + "\" in a table is no number");
  }
  return number;
}

}  // namespace

std::string FormatSimpleTable(const SimpleTable& table) {
  std::string text;
  for (const auto& [key, value] : table) text += engine::FormatText("{0}\t{1}\n", key, value);
  return text;
}

SimpleTable ParseSimpleTable(std::string_view text) {
  SimpleTable table;
  for (const auto& part : std::views::split(text, '\n')) {
    const std::string_view row(part.begin(), part.end());
    const size_t tab = row.find('\t');
    if (tab == row.npos || row.find('\t', tab + 1) != row.npos) continue;
    table.emplace_back(ToNumber(row.substr(0, tab)), ToNumber(row.substr(tab + 1)));
  }
  return table;
}

}  // namespace velmora
