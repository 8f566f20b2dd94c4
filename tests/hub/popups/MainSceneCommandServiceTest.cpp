#include <gtest/gtest.h>

#include "app/RunningGame.h"
#include "economy/levels/LevelProgressService.h"
#include "economy/levels/LevelUpScreen.h"
#include "economy/offers/OfferScreens.h"
#include "framework/screens/ScreenHolderStack.h"
#include "HasContent.h"
#include "meta/jigsaw/JigsawPuzzleService.h"
#include "meta/jigsaw/menu/JigsawPuzzleMenuScreen.h"
#include "services/ads/IAdsService.h"
#include "slots/features/FeatureSlotModule.h"
#include "slots/runtime/SlotChannels.h"

namespace velmora {
namespace {

TEST(MainSceneCommandServiceTest, OffersNothingFromTheSpinThatBringsARideToItsEnd) {
  if (!HasContent()) GTEST_SKIP();
  RunningGame game;
  game.EnterSlot("GoldenOrchard");
  game.Get<JigsawPuzzleService>()->GiveFirstPack();  // or that would come first
  game.Get<LevelProgressService>()->SetLevel(10);    // an offer is due
  const auto offer = [&] {
    return game.Get<IScreenHolderLocator>()->GetScreenHolder()->GetOnStack<OfferScreen>();
  };
  const auto feature = game.Get<FeatureSlotModule>();
  const auto spin = [&] { game.Get<MessageBroker>()->Publish(SlotChannelChannelId::Input::SPIN); };
  feature->StartFeatureGame();
  spin();
  bool wasInRide = false;
  for (int i = 0; i < 30 * 180 && !offer(); ++i) {
    game.Frame(1.0 / 30);
    wasInRide |= feature->Context()->GameActive();
    if (feature->IsBlocked()) ASSERT_FALSE(offer());
    if (wasInRide && feature->CanStartFeatureGame()) spin();
  }
  EXPECT_TRUE(wasInRide);
  EXPECT_TRUE(offer()) << "after the ride";
  EXPECT_FALSE(game.Get<SimpleSlot>()->Data().CurrentSpin()->IsWin()) << "a win waits to be shown";
}

TEST(MainSceneCommandServiceTest, ShowsALevelThatCameWithARideAtItsEnd) {
  if (!HasContent()) GTEST_SKIP();
  RunningGame game;
  game.EnterSlot("GoldenOrchard");
  const auto levels = game.Get<LevelProgressService>();
  levels->SetLevel(4);
  levels->AddExperiences(levels->GetTotalRequiredExpsForNextLevel());
  const auto feature = game.Get<FeatureSlotModule>();
  feature->StartFeatureGame();
  game.Get<MessageBroker>()->Publish(SlotChannelChannelId::Input::SPIN);
  const auto isShown = [&] {
    return game.Get<IScreenHolderLocator>()->GetScreenHolder()->GetOnStack<BigLevelUpScreen>();
  };
  bool wasInRide = false;
  for (int i = 0; i < 30 * 180 && !isShown(); ++i) {
    game.Frame(1.0 / 30);
    wasInRide |= feature->Context()->GameActive();
    if (feature->IsBlocked()) ASSERT_FALSE(isShown());
  }
  EXPECT_TRUE(wasInRide);
  EXPECT_TRUE(isShown()) << "without another spin";
}

TEST(MainSceneCommandServiceTest, ShowsNoAdOverWhatThePlayerOpensNorBesideAnOffer) {
  if (!HasContent()) GTEST_SKIP();
  RunningGame game;
  game.EnterSlot("GoldenOrchard");
  int ads = 0;
  engine::Connection connection = game.Get<IAdsService>()->AdImpressionEvent.Connect(
      [&](AdType, const std::string&, const std::string&, AdStatus status) {
        ads += status == AdStatus::Shown;
      });
  for (int i = 0; i < 130; ++i) {  // until an ad may come
    game.Frame(10);
    Messages().Publish(SlotChannelChannelId::Input::IDLE_STATE_ENTERED);
  }
  const auto endWin = [&] {
    Messages().Publish(SlotChannelChannelId::LifeCycle::AFTER_CLAIM_ANIMATION);
    game.Do("wait 1");
    return ads;
  };
  game.Get<IScreenHolderLocator>()->GetScreenHolder()->Show(JigsawPuzzleMenuScreen::ID);
  EXPECT_EQ(endWin(), 0) << "while it opens";
  EXPECT_EQ(endWin(), 0);
  game.Do("key Escape\nwait 1\ntap BuyFeature");
  EXPECT_EQ(endWin(), 0) << "over the panel that sells a ride";
  game.Do("tap BuyFeature\nwait 1");
  const auto offers = game.Get<OfferFlow>();
  offers->OnOffer();
  EXPECT_EQ(endWin(), 0) << "right behind an offer";
  game.EndRest();
  EXPECT_EQ(endWin(), 1);
  EXPECT_FALSE(offers->MayInterrupt()) << "right behind an ad";
  connection.Disconnect();
}

}  // namespace
}  // namespace velmora
