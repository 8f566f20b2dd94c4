#pragma once

#include "engine/time/DateTime.h"
#include "framework/userdata/DataModuleLoader.h"

namespace velmora {

// What the player has seen of another game of ours.
struct SlotCrossPromoPersistentItem {
  std::string Id;
  engine::DateTime ExpireAt;  // none before the first impression
  std::int32_t Impressions = 0;
  bool Rewarded = false;
  // Of the latest impression.
  std::string ImpressionGuid;
  std::string Placement;

  void DescribeTo(engine::Fields& fields);
};

class CrossPromoUserData final : public DataModule {
  ENGINE_TYPE(CrossPromoUserData)
 public:
  // Also those that the settings don't list now: they may come back, and pay only once.
  std::vector<SlotCrossPromoPersistentItem> ActiveItems;
  std::string CurrentItemID;
};

using CrossPromoUserDataLoader = VersionedLoader<CrossPromoUserData>;

}  // namespace velmora
