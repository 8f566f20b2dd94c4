#include "app/KilledGame.h"

#include <gtest/gtest.h>

#include "app/RemotePatch.h"
#include "framework/random/SeedRandom.h"
#include "HasContent.h"
#include "meta/city/CityBlueprintPacksService.h"
#include "slots/collecting/MultiRiskCollectingGameModule.h"
#include "slots/features/buying/FeatureGamePurchase.h"
#include "slots/features/gamble/RiskWinSlotState.h"
#include "slots/runtime/PlayerBetsService.h"

namespace velmora {
namespace {

// They would pay too.
void WithoutLevelUps() {
  WriteRemotePatch(engine::DataFolder(), "PlayerLevelSettings", "PlayerLevels---------A",
                   R"({"LevelDefinition": {"Type": "Value", "CurrencyValue": 1000000000000}})");
}

TEST(KilledGameTest, BooksSpinsAndGamblesWholeOrNotAtAll) {
  if (!HasContent()) GTEST_SKIP();
  WithoutLevelUps();
  KilledGame::Play(5, [](KilledGame& game) {
    const WinMultiplier win(SeedRandom().Range(0, 2) ? 300 : 1500);  // 15 bets have a screen
    game.EnterSlot("GoldenOrchard");
    game.SetWins(win);
    game.KillWithin(12);
    while (true) {
      const CurrencyValue bet = game.Get<PlayerBetsService>()->CurrentBet();
      const std::int64_t before = game.Coins();
      const std::int64_t stake = (bet * win).Value;
      const std::int64_t lost = before - bet.Value;
      game.MayHave({before, lost + stake});
      game.Do("tap Spin\nuntil Risk\ntap Risk\nuntil Red");
      for (std::int64_t worth = stake; game.IsIn<RiskWinSlotState>(); worth *= 2) {
        game.MayHave({lost, lost + worth, lost + 2 * worth});
        game.Do(worth == 8 * stake ? "tap Take\nwait 1" : "tap Red\nwait 2.5");
      }
      game.Do("until Spin\nwait 1");
    }
  });
}

// Notes what the player has once a ride is drawn, and again when it was made meanwhile.
struct DrawnRide final : engine::Object, ISlotSpinListeners {
  void OnSpin(const ISlotRuntimeData& slot, std::int64_t) override {
    if (!win) slot.Win().OnOwedWinChanged().Connect(*this, &DrawnRide::Note);
    win = &slot.Win();
    Note();
  }
  void Note() {
    const WinRecord wins = win->TotalWin() + win->UnprocessedWin() + win->ComingWin();
    mayHave.push_back(mayHave[0] - price + wins.TotalValue().Value);
    game->MayHave(mayHave);
  }
  KilledGame* game = nullptr;
  IWinData* win = nullptr;
  std::vector<std::int64_t> mayHave;  // first without the ride
  std::int64_t price = 0;
};

TEST(KilledGameTest, GivesAPriceBackOrPaysTheRide) {
  if (!HasContent()) GTEST_SKIP();
  WithoutLevelUps();
  KilledGame::Play(6, [](KilledGame& game) {
    constexpr const char* kSlots[] = {"GoldenOrchard", "FireMountain", "CloverField"};
    game.SetLevel(49);
    game.EnterSlot(kSlots[SeedRandom().Range(0, 3)]);
    const auto ride = engine::Make<DrawnRide>();
    ride->game = &game;
    ride->mayHave = {game.Coins()};
    ride->price =
        game.Get<FeatureGamePurchase>()->PriceAt(game.Get<PlayerBetsService>()->CurrentBet()).Value;
    game.Get<SimpleSlot>()->RegisterSpinListener(*ride);
    game.MayHave(ride->mayHave);
    game.Do("tap BuyFeature\nuntil Buy\nwait 0.5");
    game.KillWithin(6);
    game.Do("tap Buy");
    ASSERT_LT(game.Coins(), ride->mayHave[0]) << "it wasn't bought";
    game.Do("wait 20");
  });
}

// A glass stays full until the city opens; then it is owed, and each pick multiplies or loses it.
TEST(KilledGameTest, PaysAFullGlassOnceOrLosesItByAPick) {
  if (!HasContent()) GTEST_SKIP();
  WithoutLevelUps();
  KilledGame::Play(6, [](KilledGame& game) {
    const auto note = engine::DataFolder() / "CoinsBeforeTheGlass";
    const std::int64_t before = game.Coins();
    game.MayHave({before});
    game.SetLevel(42);
    game.OpenSlot("CityAtNight");
    MultiRiskCollectingGameContext& city = game.Get<MultiRiskCollectingGameModule>()->Game();
    if (city.IsCollectingFull()) {
      ASSERT_EQ(engine::ReadFile(note), std::to_string(before)) << "it was paid and is still full";
    }
    engine::WriteFile(note, std::to_string(before));
    const SymbolValue coin{CurrencyValue::Coins(1000), SymbolCoordinates::None};
    while (!city.IsCollectingFull()) city.AddCollectedSymbolValues({coin});
    game.MayHave({before, before + city.TotalValue().Value});
    game.KillWithin(18);
    game.Do("until Go\ntap Go\nuntil Risk");
    while (city.GameActive()) {
      const std::int64_t worth = city.TotalWin().Value;
      game.MayHave(
          {before, before + worth, before + 2 * worth, before + 3 * worth, before + 5 * worth});
      city.DebugSetCurrentWinIndice(SeedRandom().Range(0, 7));
      game.Do("tap Risk\nwait 6.5");
    }
    game.Do("wait 20");
  });
}

TEST(KilledGameTest, PaysAFullTillOnce) {
  if (!HasContent()) GTEST_SKIP();
  WithoutLevelUps();
  KilledGame::Play(5, [](KilledGame& game) {
    const auto& lobby = *engine::Scenes().FindComponent<MainScene>()->GetSceneContext();
    CityBlueprintUserData& city = *lobby.UserData().Get<CityBlueprintUserData>();
    const auto note = engine::DataFolder() / "CoinsBeforeTheTill";
    if (city.m_ClaimableCityIncome > 0) {
      ASSERT_EQ(engine::ReadFile(note), std::to_string(game.Coins())) << "it was paid twice";
    }
    const auto packs = lobby.Services().Get<CityBlueprintPacksService>();
    if (!packs->HasPackDropped()) packs->GiveFirstPack();
    city.m_ClaimableCityIncome = 1000000;
    city.MarkAsDirty();
    engine::WriteFile(note, std::to_string(game.Coins()));
    game.MayHave({game.Coins(), game.Coins() + city.m_ClaimableCityIncome});
    game.Do("wait 1\ntap City\nuntil Collect");
    game.KillWithin(3);
    game.Do("tap Collect\nwait 20");
  });
}

}  // namespace
}  // namespace velmora
