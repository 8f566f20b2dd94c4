#include "slots/runtime/SimpleSlot.h"

#include <gmock/gmock.h>

#include "framework/animation/CallbackCommand.h"
#include "framework/animation/DelayAnimationCommand.h"
#include "framework/animation/SequenceAnimationCommand.h"
#include "HasContent.h"
#include "LogCapture.h"
#include "slots/runtime/FreeSpinSource.h"
#include "slots/runtime/HeadlessSlot.h"
#include "slots/runtime/states/CleanupSlotState.h"
#include "slots/runtime/states/IdleSlotState.h"
#include "slots/runtime/states/SpinFinishedSlotState.h"

namespace velmora {
namespace {

using Input = SlotChannelChannelId::Input;
using testing::ElementsAre;

class SimpleSlotTest : public testing::Test {
 protected:
  void SetUp() override {
    if (!HasContent()) GTEST_SKIP();
    BrainService::Reset(1);
    game = std::make_unique<HeadlessGame>();
    slot = std::make_unique<HeadlessSlot>(*game, "GoldenOrchard");
    slot->presentation->makeAnimation = [this](const char* name) {
      played.emplace_back(name);
      return engine::Make<DelayAnimationCommand>(seconds[name]);
    };
    StepUntilIdle();
    played.clear();
  }
  void TearDown() override {
    slot = nullptr;
    game = nullptr;
  }

  std::int64_t Coins() const { return game->Coins(); }
  std::int64_t Bet() const { return slot->context->CurrentBet().Value; }
  std::int64_t Win() const { return slot->context->CurrentSpin()->Win().Value; }
  std::int64_t CoinsAfterAKill() const {
    const auto data = engine::Make<SlotHubDataManager>();
    data->LoadProfile(game->data->SaveProfile(true));
    const auto currencies = data->Get<CurrencyData>();
    currencies->PayOwed();
    return currencies->GetValue(game->CoinID());
  }
  // The next spin pays about so many times the bet.
  void Force(double win) {
    WinTypeMultiplier winType;
    winType.multiplier = {static_cast<int>(win * 100)};
    slot->slot->Activate(winType);
  }
  void Spin(double win) {
    Force(win);
    slot->Send(Input::SPIN);
  }
  void Wait(double time) {
    for (; time > 0; time -= 1.0 / 60) slot->Step();
  }
  void StepUntilIdle() { slot->StepUntilIn<IdleSlotState>(); }

