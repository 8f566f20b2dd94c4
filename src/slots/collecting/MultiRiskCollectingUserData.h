#pragma once

#include <vector>

#include "slots/collecting/CollectingUserData.h"

namespace velmora {

// The meter, and how far each house of the city has grown.
class MultiRiskCollectingUserData final : public CollectingUserDataBase {
  ENGINE_TYPE(MultiRiskCollectingUserData)
 public:
  int GamesPlayed() const { return m_GamesPlayed; }
  void RegisterGamePlayed();

  // 0 for a house that was never drawn.
  int GetCollectedItemCurrentLevel(int tier, int item) const;
  void SetCollectedItemsCount(int tier, int item, int level);
  void AddCollectedItemsCount(int tier, int item, int levels);
  void ClearAllCollectedItemCounts();

 private:
  struct LayerCollectedItems {
    std::vector<std::int32_t> CollectedItems;

    void DescribeTo(engine::Fields& fields) { fields.Add("CollectedItems", CollectedItems); }
  };

  std::int32_t m_GamesPlayed = 0;
  std::vector<LayerCollectedItems> m_LayersCollectedItems;
};

}  // namespace velmora
