#pragma once

#include "economy/offers/OfferService.h"
#include "economy/segmentation/AdsProviderSegmentationService.h"
#include "services/ads/SlotsApplovinAdsService.h"

namespace velmora {

// Spares players who will probably pay from ads until they have seen an offer.
class IdentifiedPayerAdsSafeZoneProvider final : public engine::Object,
                                                 public IAdsSafeZoneProvider,
                                                 public IInitializeWithContext<IContext> {
 public:
  void Initialize(engine::Ref<IContext> context) override;
  void DeInitialize() override {}
  bool InBannerSafeZone() override { return IsInSafeZone(); }
  bool InInterstitialSafeZone() override { return IsInSafeZone(); }

 private:
  bool IsInSafeZone() const;

  engine::Ref<OfferService> m_OfferService;
  engine::Ref<AdsProviderSegmentationService> m_SegmentationService;
  engine::Ref<AdsProviderSegmentationSettings> m_Settings;
  engine::Ref<ShopUserData> m_ShopUserData;
};

}  // namespace velmora