  std::unique_ptr<HeadlessGame> game;
  std::unique_ptr<HeadlessSlot> slot;
  std::map<std::string, double> seconds;
  std::vector<std::string> played;
  bool isAtRest = false;
};

TEST_F(SimpleSlotTest, AnswersATapWithinTwoFrames) {
  seconds = {{"idle", 100}, {"spin", 1}};
  StepUntilIdle();
  Spin(0);
  slot->Step();
  slot->Step();
  EXPECT_THAT(played, ElementsAre("spin"));
}

TEST_F(SimpleSlotTest, TakesATapInEveryFrameAfterALoss) {
  slot->presentation->makeAnimation =
      [this](const char* name) -> std::shared_ptr<AnimationCommand> {
    if (name != std::string_view("spin")) return AnimationCommand::Empty();
    return engine::Make<SequenceAnimationCommand>(
        AnimationCommands{engine::Make<DelayAnimationCommand>(0.1),
                          engine::Make<CallbackCommand>([this] { isAtRest = true; })});
  };
  for (int frame = 0; frame < 4; ++frame) {
    Spin(0);
    const int spins = slot->context->CurrentSpin() ? slot->context->CurrentSpin()->SpinNumber() : 0;
    slot->Step();
    for (isAtRest = false; !isAtRest;) slot->Step();
    for (int i = 0; i < frame; ++i) slot->Step();
    Spin(0);
    Wait(0.08);
    EXPECT_EQ(slot->context->CurrentSpin()->SpinNumber(), spins + 2) << frame;
    StepUntilIdle();
  }
}

TEST_F(SimpleSlotTest, ShowsAWinAndLetsThePlayerGoOn) {
  seconds = {{"spin", 1}, {"win", 1}, {"lines", 1000}};
  const std::int64_t before = Coins() - Bet();
  Spin(5);
  Wait(0.5);
  slot->Send(Input::SPIN);  // hurries the reels
  Wait(0.2);
  EXPECT_THAT(played, ElementsAre("spin", "win"));
  slot->Send(Input::SPIN);  // too early to skip the win
  Wait(0.2);
  EXPECT_EQ(Coins(), before) << "not yet";
  Wait(1);
  EXPECT_EQ(Coins(), before + Win());
  EXPECT_THAT(played, ElementsAre("spin", "win", "lines"));
  Force(0);
  slot->Send(Input::SPIN);  // one tap ends the lines and spins again
  Wait(0.2);
  EXPECT_THAT(played, ElementsAre("spin", "win", "lines", "idle", "spin"));
}

TEST_F(SimpleSlotTest, LeavesOnlyAfterAHighWin) {
  seconds = {{"win", 1}, {"lines", 1000}};
  for (const int win : {20, 5}) {
    const std::int64_t before = Coins() - Bet();
    Spin(win);
    Wait(0.5);
    slot->Send(Input::BACK);
    Wait(0.1);
    EXPECT_EQ(slot->IsIn<CleanupSlotState>(), win == 5);
    if (win != 5) {
      Wait(1);
      slot->Send(Input::CLAIM);
      slot->presentation->nextSpinAuto = false;
      StepUntilIdle();
    }
    EXPECT_EQ(Coins(), before + Win());
  }
}

TEST_F(SimpleSlotTest, SpinsByItselfUntilItIsStopped) {
  seconds = {{"spin", 0.1}, {"lines", 1000}};
  Force(0);
  slot->Send(Input::AUTO_SPIN, true);
  while (std::ranges::count(played, "spin") < 3) {
    Force(0);
    slot->Step();
  }
  while (std::ranges::count(played, "lines") == 0) {
    Force(5);
    slot->Step();
  }
  int spins = slot->context->CurrentSpin()->SpinNumber();
  slot->Send(Input::AUTO_SPIN, false);
  Wait(2);
  EXPECT_EQ(slot->context->CurrentSpin()->SpinNumber(), spins) << "a stop costs no further bet";

  Force(0);
  slot->Send(Input::AUTO_SPIN, true);
  {
    const auto popup = game->Get<SlotStateAwaiter>().SpinFinishedSlotState.GetTicket();
    slot->StepUntilIn<SpinFinishedSlotState>();
    slot->Send(Input::AUTO_SPIN, false);
  }
  spins = slot->context->CurrentSpin()->SpinNumber();
  Wait(2);
  EXPECT_EQ(slot->context->CurrentSpin()->SpinNumber(), spins) << "nor while a popup comes";
}

TEST_F(SimpleSlotTest, AStopHoldsBackNoFreeSpinThatGoesByItself) {
  seconds = {{"spin", 0.1}};
  slot->presentation->autoSpinDelay = 1000;
  Force(0);
  slot->Send(Input::AUTO_SPIN, true);
  Wait(0.5);
  const auto source = engine::Make<FreeSpinSource>(1, slot->context->CurrentBet());
  slot->slot->AddFreeSpinSource(source);
  slot->presentation->nextSpinAuto = true;
  const std::int64_t before = Coins();
  Force(0);
  slot->Send(Input::AUTO_SPIN, false);
  Wait(2);
  EXPECT_EQ(source->SpinCount(), 0);
  EXPECT_EQ(Coins(), before) << "and nothing is paid after it";
}

TEST_F(SimpleSlotTest, StopsWhenTheCoinsAreGone) {
  int calls = 0;
  const auto connection =
      Messages().Subscribe(CurrencyMessagesChannelId::INSUFFICIENT_COINS_ACTION, [&] { ++calls; });
  game->Get<CurrencyInventoryService>().Add({game->CoinID(), Bet() - Coins()});
  Force(0);
  slot->Send(Input::AUTO_SPIN, true);
  StepUntilIdle();
  EXPECT_FALSE(slot->presentation->autoSpin);
  EXPECT_EQ(Coins(), 0);
  EXPECT_EQ(calls, 1) << "the player hears why it stops";
  slot->Send(Input::SPIN);
  slot->Step();
  EXPECT_TRUE(slot->IsIn<IdleSlotState>());
  EXPECT_EQ(calls, 2);
  engine::Connection(connection).Disconnect();
}

TEST_F(SimpleSlotTest, PutsOutTheLightOnAWinWhenNoSpinFollows) {
  seconds = {{"win", 1}};
  slot->presentation->autoSpinDelay = 1000;
  const auto skip = [this](const auto& message, auto... values) {
    Wait(0.5);
    EXPECT_TRUE(slot->presentation->isWinLit);
    slot->Send(message, values...);
    Wait(0.2);
    EXPECT_TRUE(slot->IsIn<IdleSlotState>());
  };
  Spin(0.5);
  skip(Input::AUTO_SPIN, false);
  EXPECT_FALSE(slot->presentation->isWinLit);

  Spin(0.5);
  skip(Input::AUTO_SPIN, true);
  slot->Send(Input::AUTO_SPIN, false);
  EXPECT_FALSE(slot->presentation->isWinLit) << "stopped before the next spin";

  game->Get<CurrencyInventoryService>().Add({game->CoinID(), Bet() - Coins()});
  Spin(0.5);
  skip(Input::SPIN);
  EXPECT_FALSE(slot->presentation->isWinLit) << "no coins for the next spin";
}

TEST_F(SimpleSlotTest, ReportsAVisitToAnalytics) {
  using Reports = SlotChannelChannelId::Analytics;
  std::vector<LevelEndAnalyticsEventContext> progress, ends;
  engine::Connection connections[] = {
      Messages().Subscribe(Reports::ON_LEVEL_PROGRESS, [&](auto it) { progress.push_back(it); }),
      Messages().Subscribe(Reports::ON_LEVEL_END, [&](auto it) { ends.push_back(it); })};
  const auto play = [this](int bet, int spins) {
    slot->Bets().SetBet(bet, false);
    for (; spins > 0; --spins) {
      Spin(0);
      StepUntilIdle();
    }
  };
  play(0, 3);
  slot->Step(301);
  ASSERT_EQ(progress.size(), 1u);
  EXPECT_EQ(progress[0].SpinCount, 3);
  game->Get<LevelProgressService>().SetLevel(3);
  play(2, 1);
  slot->slot->OnFeatureActive(true);
  play(2, 1);
  slot->Step(301);
  EXPECT_EQ(progress.size(), 1u) << "feature games report themselves";
  slot->slot->Finish();
  slot = nullptr;
  ASSERT_EQ(ends.size(), 1u);
  EXPECT_EQ(ends[0].LevelId, "golden-orchard");
  EXPECT_EQ(ends[0].AnalyticsUidContext.Uid, progress[0].AnalyticsUidContext.Uid);
  EXPECT_EQ(std::tuple(ends[0].SpinCount, ends[0].AverageBet, ends[0].MaxBet),
            std::tuple(4, 5500, 6000));
  for (engine::Connection& connection : connections) connection.Disconnect();
}

TEST_F(SimpleSlotTest, FreeSpinsCostNothingAndEnd) {
  const std::int64_t before = Coins();
  const auto source = engine::Make<FreeSpinSource>(2, CurrencyValue{game->CoinID(), 70});
  const auto others = engine::Make<FreeSpinSource>(1, CurrencyValue{game->CoinID(), 30});
  slot->slot->AddFreeSpinSource(source);
  slot->slot->AddFreeSpinSource(others);
  EXPECT_EQ(Bet(), 30);
  Spin(2);
  StepUntilIdle();
  EXPECT_EQ(Bet(), 70);
  EXPECT_EQ(slot->Bets().CurrentBet().Value, 70);
  for (int i = 0; i < 2; ++i) {
    Spin(2);
    StepUntilIdle();
  }
  EXPECT_EQ(Coins(), before + 2 * 30 + 2 * 2 * 70);
  EXPECT_EQ(slot->context->FreeSpinCount(), 0);
  EXPECT_EQ(Bet(), slot->Bets().CurrentBet().Value);
  EXPECT_NE(Bet(), 70);
}

TEST_F(SimpleSlotTest, OwesABoughtRideUntilItIsPlayed) {
  const LogCapture log;
  const std::int64_t before = Coins(), price = 500, ride = 7000;
  const auto fail = [this] {
    slot->slot->LogSlotException({nullptr, std::runtime_error("an animation fails")});
    StepUntilIdle();
  };
  const auto spin = engine::Make<FreeSpinSource>(1, CurrencyValue{game->CoinID(), 70});
  slot->slot->AddFreeSpinSource(spin);
  slot->services->Get<SpinSettlement>()->TakePrice({game->CoinID(), price});
  fail();
  EXPECT_EQ(Coins(), before - price) << "the spin waits";
  EXPECT_EQ(CoinsAfterAKill(), before);

  seconds = {{"spin", 1000}};
  Spin(2);
  Wait(0.1);
  slot->context->Win().SetComingWin({game->CoinID(), ride});
  fail();
  EXPECT_EQ(Coins(), before - price) << "a ride is paid at its end";
  EXPECT_EQ(CoinsAfterAKill(), before - price + Win() + ride);
  const std::int64_t win = Win();
  slot = nullptr;
  EXPECT_EQ(Coins(), before - price + win + ride);
  EXPECT_EQ(CoinsAfterAKill(), Coins());
}

TEST_F(SimpleSlotTest, PlaysASpinAfterAPause) {
  const std::int64_t before = Coins() - Bet();
  Force(2);
  slot->Send(Input::SPIN);
  slot->slot->Finish();
  slot->slot->Start();
  StepUntilIdle();
  EXPECT_EQ(Coins(), before + Win());
}

TEST_F(SimpleSlotTest, ACascadePaysEachStepAndModifier) {
  class Cascade final : public engine::Object, public ISpinResultProvider {
   public:
    std::shared_ptr<SpinResult> GetSpinResult() override {
      auto result = std::make_shared<SpinResultSequence>(std::make_shared<SymbolGrid>(5, 3));
      for (const int percent : {150, 50}) {
        result->sequence.push_back(std::make_shared<SpinResult>(result->grid));
        result->sequence.back()->winMultiplier = {percent};
      }
      result->winModifiers = {std::make_shared<WinModifierSumMultiplier>(
          WinMultiplier{200}, std::vector<SymbolCoordinates>(), std::vector<WinMultiplier>())};
      const_cast<WinModifier&>(*result->winModifiers[0]).resultWin = {500};
      result->winMultiplier = {500};
      return result;
    }
    bool CanActivate(const WinTypeBase&) const override { return false; }
    void Activate(const WinTypeBase&) override {}
  };
  const auto cascade = engine::Make<Cascade>();
  slot->slot->RegisterSpinResultProvider(cascade);
  const std::int64_t before = Coins();
  slot->Send(Input::SPIN);
  StepUntilIdle();
  EXPECT_EQ(Coins(), before + 4 * Bet());
}

TEST_F(SimpleSlotTest, AGambleTakesTheStakeOrDoublesIt) {
  seconds = {{"win", 0.5}, {"lines", 1000}};
  game->Get<BoosterService>().ActivateBooster(BoosterType::Coins, engine::TimeSpan::FromHours(1));
  TestRiskGameView& view = *slot->riskGame;
  std::int64_t shown = 0;
  slot->context->Win().OnTotalWinChanged().Connect(
      [&](const WinRecord& total, const WinRecord&) { shown = total.TotalValue().Value; });
  bool hasLost = false, hasWon = false;
  for (int i = 0; i < 30 && !(hasLost && hasWon); ++i) {
    Spin(2);
    Wait(0.2);
    slot->Send(Input::SPIN);  // too early to skip the win: no spin is to follow a lost gamble
    Wait(0.5);
    const std::int64_t paid = Coins(), stake = Win();
    slot->Send(RiskGameChannelChannelId::TRIGGER_RISK);
    slot->Step();
    ASSERT_TRUE(view.handler);
    EXPECT_EQ(std::pair(view.win, view.possibleWin), std::pair(stake, 2 * stake));
    view.handler->OnRed();
    if (!view.handler) {
      hasLost = true;
      EXPECT_EQ(Coins(), paid - stake) << "at once";
      StepUntilIdle();
      EXPECT_EQ(Coins(), paid - stake);
      continue;
    }
    hasWon = true;
    EXPECT_EQ(std::pair(view.win, view.possibleWin), std::pair(2 * stake, 4 * stake));
    view.handler->OnClaim();
    Wait(0.2);
    EXPECT_EQ(Coins(), paid + stake);
    EXPECT_EQ(shown, 2 * stake + stake / 4) << "with what the booster has added";
    slot->Send(RiskGameChannelChannelId::TRIGGER_RISK);
    Wait(0.1);
    EXPECT_FALSE(view.handler) << "only once for each win";
    slot->Send(Input::CLAIM);
    slot->presentation->nextSpinAuto = false;
    StepUntilIdle();
  }
  EXPECT_TRUE(hasLost && hasWon);
}

}  // namespace
}  // namespace velmora
