#pragma once

#include "engine/time/TimeSpan.h"
#include "framework/settings/SettingsCollection.h"
#include "services/player/SessionData.h"

namespace velmora {

// What is offered to a player without coins.
enum class InsufficientCoinsOfferType { Shop = 0, Minigame = 1, AdChest = 2, OffersOrPiggy = 3 };

struct SpecialOfferLevelShow {
  SpecialOfferType Type = SpecialOfferType::HotDeal;
  std::int32_t Level = 0;
  void DescribeTo(engine::Fields& fields);
};

// Which offers the player sees, and when. They are fields of the settings that all slots share.
class OfferRulesSettings : public SettingsCollection {
 public:
  void DescribeTo(engine::Fields& fields);

  engine::TimeSpan HotDealTimeLimit;
  std::vector<InsufficientCoinsOfferType> InsufficientCoinsOffersOrder = {
      InsufficientCoinsOfferType::Shop};
  bool EnableHotAndSpecialDeal = true;
  bool AlwaysShowSpecialOffers = false;
  engine::TimeSpan SpecialOfferViewSafeZone;
  float HotDealProbability = 0.7f;
  float SpecialOfferProbability = 0.7f;
  std::vector<SpecialOfferLevelShow> SpecialOfferLevelShows;
  bool ShowHotDealEvenIfNotActive = false;
  float OffersMainMenuShowChance = 1;
};

}  // namespace velmora
