#include "economy/ShopUserData.h"

namespace velmora {

ENGINE_DESCRIBE(ShopUserData) {
  fields.Add("IsPayer", IsPayer);
  fields.Add("SpecialOfferSeen", SpecialOfferSeen);
  fields.Add("HotDealOfferSeen", HotDealOfferSeen);
}

void ShopUserData::SetPayingUser() {
  if (std::exchange(IsPayer, true)) return;
  MarkAsDirty();
  becamePayer.Emit();
  becamePayer.DisconnectAll();
}

}  // namespace velmora
