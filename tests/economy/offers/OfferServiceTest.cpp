#include "economy/offers/OfferService.h"

#include <gmock/gmock.h>

#include "engine/data/Json.h"
#include "services/ChannelId.h"
#include "slots/runtime/HeadlessSlot.h"
#include "slots/runtime/scripted/SlotUserData.h"

namespace velmora {
namespace {

class OfferServiceTest : public testing::Test {
 protected:
  void SetLevel(int level) { game.Get<LevelProgressService>().SetLevel(level); }
  std::vector<std::string> Active() const {
    std::vector<std::string> names;
    for (const ActiveOffer& offer : offers.GetActiveOffers()) names.push_back(offer.Id->GetName());
    return names;
  }

  HeadlessGame game;
  OfferService& offers = game.Get<OfferService>();
};

TEST_F(OfferServiceTest, EachLevelOpensItsOfferOnceUntilItIsBoughtOrOver) {
  EXPECT_FALSE(offers.IsLevelMilestone());
  SetLevel(11);  // two levels at once
  EXPECT_TRUE(offers.IsLevelMilestone());
  EXPECT_THAT(Active(), testing::IsEmpty());
  offers.ActivateNextOffer();
  EXPECT_THAT(Active(), testing::ElementsAre("Level5")) << "each has its turn";
  offers.ActivateNextOffer();
  EXPECT_FALSE(offers.IsLevelMilestone());
  EXPECT_THAT(Active(), testing::ElementsAre("Level10", "Level5"));

  Messages().Publish(ChannelId::Shop::PRODUCT_PURCHASE_RESULT, offers.GetActiveOffers()[0].Product,
                     false);
  EXPECT_THAT(Active(), testing::SizeIs(2));
  Messages().Publish(ChannelId::Shop::PRODUCT_PURCHASE_RESULT, offers.GetActiveOffers()[0].Product,
                     true);
  EXPECT_THAT(Active(), testing::ElementsAre("Level5"));
  game.clock->start += engine::TimeSpan::FromHours(25);
  EXPECT_THAT(Active(), testing::IsEmpty());
  offers.ActivateNextOffer();
  EXPECT_THAT(Active(), testing::IsEmpty());
}

TEST_F(OfferServiceTest, MayWaitForMoreThanItsLevel) {
  for (OfferSettings* offer : BaseSettingsManager::Get<OffersSettingsCollection>()->GetOffers()) {
    if (offer->Level != 5) continue;
    offer->Condition = engine::FromJson<std::shared_ptr<SerializedCondition>>(
        R"({"$type": "SpinCountSerializedCondition", "m_SpinCount": {"m_Value": 2}})", "offer");
  }
  offers.DeInitialize();
  offers.Initialize(engine::Ref<IContext>(game.context));
  SetLevel(5);
  for (const bool isDue : {false, false, true}) {
    EXPECT_EQ(offers.IsLevelMilestone(), isDue);
    offers.ActivateNextOffer();
    EXPECT_THAT(Active(), testing::SizeIs(isDue));
    game.data->Get<SlotUserData>()->RegisterSpin(SlotWinType::NoWin, false);
  }
}

TEST_F(OfferServiceTest, EndsWithItsPurchaseAlsoWhenThatRaisesThePlayersTier) {
  const auto& tiers = BaseSettingsManager::Get<PayerTierCollectionSettings>()->Tiers();
  const auto& settings = BaseSettingsManager::Get<OffersSettingsCollection>()->GetOffers();
  settings.front()->PayerTierProducts = {{PayerTierID(*tiers[1]), settings.back()->Product}};
  SetLevel(5);
  offers.ActivateNextOffer();
  const ShopProductID product = offers.GetActiveOffers().at(0).Product;
  game.data->Get<ShopUserData>()->SetPayingUser();
  Messages().Publish(ChannelId::Shop::PRODUCT_PURCHASE_RESULT, product, true);
  EXPECT_THAT(Active(), testing::IsEmpty());
}

TEST_F(OfferServiceTest, TheHotDealEndsWithItsTimeOrItsPurchase) {
  const ShopProductID deal = BaseSettingsManager::Get<CoreShopSettingCollection>()->HotDealProduct;
  offers.StartHotDeal(engine::TimeSpan::FromMinutes(30));
  game.clock->start += engine::TimeSpan::FromMinutes(20);
  offers.StartHotDeal(engine::TimeSpan::FromMinutes(30));
  EXPECT_TRUE(offers.IsHotDealActive());
  game.clock->start += engine::TimeSpan::FromMinutes(11);
  EXPECT_FALSE(offers.IsHotDealActive()) << "showing it again prolongs nothing";

  offers.StartHotDeal(engine::TimeSpan::FromMinutes(30));
  Messages().Publish(ChannelId::Shop::PRODUCT_PURCHASE_RESULT, deal, true);
  EXPECT_FALSE(offers.IsHotDealActive());
}

}  // namespace
}  // namespace velmora
