#pragma once

#include "economy/offers/OfferScreenBase.h"
#include "economy/offers/OfferService.h"

namespace velmora {

// One that opened at a level.
class OfferScreen final : public OfferScreenBase<OfferScreen> {
  ENGINE_TYPE(OfferScreen)
};

class SpecialOfferScreen final : public OfferScreenBase<SpecialOfferScreen> {
  ENGINE_TYPE(SpecialOfferScreen)

  void OnSeen(ShopUserData& shop) override;
};

class HotDealOfferScreen final : public OfferScreenBase<HotDealOfferScreen> {
  ENGINE_TYPE(HotDealOfferScreen)

  void OnSeen(ShopUserData& shop) override;
};

// For who can't pay a spin.
class InsufficientCoinsScreen final : public OfferScreenBase<InsufficientCoinsScreen> {
  ENGINE_TYPE(InsufficientCoinsScreen)
};

}  // namespace velmora
