#include <gmock/gmock.h>

#include "economy/offers/OfferSettings.h"
#include "framework/settings/SettingsManager.h"
#include "LogCapture.h"

namespace velmora {
namespace {

using testing::HasSubstr;

TEST(BadShopSettingsTest, OnlyWhatCantBeSoldIsLeftOut) {
  const LogCapture log;
  BaseSettingsManager::LoadSetting();
  const auto shop = BaseSettingsManager::Get<CoreShopSettingCollection>();
  const auto products = shop->Products;
  const auto offers = BaseSettingsManager::Get<OffersSettingsCollection>();
  ASSERT_TRUE(log.Lines().empty());
  const std::size_t sold = products->GetProducts().size();
  const std::size_t offered = offers->GetOffers().size();

  products->Find("coins_199")->Rewards = {};
  products->Find("coins_499")->ProductId = "coins_999";
  products->Find("offer_level_5")->ProductId.clear();
  products->OnLoaded();
  shop->OnLoaded();
  offers->OnLoaded();
  EXPECT_EQ(products->GetProducts().size(), sold - 3);
  EXPECT_EQ(shop->CoinProducts.size(), 4u);
  EXPECT_EQ(offers->GetOffers().size(), offered - 1);
  const std::string text = fmt::format("{}", fmt::join(log.Lines(), "\n"));
  for (const char* fault :
       {"Coins1, Rewards: are missing", "another product has it", "Level5, ProductId: is missing",
        "Offers/Level5, Product: is not sold"}) {
    EXPECT_THAT(text, HasSubstr(fault));
  }
  BaseSettingsManager::Unload();
}

}  // namespace
}  // namespace velmora
