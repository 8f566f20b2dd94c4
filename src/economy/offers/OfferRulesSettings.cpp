#include "economy/offers/OfferRulesSettings.h"

namespace velmora {

void SpecialOfferLevelShow::DescribeTo(engine::Fields& fields) {
  fields.Add("Type", Type);
  fields.Add("Level", Level);
}

void OfferRulesSettings::DescribeTo(engine::Fields& fields) {
  SettingsCollection::DescribeTo(fields);
  fields.Add("HotDealTimeLimit", HotDealTimeLimit);
  fields.Add("InsufficientCoinsOffersOrder", InsufficientCoinsOffersOrder);
  fields.Add("EnableHotAndSpecialDeal", EnableHotAndSpecialDeal);
  fields.Add("AlwaysShowSpecialOffers", AlwaysShowSpecialOffers);
  fields.Add("SpecialOfferViewSafeZone", SpecialOfferViewSafeZone);
  fields.Add("HotDealProbability", HotDealProbability);
  fields.Add("SpecialOfferProbability", SpecialOfferProbability);
  fields.Add("SpecialOfferLevelShows", SpecialOfferLevelShows);
  fields.Add("ShowHotDealEvenIfNotActive", ShowHotDealEvenIfNotActive);
  fields.Add("OffersMainMenuShowChance", OffersMainMenuShowChance);
}

}  // namespace velmora
