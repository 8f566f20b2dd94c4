#include "hub/promo/SlotCrossPromoSettings.h"

namespace velmora {

void SlotCrossPromoItemSettings::DescribeTo(engine::Fields& fields) {
  fields.Add("Id", Id);
  fields.Add("PackageName", PackageName);
  fields.Add("CampaignName", CampaignName);
  fields.Add("ImageUrl", ImageUrl);
  fields.Add("Rewards", Rewards);
  fields.Add("RequiredLevel", RequiredLevel);
  fields.Add("MaxImpressions", MaxImpressions);
  fields.Add("Duration", Duration);
  fields.Add("ImpressionCooldown", ImpressionCooldown);
  fields.Add("EnableForPayer", EnableForPayer);
  fields.Add("EnableForIdentifiedPayer", EnableForIdentifiedPayer);
}

ENGINE_DESCRIBE(SlotCrossPromoSettings) {
  SettingObject::DescribeTo(fields);
  fields.Add("PromoItems", PromoItems);
  fields.Add("GlobalDefaultSprite", GlobalDefaultSprite);
  fields.Add("RemoteSpriteDownloadTimeoutMilis", RemoteSpriteDownloadTimeoutMilis);
}

}  // namespace velmora
