#include "slots/collecting/MultiRiskCollectingUserData.h"

namespace velmora {

ENGINE_DESCRIBE(MultiRiskCollectingUserData) {
  CollectingUserDataBase::DescribeTo(fields);
  fields.Add("m_GamesPlayed", m_GamesPlayed);
  fields.Add("m_LayersCollectedItems", m_LayersCollectedItems);
}

void MultiRiskCollectingUserData::RegisterGamePlayed() {
  ++m_GamesPlayed;
  MarkAsDirty();
}

int MultiRiskCollectingUserData::GetCollectedItemCurrentLevel(int tier, int item) const {
  if (tier >= std::ssize(m_LayersCollectedItems)) return 0;
  const std::vector<std::int32_t>& items = m_LayersCollectedItems[tier].CollectedItems;
  return item < std::ssize(items) ? items[item] : 0;
}

void MultiRiskCollectingUserData::SetCollectedItemsCount(int tier, int item, int level) {
  if (tier >= std::ssize(m_LayersCollectedItems)) m_LayersCollectedItems.resize(tier + 1);
  std::vector<std::int32_t>& items = m_LayersCollectedItems[tier].CollectedItems;
  if (item >= std::ssize(items)) items.resize(item + 1);
  items[item] = level;
  MarkAsDirty();
}

void MultiRiskCollectingUserData::AddCollectedItemsCount(int tier, int item, int levels) {
  SetCollectedItemsCount(tier, item, GetCollectedItemCurrentLevel(tier, item) + levels);
}

void MultiRiskCollectingUserData::ClearAllCollectedItemCounts() {
  m_LayersCollectedItems.clear();
  MarkAsDirty();
}

}  // namespace velmora
