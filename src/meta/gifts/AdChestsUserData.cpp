#include "meta/gifts/AdChestsUserData.h"

#include <algorithm>

namespace velmora {

ENGINE_DESCRIBE(AdChestsUserData) {
  fields.Add("m_ChestIndex", m_ChestIndex);
  fields.Add("m_LevelIndex", m_LevelIndex);
  fields.Add("m_MysteryChestUnlockedCount", m_MysteryChestUnlockedCount);
  fields.Add("m_Timer", m_Timer);
  fields.Add("m_OpenedChests", m_OpenedChests);
}

bool AdChestsUserData::IsOpened(int chest) const {
  return std::ranges::find(m_OpenedChests, chest) != m_OpenedChests.end();
}

void AdChestsUserData::SetOpened(int chest) {
  m_OpenedChests.push_back(chest);
  ++m_ChestIndex;
  MarkAsDirty();
}

void AdChestsUserData::BeginRow(int level) {
  m_OpenedChests.clear();
  m_ChestIndex = 0;
  m_LevelIndex = level;
  MarkAsDirty();
}

}  // namespace velmora
