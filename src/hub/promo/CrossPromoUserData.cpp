#include "hub/promo/CrossPromoUserData.h"

namespace velmora {

void SlotCrossPromoPersistentItem::DescribeTo(engine::Fields& fields) {
  fields.Add("Id", Id);
  fields.Add("ExpireAt", ExpireAt);
  fields.Add("Impressions", Impressions);
  fields.Add("Rewarded", Rewarded);
  fields.Add("ImpressionGuid", ImpressionGuid);
  fields.Add("Placement", Placement);
}

ENGINE_DESCRIBE(CrossPromoUserData) {
  fields.Add("ActiveItems", ActiveItems);
  fields.Add("CurrentItemID", CurrentItemID);
}

}  // namespace velmora
