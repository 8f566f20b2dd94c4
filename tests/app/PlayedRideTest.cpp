#include "app/RunningGame.h"
#include "economy/shop/ShopScreen.h"
#include "engine/input/Input.h"
#include "framework/audio/AudioManager.h"
#include "HasContent.h"
#include "meta/jigsaw/menu/JigsawPuzzleMenuScreen.h"
#include "slots/collecting/CollectingEndScreen.h"
#include "slots/collecting/CollectingModuleBase.h"
#include "slots/collecting/MultiRiskCollectingGameScreen.h"
#include "slots/collecting/ScreenCollectingGameSettings.h"
#include "slots/features/FeatureSlotModule.h"
#include "slots/features/wheel/WheelFeatureGameContext.h"
#include "slots/runtime/SlotChannels.h"
#include "slots/runtime/states/SpinSlotState.h"

namespace velmora {
namespace {

bool IsMusicPlaying() {
  return std::isfinite(AudioManager::Instance()->GetMainController().SecondsToBeat());
}

std::vector<std::string> GetSymbols(RunningGame& game) {
  std::vector<std::string> names;
  for (const auto& reel : game.Get<SimpleSlotWidget>()->GetReels()) {
    for (const auto& symbol : reel->GetCells().GetPlacedSymbolWidgets()) {
      names.push_back(symbol->GetNode().GetName());
    }
  }
  return names;
}

// From the spin that brings it to the next one that is paid.
TEST(PlayedRideTest, FallsSilentAtItsHitAndEndsWhereItBegan) {
  if (!HasContent()) GTEST_SKIP();
  RunningGame game;
  game.SetLevel(49);
  game.EnterSlot("GoldenOrchard");
  ASSERT_TRUE(IsMusicPlaying());

  FeatureSlotModule& module = *game.Get<FeatureSlotModule>();
  module.StartFeatureGame();
  game.Get<MessageBroker>()->Publish(SlotChannelChannelId::Input::SPIN);
  int frames = 0;
  const auto playUntil = [&](auto condition) {
    do {
      game.Frame(1.0 / 30);
      ASSERT_LT(++frames, 30 * 240);
    } while (!condition());
  };
  playUntil([&] { return game.IsIn<SpinSlotState>(); });
  playUntil([&] { return !game.IsIn<SpinSlotState>(); });
  EXPECT_FALSE(IsMusicPlaying());
  const auto start = GetSymbols(game);

  playUntil([&] { return module.Context()->GameActive() && IsMusicPlaying(); });
  playUntil([&] { return module.CanStartFeatureGame(); });
  game.Do("wait 1");
  EXPECT_TRUE(IsMusicPlaying());
  EXPECT_EQ(GetSymbols(game), start);
}

// The player may look at the album before a turn and during one.
TEST(PlayedRideTest, TheWheelGoesOnAfterAnotherScreen) {
  if (!HasContent()) GTEST_SKIP();
  RunningGame game;
  game.SetLevel(49);
  game.EnterSlot("CrownJewels");
  FeatureSlotModule& module = *game.Get<FeatureSlotModule>();
  module.StartFeatureGame();
  game.Get<MessageBroker>()->Publish(SlotChannelChannelId::Input::SPIN);
  const auto seeAlbum = [&] {
    game.Get<IScreenHolderLocator>()->GetScreenHolder()->Show(JigsawPuzzleMenuScreen::ID);
    game.Do("wait 2\nkey Escape\nwait 1");
  };
  game.Do("until Turn\nwait 1");
  seeAlbum();
  const auto& wheel = dynamic_cast<const WheelFeatureGameContext&>(*module.Context());
  for (int turn = 0; turn < 20 && wheel.RemainingSpinCount() > 0; ++turn) {
    game.Do("until Turn\ntap Turn\nwait 1");
    seeAlbum();
  }
  // The sum of a high win takes longer.
  for (int i = 0; i < 60 && module.Context()->GameActive(); ++i) game.Do("wait 1");
  EXPECT_FALSE(module.Context()->GameActive());

  // The next wheel doesn't begin with the prize of this one.
  game.Do("until Spin");
  module.StartFeatureGame();
  game.Get<MessageBroker>()->Publish(SlotChannelChannelId::Input::SPIN);
  game.Do("until Turn");
  const engine::Node* prize = engine::Scenes().FindNode("Stand")->FindChild("Ground/Wheel/Prize");
  EXPECT_EQ(prize->Find<engine::Label>()->GetText(), "");
}

TEST(PlayedRideTest, NoPopupCoversWhatThePlayerOpens) {
  if (!HasContent()) GTEST_SKIP();
  RunningGame game;
  game.SetLevel(49);
  game.EnterSlot("CityAtNight");
  const auto holder = game.Get<IScreenHolderLocator>()->GetScreenHolder();
  const auto isOnTop = [&](ScreenType type) { return type.Fits(*holder->GetTopOnStack()); };
  // The album counts from the tap on, though it still loads.
  holder->Show(JigsawPuzzleMenuScreen::ID);
  EXPECT_FALSE(game.Get<ISlotView>()->IsVisible());
  CollectingContextBase& glass = game.Get<CollectingModuleBase>()->ModuleContext();
  const SymbolValue coin{game.Get<SimpleSlot>()->Data().CurrentBet(), SymbolCoordinates::None};
  while (!glass.IsCollectingFull()) glass.AddCollectedSymbolValues({coin});
  game.Do("wait 2");
  EXPECT_TRUE(isOnTop(JigsawPuzzleMenuScreen::ID));
  game.Do("key Escape\nuntil Go\nwait 0.5\ntap Go");

  // Nothing can be opened between two popups.
  const engine::Node& shop = *engine::Scenes().FindNode("Top")->FindChild("Coins");
  const engine::Vec2 place = shop.ToWorld(shop.GetRect().Center()).XY();
  for (int i = 0; i < 120; ++i) {
    using Type = engine::WindowEvent::Type;
    engine::GameInput().Feed(
        {.type = i % 2 == 0 ? Type::PointerDown : Type::PointerUp, .position = place});
    game.Frame();
  }
  EXPECT_TRUE(isOnTop(MultiRiskCollectingGameScreen::ID));
  EXPECT_FALSE(holder->GetOnStack<ShopScreen>());

  // The back key only hurries the celebration that an announcement waits for.
  const auto& city = dynamic_cast<const ScreenCollectingGameSettings&>(
      game.Get<CollectingModuleBase>()->CollectingSettings());
  const CurrencyValue win = coin.CurrencyValue;
  holder->Show(CollectingEndScreen::ID.WithPrefabKey(
                   city.GetPrefabKey(ScreenCollectingGameScreenType::WinScreen)),
               {.Win = {win, CurrencyValue::Zero(win.Currency)}, .IsHighWin = true});
  game.Do("wait 0.7");
  const auto announcement = holder->GetOnStack<CollectingEndScreen>();
  ASSERT_TRUE(announcement);
  const engine::Task<> read = announcement->WaitForAnnouncement();
  game.Do("key Escape");
  EXPECT_TRUE(read.IsFinished());
  EXPECT_TRUE(isOnTop(CollectingEndScreen::ID));
}

}  // namespace
}  // namespace velmora
