#include <gmock/gmock.h>

#include "meta/jigsaw/JigsawPuzzleAdSagaService.h"
#include "meta/jigsaw/JigsawPuzzleService.h"
#include "services/ads/FakeAdNetwork.h"
#include "slots/runtime/HeadlessSlot.h"

namespace velmora {
namespace {

TEST(AdSagaServiceTest, AnAdGivesItsPacksOnceAlsoWhenNobodyIsLeftToShowThem) {
  const FakeAdNetwork::InPlace network;
  HeadlessGame game;
  game.StartAds();
  auto& ladder = game.Get<JigsawPuzzleAdSagaService>();
  const auto& stock = game.Get<JigsawPuzzleService>().Inventory();
  const auto ignore = [](const auto&) {};
  ladder.Claim(ladder.GetAdSagaPacks()[0], ignore);
  EXPECT_EQ(stock.GetAllPacksCount(), 1) << "the first one is free";

  const AdSagaPack second = ladder.GetAdSagaPacks()[1];
  EXPECT_FALSE(ladder.CanClaim(second)) << "there is no ad";
  network->ready = {AdFormat::Rewarded};
  EXPECT_TRUE(ladder.CanClaim(second));
  ladder.Claim(second, ignore);
  EXPECT_EQ(network->shown, std::vector<std::string>{"PUZZLE_AD_SAGA_1"});
  EXPECT_EQ(stock.GetAllPacksCount(), 1) << "first the ad";
  network->Tell(AdFormat::Rewarded,
                {AdEvent::RewardReceived, AdEvent::RewardReceived, AdEvent::Hidden});
  game.Pass(0);
  EXPECT_EQ(stock.GetAllPacksCount(), 2);
  EXPECT_TRUE(ladder.GetAdSagaPacks()[2].IsActive);

  ladder.Claim(ladder.GetAdSagaPacks()[2], ignore);
  ladder.OnDailyReset({});
  network->Tell(AdFormat::Rewarded,
                {AdEvent::RewardReceived, AdEvent::RewardReceived, AdEvent::Hidden});
  game.Pass(0);
  EXPECT_EQ(stock.GetAllPacksCount(), 3) << "also when the day ends during the ad";
  EXPECT_TRUE(ladder.GetAdSagaPacks()[0].IsActive);
}

}  // namespace
}  // namespace velmora
