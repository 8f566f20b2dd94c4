#include <gmock/gmock.h>

#include "economy/offers/OfferSettings.h"
#include "framework/settings/LoadSettingsJob.h"
#include "framework/settings/SettingOverrides.h"
#include "framework/settings/SettingsManager.h"
#include "LogCapture.h"

namespace velmora {
namespace {

using testing::Contains;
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

TEST(BadShopSettingsTest, RemoteValuesAreCheckedToo) {
  const auto context = engine::Make<AppContext>();
  const auto channel = engine::Make<RuntimeDataChannel>();
  channel->Write(SettingOverrides{
      {{"", "ShopProductSettings", engine::Guid::ParseShort("Product-Coins1-------A")->ToText(),
        R"({"Rewards": {"m_Rewards": [{"$type": "SerializedCoinPackageReward"},
                                      {"$type": "SerializedPackReward", "Pack": ""}]}})"}}});
  const LogCapture log;
  engine::Make<LoadSettingsJob>(engine::Ref(*context), engine::Ref(*channel), 1)
      ->Execute()
      .Result();
  EXPECT_FALSE(BaseSettingsManager::Get<ShopProductSettingsCollection>()->Find("coins_199"));
  EXPECT_THAT(log.Lines(), Contains(HasSubstr("Coins1, Rewards: one can't be given")));
  BaseSettingsManager::Unload();
}

}  // namespace
}  // namespace velmora
