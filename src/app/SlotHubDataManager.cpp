#include "app/SlotHubDataManager.h"

#include "economy/boosters/BoostersDataModule.h"
#include "economy/CurrencyData.h"
#include "economy/levels/PlayerBetsModule.h"
#include "economy/segmentation/SegmentationData.h"
#include "economy/ShopUserData.h"
#include "meta/minigames/MiniGamesUserData.h"
#include "services/player/CommonUserData.h"
#include "services/player/SessionData.h"
#include "slots/runtime/scripted/SlotUserData.h"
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
