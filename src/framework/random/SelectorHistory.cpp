/*
 * Collects the ids of opened groups until an item's id closes the record, and keeps the newest
 * records up to the set length.
 */
#include "framework/random/SelectorHistory.h"

#include <algorithm>

namespace velmora {

bool SelectionRecord::IsKey(int key) const { return std::ranges::find(keys, key) != keys.end(); }

void SelectorHistory::LogItemSelection(int itemId, bool asParent) {
  m_OpenGroups.keys.push_back(itemId);
  if (asParent) return;
  // Groups 7 and 9, then item 3, make the record 7, 9, 3; the exchange leaves m_OpenGroups empty
  // for the next pick.
  m_Records.push_back(std::exchange(m_OpenGroups, {}));
  if (m_Records.size() > m_Length) m_Records.pop_front();
}

std::vector<SelectionRecord> SelectorHistory::GetSelectionHistory(int length) const {
  if (length == -1) return {m_Records.begin(), m_Records.end()};
  if (length < 0) throw std::invalid_argument("a history has no negative length");
  const std::size_t count = std::min<std::size_t>(length, m_Records.size());
  return {m_Records.rbegin(), m_Records.rbegin() + count};
}

}  // namespace velmora
