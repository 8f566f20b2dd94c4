#include "app/SettingsManager.h"

#include "app/ScreenSettings.h"
#include "economy/boosters/BoosterSettings.h"
#include "economy/CurrencySettings.h"
#include "economy/offers/OfferSettings.h"
#include "economy/PrefsSettings.h"
#include "economy/segmentation/PayerTierSettings.h"
#include "economy/segmentation/SegmentationSettings.h"
#include "economy/shop/ShopProductSettings.h"
#include "framework/audio/AudioSystemSettings.h"
#include "framework/scenes/SceneSetting.h"
#include "framework/tutorials/TutorialSettings.h"
#include "hub/games/HubGameModuleSettingsCollection.h"
#include "hub/promo/SlotCrossPromoSettings.h"
#include "meta/city/CityBlueprintSettings.h"
#include "meta/gifts/ModulesSettings.h"
#include "meta/jigsaw/JigsawPuzzleSettings.h"
#include "meta/minigames/MiniGameSettings.h"
#include "services/ads/AdsSettings.h"
#include "services/analytics/AnalyticsSettings.h"
#include "services/delivery/SlotAssetDeliverySettings.h"
#include "services/notifications/NotificationsSettings.h"
#include "services/performance/DebugSettings.h"
#include "services/player/GeneralSettings.h"
#include "services/VibrationService.h"
#include "slots/outcome/GeneralSlotSettings.h"
#include "tutorials/DialogSettings.h"

namespace velmora {

ENGINE_DESCRIBE(SettingsManager) { BaseSettingsManager::DescribeTo(fields); }

void SettingsManager::OnInitialize() {
  ConstructSettings<GeneralSettings>("GeneralSettings");
  ConstructSettings<GeneralSlotSettings>("GeneralSlotSettings");
  ConstructSettings<DebugSettings>("DebugSettings");
  ConstructSettings<ScreenSettings>("ScreenSettings");
  ConstructSettings<AudioSystemSettings>("Music");
  ConstructSettings<CurrencySettingsCollection>("CurrencySettings");
  ConstructSettings<SceneSettingsCollection>("Scenes");
  ConstructSettings<SlotAssetDeliverySettingsCollection>("AssetDelivery");
  ConstructSettings<HubGameModuleSettingsCollection>("HubGames");
  ConstructSettings<MetaGameModuleSettingsCollection>("MetaGames");
  ConstructSettings<VibrationProfileSettingsCollection>("VibrationPlatformProfiles");
  ConstructSettings<PrefsSettings>("PrefsSettings");
  ConstructSettings<BoostersSettings>("Boosters");
  ConstructSettings<SegmentationSettings>("UserSegmentation");
  ConstructSettings<AdsSettings>("Ads");
  ConstructSettings<AnalyticsSettingsCollection>("Analytics");
  // Above all that name its products: settings are checked in this order.
  ConstructSettings<CoreShopSettingCollection>("Shop");
  ConstructSettings<PayerTierCollectionSettings>("PayerTier");
  ConstructSettings<OffersSettingsCollection>("Offers");
  ConstructSettings<ModulesSettings>("Modules");
  ConstructSettings<TutorialSettingsCollection>("Tutorials");
  ConstructSettings<DialogSettingsCollection>("Dialogs");
  ConstructSettings<MiniGameSettingCollection>("MiniGameSettings");
  ConstructSettings<CityBlueprintSettings>("CityBlueprints");
  ConstructSettings<JigsawPuzzleSettings>("JigsawPuzzleSettings");
  ConstructSettings<NotificationsSettings>("NotificationSettings");
  ConstructSettings<SlotCrossPromoSettings>("CrossPromo");
}

}  // namespace velmora
