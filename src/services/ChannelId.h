#pragma once

#include "framework/messages/Messages.h"

namespace velmora {

struct CurrencyValue;
template <typename T>
class SettingsID;

struct OfferImpressionEventData;
struct OfferPurchaseEventData;
struct ProductPurchaseCommandData;
class ShopProductSettings;

// Messages that concern the whole application.
struct ChannelId {
  static constexpr MessageChannel<> KEY_SERVICE_ENABLE{"KEY_SERVICE_ENABLE"};
  static constexpr MessageChannel<> AD_INTERSTITIAL_CLOSED{"AD_INTERSTITIAL_CLOSED"};
  static constexpr MessageChannel<> QUEST_OPEN_QUESTS_SCREEN{"QUEST_OPEN_QUESTS_SCREEN"};
  // What was spent for experience; the sign doesn't matter.
  static constexpr MessageChannel<CurrencyValue> SPENT_EXP_GOLD{"SPENT_EXP_GOLD"};
  static constexpr MessageChannel<> ON_SLOT_LEFT{"ON_SLOT_LEFT"};
  static constexpr MessageChannel<> ON_SLOT_ENTER{"ON_SLOT_ENTER"};
  static constexpr MessageChannel<> ON_META_SHOW_FROM_SLOT{"ON_META_SHOW_FROM_SLOT"};
  static constexpr MessageChannel<> ON_HARDWARE_BACK_PRESSED{"ON_HARDWARE_BACK_PRESSED"};
  static constexpr MessageChannel<> ON_APP_RESUME{"ON_APP_RESUME"};
  static constexpr MessageChannel<> ON_CITY_BLEUPRINTS_ENTER{"ON_CITY_BLEUPRINTS_ENTER"};
  static constexpr MessageChannel<> ON_CITY_BLEUPRINTS_LEFT{"ON_CITY_BLEUPRINTS_LEFT"};
  static constexpr MessageChannel<> ON_HUB_ENTER{"ON_HUB_ENTER"};
  // The player leaves a game around the slots to spin.
  static constexpr MessageChannel<> LEFT_TO_SPIN{"LEFT_TO_SPIN"};
  static constexpr MessageChannel<> ON_LOADING_SCENE_DEACTIVATE{"ON_LOADING_SCENE_DEACTIVATE"};

  enum class PurchaseCategory { Empty = 0, Shop = 1, Offer = 2 };

  struct Analytics {
    static constexpr MessageChannel<bool /*rated*/, int /*stars*/> ON_RATE_US_CLOSED{
        "ON_RATE_US_CLOSED"};
    static constexpr MessageChannel<PurchaseCategory> PURCHASE_CATEGORY_CHANGED{
        "PURCHASE_CATEGORY_CHANGED"};
    static constexpr MessageChannel<OfferImpressionEventData> PRODUCT_IMPRESSION_ANALYTICS{
        "PRODUCT_IMPRESSION_ANALYTICS"};
    static constexpr MessageChannel<OfferPurchaseEventData> PRODUCT_PURCHASE_ANALYTICS{
        "PRODUCT_PURCHASE_ANALYTICS"};
  };

  struct Shop {
    static constexpr MessageChannel<ProductPurchaseCommandData> PRODUCT_PURCHASE{
        "PRODUCT_PURCHASE"};
    static constexpr MessageChannel<SettingsID<ShopProductSettings>, bool /*success*/>
        PRODUCT_PURCHASE_RESULT{"PRODUCT_PURCHASE_RESULT"};
  };
};

}  // namespace velmora
