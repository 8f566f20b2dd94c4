#include <gtest/gtest.h>

#include "app/RunningGame.h"
#include "economy/levels/LevelProgressService.h"
#include "economy/levels/LevelUpScreen.h"
#include "economy/offers/OfferScreens.h"
#include "framework/screens/ScreenHolderStack.h"
#include "HasContent.h"
#include "meta/jigsaw/JigsawPuzzleService.h"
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

}  // namespace
}  // namespace velmora
