#include "economy/offers/IdentifiedPayerAdsSafeZoneProvider.h"

#include "framework/services/Locator.h"

namespace velmora {

void IdentifiedPayerAdsSafeZoneProvider::Initialize(engine::Ref<IContext> context) {
  m_OfferService = context->Services().Get<OfferService>();
  m_SegmentationService = context->Services().Get<AdsProviderSegmentationService>();
  m_Settings = context->Settings().Get<AdsProviderSegmentationSettings>();
  m_ShopUserData = context->UserData().Get<ShopUserData>();
}

bool IdentifiedPayerAdsSafeZoneProvider::IsInSafeZone() const {
  return m_Settings->IsEnabled && m_Settings->EnableInterstitialSegmentation &&
         !m_ShopUserData->IsPayer && m_SegmentationService->IsIdentifiedPayer() &&
         !m_OfferService->WasAnyOfferShowen() && !m_ShopUserData->SpecialOfferSeen &&
         !m_ShopUserData->HotDealOfferSeen;
}

}  // namespace velmora
