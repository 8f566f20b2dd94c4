#pragma once

#include "economy/rewards/IReward.h"
#include "engine/time/TimeSpan.h"
#include "framework/settings/SettingObject.h"

namespace velmora {

// Another game of ours, and what the player gets for trying it.
struct SlotCrossPromoItemSettings {
  std::string Id;
  std::string PackageName;
  std::string CampaignName;  // under which the store counts who comes from here
  std::string ImageUrl;
  SerializedRewards Rewards;
  std::int32_t RequiredLevel = 0;
  std::int32_t MaxImpressions = 0;
  engine::TimeSpan Duration;            // from the first impression on
  engine::TimeSpan ImpressionCooldown;  // since the latest impression of any game
  bool EnableForPayer = false;
  bool EnableForIdentifiedPayer = false;

  void DescribeTo(engine::Fields& fields);
};

class SlotCrossPromoSettings final : public SettingObject {
  ENGINE_TYPE(SlotCrossPromoSettings)
 public:
  std::vector<SlotCrossPromoItemSettings> PromoItems;  // the first comes first
  std::string GlobalDefaultSprite;                     // for who has no picture yet
  std::int32_t RemoteSpriteDownloadTimeoutMilis = 0;   // that the start waits for the first picture
};

}  // namespace velmora
