#include <gtest/gtest.h>
#include <signal.h>

#include "app/KilledGame.h"
#include "app/RemotePatch.h"
#include "engine/data/Files.h"
#include "HasContent.h"
#include "hub/promo/SlotCrossPromoService.h"
#include "services/ChannelId.h"
#include "slots/features/FeatureSlotModule.h"
#include "slots/runtime/PlayerBetsService.h"
#include "slots/runtime/SlotChannels.h"
#include "slots/runtime/states/IdleSlotState.h"

namespace velmora {
namespace {

TEST(CrossPromoGameTest, HelpsWhoHasRunOutOfCoinsInASlot) {
  if (!HasContent()) GTEST_SKIP();
  RunningGame game;
  game.SetLevel(40);
  for (auto& promo : BaseSettingsManager::Get<SlotCrossPromoSettings>()->PromoItems) {
    promo.ImpressionCooldown = {};
  }
  game.EnterSlot("GoldenOrchard");
  game.SetWins(WinMultiplier::ZERO);
  const auto coins = game.Get<CurrencyInventoryService>();
  const auto coinID = BaseSettingsManager::Get<CurrencySettingsCollection>()->CoinID;
  const auto bets = game.Get<PlayerBetsService>();
  const std::int64_t reward = 50 * game.Get<PlayerBetsUnlockService>()->GetSuggestedBet().Value;
  const std::int64_t bet = bets->CurrentBet().Value;
  const auto runOut = [&] {
    coins->Add({coinID, -coins->GetValue(coinID)});
    game.EndRest();
    game.Do("tap Spin\nuntil TryIt\nwait 0.5\ntap TryIt\nuntil PretendIHaveIt\nwait 0.5");
  };

  runOut();
  game.Do("tap PretendIHaveIt\nuntil Collect\nwait 1\ntap Collect\nuntil Spin\nwait 1");
  EXPECT_EQ(coins->GetValue(coinID), reward);
  EXPECT_EQ(bets->CurrentBet().Value, bet) << "nobody has advised a lower one";
  Messages().Publish(ChannelId::ON_APP_RESUME);
  game.Do("wait 1\nuntil Spin");
  EXPECT_EQ(coins->GetValue(coinID), reward);

  runOut();
  game.Do("key Escape\nwait 2");
  EXPECT_EQ(coins->GetValue(coinID), 0) << "the player has only looked at the store";
  game.Do("tap Spin\nuntil Chest1/Open");
}

TEST(CrossPromoGameTest, DoesNotCoverARide) {
  if (!HasContent()) GTEST_SKIP();
  RunningGame game;
  game.SetLevel(25);
  const auto service = game.Get<SlotCrossPromoService>();
  service->RecordImpression(*service->GetActivePromoItem(), "Offer");
  engine::WriteFile(engine::DataFolder() / "Platform/InstalledApps.json",
                    R"(["games.velmora.whale-garden"])");
  game.EnterSlot("GoldenOrchard");
  const auto feature = game.Get<FeatureSlotModule>();
  feature->StartFeatureGame();
  game.Do("tap Spin");
  for (int i = 0; i < 30 * 60 && !feature->Context()->GameActive(); ++i) game.Frame(1.0 / 30);
  Messages().Publish(ChannelId::ON_APP_RESUME);
  game.Do("wait 1");
  EXPECT_TRUE(service->GetInstalledPromoItem()) << "it must wait";
  for (int i = 0; i < 30 * 300 && feature->IsBlocked(); ++i) {
    if (feature->CanStartFeatureGame())
      game.Get<MessageBroker>()->Publish(SlotChannelChannelId::Input::SPIN);
    game.Frame(1.0 / 30);
  }
  // A large win has a screen.
  for (int i = 0; i < 30 * 60 && !game.IsIn<IdleSlotState>(); ++i) game.Frame(1.0 / 30);
  game.Do("until Spin\nwait 1\nkey Escape\nsee HubMenuScreen\nuntil Collect");
}

// Each process goes a step further with the first game that hasn't paid yet.
TEST(CrossPromoGameTest, PaysOnceWhereverTheProgramEnds) {
  if (!HasContent()) GTEST_SKIP();
  static constexpr const char* kSteps[] = {
      "until Shop\ntap Shop\nwait 2\nkey Escape\nuntil TryIt",
      "wait 0.5\ntap TryIt\nuntil PretendIHaveIt",
      "wait 0.5\ntap PretendIHaveIt",
      "until Collect",
      "wait 0.5\ntap Collect\nwait 1",
  };
  constexpr int kCount = std::size(kSteps), kInstalled = 2;
  std::string games;
  for (int game = 0; game < kCount; ++game) {
    games += fmt::format(R"({}{{"Id": "{}", "PackageName": "test.{}", "MaxImpressions": 99,
        "Duration": "1.00:00:00", "ImageUrl": "/promo/whale-garden.png", "Rewards": {{"m_Rewards":
        [{{"$type": "SerializedSuggestedBetsReward", "Bets": 50}}]}}}})",
                         game ? "," : "", game, game);
  }
  WriteRemotePatch(engine::DataFolder(), "SlotCrossPromoSettings", "CrossPromo-----------A",
                   fmt::format(R"({{"PromoItems": [{}]}})", games).c_str());
  KilledGame::Play(kCount, [](KilledGame& game) {
    const auto note = engine::DataFolder() / "Step";
    const int last = exists(note) ? std::stoi(engine::ReadFile(note)) : 0;
    engine::WriteFile(note, std::to_string((last + 1) % kCount));
    game.EndRest();
    const std::int64_t before = game.Coins();
    const std::int64_t reward = 50 * game.Get<PlayerBetsUnlockService>()->GetSuggestedBet().Value;
    for (int step = 0; step <= last; ++step) game.Do(kSteps[step]);
    game.MayHave({before + (last < kInstalled ? 0 : reward)});
    raise(SIGKILL);
  });
}

}  // namespace
}  // namespace velmora
