#pragma once

#include "economy/offers/OfferSettings.h"
#include "engine/time/DateTime.h"
#include "framework/userdata/DataModuleLoader.h"

namespace velmora {

// Which offers the player has had, and until when.
class OffersData final : public DataModule {
  ENGINE_TYPE(OffersData)
 public:
  struct Offer {
    OfferID Id;
    engine::DateTime End;
    bool WasBought = false;
    void DescribeTo(engine::Fields& fields);
  };

  std::vector<Offer> Offers;
  bool WasAnyShown = false;
  std::int32_t LastShownLevel = 0;
  engine::DateTime HotDealEnd;
};

using OffersDataLoader = VersionedLoader<OffersData>;

}  // namespace velmora
