#include "app/SlotHubDataManager.h"

#include "economy/CurrencyData.h"
#include "economy/ShopUserData.h"
#include "services/player/CommonUserData.h"
#include "services/player/SessionData.h"
#include "slots/runtime/bets/PlayerBetsModule.h"
#include "slots/runtime/boosters/BoostersDataModule.h"
#include "slots/runtime/MiniGamesUserData.h"
#include "slots/runtime/segmentation/SegmentationData.h"
#include "slots/runtime/SlotUserData.h"
#include "tutorials/TutorialUserData.h"

namespace velmora {

void SlotHubDataManager::OnInitialize() {
  AddLoader("CommonData", engine::Make<CommonUserDataLoader>());
  AddLoader("Currencies", engine::Make<CurrencyDataLoader>());
  AddLoader("Shop", engine::Make<ShopUserDataLoader>());
  AddLoader("SessionData", engine::Make<SessionDataLoader>());
  AddLoader(SlotUserData::kModuleId, engine::Make<SlotUserDataLoader>());
  AddLoader(PlayerBetsModule::kModuleId, engine::Make<PlayerBetsDataLoader>());
  AddLoader(BoostersDataModule::kModuleId, engine::Make<BoostersDataLoader>());
  AddLoader(SegmentationData::kModuleId, engine::Make<SegmentationDataLoader>());
  AddLoader("TutorialData", engine::Make<TutorialUserDataLoader>());
  AddLoader(MiniGamesUserData::kModuleId, engine::Make<MiniGamesUserDataLoader>());
}

}  // namespace velmora
