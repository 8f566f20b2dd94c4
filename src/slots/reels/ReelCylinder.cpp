#include "slots/reels/ReelCylinder.h"

namespace velmora {

ReelCylinder::ReelCylinder(int rows, std::vector<std::int32_t> passing)
    : m_Result(rows), m_Passing(std::move(passing)), m_AnySymbol(0, m_Passing.size() - 1) {
  SetSymbols({});
}

void ReelCylinder::SetSymbols(std::span<const ReelSymbol> column) {
  for (std::size_t row = 0; row < m_Result.size(); ++row) {
    const bool isGiven = row < column.size() && column[row].index >= 0;
    m_Result[row] = isGiven ? column[row] : GetFillerSymbol();
  }
}

void ReelCylinder::StartSpin(std::span<const ReelSymbol> shown) {
  m_Upcoming.assign(shown.rbegin(), shown.rend());
  for (ReelSymbol& symbol : m_Upcoming) {
    if (std::ranges::count(m_Passing, symbol.index) == 0) symbol = GetFillerSymbol();
  }
}

void ReelCylinder::BringInResult(bool reversed) {
  if (reversed) {
    m_Upcoming.assign(m_Result.begin(), m_Result.end());
  } else {
    m_Upcoming.assign(m_Result.rbegin(), m_Result.rend());
  }
}

ReelSymbol ReelCylinder::GetNextSymbol() {
  if (m_Upcoming.empty()) return GetFillerSymbol();
  ReelSymbol symbol = std::move(m_Upcoming.back());
  m_Upcoming.pop_back();
  return symbol;
}

}  // namespace velmora
