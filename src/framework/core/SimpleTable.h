#pragma once

#include <string>
#include <string_view>
#include <utility>
#include <vector>

namespace velmora {

// Two columns of numbers in one text, as settings hold them: "1<tab>0.5<newline>2<tab>0.75".
using SimpleTable = std::vector<std::pair<double, double>>;

std::string FormatSimpleTable(const SimpleTable& table);
// Leaves out rows that have no two columns. Throws where a column is no number.
SimpleTable ParseSimpleTable(std::string_view text);

}  // namespace velmora
