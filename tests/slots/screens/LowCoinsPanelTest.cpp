#include <gmock/gmock.h>

#include "app/RunningGame.h"
#include "engine/canvas/Label.h"
#include "engine/data/Files.h"
#include "HasContent.h"
#include "meta/gifts/AdChestsService.h"
#include "slots/runtime/PlayerBetsService.h"

namespace velmora {
namespace {

using testing::HasSubstr;

TEST(LowCoinsPanelTest, SaysWhyNoSpinStartsAndChoosesTheLowestBet) {
  if (!HasContent()) GTEST_SKIP();
  engine::WriteFile(engine::DataFolder() / "Platform/Ads.json", R"({"NoFill": true})");
  RunningGame game;
  game.EnterSlot("GoldenOrchard");
  game.SetWins(WinMultiplier::ZERO);
  const auto bets = game.Get<PlayerBetsService>();
  const auto coins = game.Get<CurrencyInventoryService>();
  const SettingsID<CurrencySettings> coinID = bets->CurrentBet().Currency;
  const std::int64_t lowest = bets->CurrentBet().Value;
  const auto text = [] {
    return engine::Scenes().FindNode("LowCoins")->FindChild("Text")->Find<engine::Label>();
  };

  game.Get<LevelProgressService>()->SetLevel(4);
  bets->SetMaxBet();
  coins->Add({coinID, lowest + 1 - coins->GetValue(coinID)});
  game.Do("tap Spin\nuntil Chest1/Open\nwait 1\nkey Escape\nwait 1.5");
  EXPECT_THAT(text()->GetText(), HasSubstr("is now"));
  EXPECT_EQ(bets->CurrentBet().Value, lowest);
  EXPECT_EQ(coins->GetValue(coinID), lowest + 1) << "only the next tap spins";

  game.Do("tap Spin\nwait 5\ntap Spin\nuntil Chest1/Open\nwait 1\nkey Escape\nwait 1.5");
  EXPECT_EQ(coins->GetValue(coinID), 1);
  EXPECT_THAT(text()->GetText(), HasSubstr("at least"));

  game.Get<AdChestsService>()->Open(0, [](const OpenedAdChest&) {});
  coins->Add({coinID, 1 - coins->GetValue(coinID)});
  game.Do("tap Spin\nuntil Turn\nwait 1\nkey Escape\nwait 1.5");
  EXPECT_THAT(text()->GetText(), HasSubstr("free chest")) << "also after a wheel that covered it";
}

}  // namespace
}  // namespace velmora
