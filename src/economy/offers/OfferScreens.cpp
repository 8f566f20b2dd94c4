#include "economy/offers/OfferScreens.h"

namespace velmora {

ENGINE_DESCRIBE(OfferScreen) { OfferScreenBase::DescribeTo(fields); }
ENGINE_DESCRIBE(SpecialOfferScreen) { OfferScreenBase::DescribeTo(fields); }
ENGINE_DESCRIBE(HotDealOfferScreen) { OfferScreenBase::DescribeTo(fields); }
ENGINE_DESCRIBE(InsufficientCoinsScreen) { OfferScreenBase::DescribeTo(fields); }

void SpecialOfferScreen::OnSeen(ShopUserData& shop) {
  if (std::exchange(shop.SpecialOfferSeen, true)) return;
  shop.MarkAsDirty();
}

void HotDealOfferScreen::OnSeen(ShopUserData& shop) {
  if (std::exchange(shop.HotDealOfferSeen, true)) return;
  shop.MarkAsDirty();
}

}  // namespace velmora
