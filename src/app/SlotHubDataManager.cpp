#include "app/SlotHubDataManager.h"

#include "economy/boosters/BoostersDataModule.h"
#include "economy/CurrencyData.h"
#include "economy/levels/PlayerBetsModule.h"
#include "economy/offers/OffersData.h"
#include "economy/segmentation/PayerTierService.h"
#include "economy/segmentation/SegmentationData.h"
#include "economy/ShopUserData.h"
#include "framework/tutorials/TutorialUserData.h"
#include "hub/promo/CrossPromoUserData.h"
#include "meta/city/CityBlueprintUserData.h"
#include "meta/gifts/AdChestsUserData.h"
#include "meta/gifts/DailyRewardsUserData.h"
#include "meta/gifts/PiggyBankUserData.h"
#include "meta/jigsaw/JigsawPuzzleUserData.h"
#include "meta/minigames/MiniGamesUserData.h"
#include "services/analytics/StatisticsService.h"
#include "services/player/CommonUserData.h"
#include "services/player/SessionData.h"
#include "slots/runtime/scripted/SlotUserData.h"

namespace velmora {

void SlotHubDataManager::OnInitialize() {
  AddLoader("CommonData", engine::Make<CommonUserDataLoader>());
  AddLoader("Currencies", engine::Make<CurrencyDataLoader>());
  AddLoader("Shop", engine::Make<ShopUserDataLoader>());
  AddLoader("Offers", engine::Make<OffersDataLoader>());
  AddLoader("Statistic", engine::Make<StatisticDataLoader>());
  AddLoader("PayerTier", engine::Make<PayerTierDataLoader>());
  AddLoader("SessionData", engine::Make<SessionDataLoader>());
  AddLoader(SlotUserData::kModuleId, engine::Make<SlotUserDataLoader>());
  AddLoader(PlayerBetsModule::kModuleId, engine::Make<PlayerBetsDataLoader>());
  AddLoader(BoostersDataModule::kModuleId, engine::Make<BoostersDataLoader>());
  AddLoader(SegmentationData::kModuleId, engine::Make<SegmentationDataLoader>());
  AddLoader("TutorialData", engine::Make<TutorialUserDataLoader>());
  AddLoader(MiniGamesUserData::kModuleId, engine::Make<MiniGamesUserDataLoader>());
  AddLoader(AdChestsUserData::kModuleId, engine::Make<AdChestsUserDataLoader>());
  AddLoader(PiggyBankUserData::kModuleId, engine::Make<PiggyBankUserDataLoader>());
  AddLoader(DailyRewardsUserData::kModuleId, engine::Make<DailyRewardsUserDataLoader>());
  AddLoader(CityBlueprintUserData::kModuleId, engine::Make<CityBlueprintUserDataLoader>());
  AddLoader(JigsawPuzzleUserData::kModuleId, engine::Make<JigsawPuzzleUserDataLoader>());
  AddLoader("CrossPromo", engine::Make<CrossPromoUserDataLoader>());
}

}  // namespace velmora
