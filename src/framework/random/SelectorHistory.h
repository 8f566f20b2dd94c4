#pragma once

#include <any>
#include <deque>
#include <stdexcept>
#include <vector>

namespace velmora {

// One pick: the ids of the groups it went through, outermost first, and of the item.
struct SelectionRecord {
  std::vector<int> keys;

  // Whether the id is the item's or that of a group it came from.
  bool IsKey(int key) const;
};

// The latest picks of a tree of selectors.
class SelectorHistory {
 public:
  explicit SelectorHistory(std::size_t length) : m_Length(length) {}

  // A group is logged as a parent: what is logged next was picked inside it.
  void LogItemSelection(int itemId, bool asParent);

  // The newest `length` picks, newest first; -1: all of them, oldest first.
  std::vector<SelectionRecord> GetSelectionHistory(int length) const;

 private:
  std::size_t m_Length;
  std::deque<SelectionRecord> m_Records;
  SelectionRecord m_OpenGroups;
};

// Gives ids to the entries of a tree of selectors. Equal items share one.
class SelectorItemIdProvider {
 public:
  template <typename T>
  int GetId(const T& item) {
    for (const auto& [known, id] : m_Register) {
      if (const T* same = std::any_cast<T>(&known); same && *same == item) return id;
    }
    m_Register.emplace_back(item, NewId());
    return m_LastId;
  }
  // For a group: never shared.
  int NewId() { return ++m_LastId; }

 private:
  int m_LastId = 0;
  std::vector<std::pair<std::any, int>> m_Register;
};

}  // namespace velmora
