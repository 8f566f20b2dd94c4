#include "meta/minigames/MiniGamesService.h"

#include <gmock/gmock.h>

#include "LogCapture.h"
#include "services/ads/FakeAdNetwork.h"
#include "slots/runtime/HeadlessSlot.h"

namespace velmora {
namespace {

class MiniGamesServiceTest : public testing::Test {
 protected:
  MiniGamesServiceTest() {
    game.StartAds();
    network->ready = {AdFormat::Rewarded};
    settings.Sequence = {wheel, balls, wheel};
  }
  void EndAd(std::initializer_list<AdEvent> events) {
    network->Tell(AdFormat::Rewarded, events);
    game.Pass(0);
  }

  FakeAdNetwork::InPlace network;
  HeadlessGame game;
  MiniGameSettingCollection& settings = *BaseSettingsManager::Get<MiniGameSettingCollection>();
  MiniGameSetting& wheel = *settings.GetAll().at(0);
  MiniGameSetting& balls = *settings.GetAll().at(1);
  MiniGamesService& miniGames = game.Get<MiniGamesService>();
};

TEST_F(MiniGamesServiceTest, GamesComeRoundAndPayWhatTheyShow) {
  for (std::size_t round = 0; round < 2 * settings.Sequence.size(); ++round) {
    const std::size_t index = round % settings.Sequence.size();
    EXPECT_EQ(miniGames.GetActiveMiniGame(), settings.Sequence[index]);
    const std::int64_t before = game.Coins();
    const auto play = miniGames.PlayActive();
    std::int64_t won = 0;
    for (const int turn : play->Turns) won += play->Prizes.at(turn).Value;
    EXPECT_GT(won, 0);
    EXPECT_EQ(game.Coins(), before + won);

    EXPECT_EQ(miniGames.PlayActive(), nullptr) << "there is only one";
    EXPECT_EQ(miniGames.GetLastPlayedMiniGame(), settings.Sequence[index]);
    EXPECT_EQ(miniGames.GetTimeToNextMiniGame(), settings.TimeBetweenMiniGames);
    game.Pass(settings.TimeBetweenMiniGames.TotalHours() + 0.1);
  }
}

TEST_F(MiniGamesServiceTest, AnAdBringsTheLastGameOnceAndLeavesTheRotation) {
  EXPECT_FALSE(miniGames.CanPlayForAd()) << "a free one waits";
  miniGames.PlayActive();
  const std::int64_t before = game.Coins();
  std::shared_ptr<MiniGamePlay> played;
  const auto playForAd = [&] {
    miniGames.PlayForAd([&](std::shared_ptr<MiniGamePlay> play) { played = std::move(play); }, {});
  };
  playForAd();
  EndAd({AdEvent::Hidden});
  EXPECT_EQ(game.Coins(), before) << "it was broken off";

  game.Pass(1);
  playForAd();
  EndAd({AdEvent::RewardReceived, AdEvent::Hidden});
  ASSERT_TRUE(played);
  EXPECT_EQ(played->Game, settings.Sequence.front());
  EXPECT_EQ(game.Coins(), before + played->Win.Value);
  EXPECT_FALSE(miniGames.CanPlayForAd());
  EXPECT_EQ(miniGames.MiniGameSequenceIndex(), 1);
  EXPECT_EQ(miniGames.GetTimeToNextMiniGame(),
            settings.TimeBetweenMiniGames - engine::TimeSpan::FromHours(1));
}

TEST_F(MiniGamesServiceTest, AWinIsDoubledOnceAndOnlyByAnAdThatIsSeen) {
  const auto play = miniGames.PlayActive();
  const std::int64_t before = game.Coins();
  bool isClosed = false;
  const auto onDoubled = [] {};
  const auto onClosed = [&] { isClosed = true; };
  const auto doubleWin = [&] {
    isClosed = false;
    miniGames.Double(play, onDoubled, onClosed);
  };
  doubleWin();
  EndAd({AdEvent::Hidden});
  EXPECT_EQ(game.Coins(), before);
  for (int i = 0; i < 2; ++i) {
    doubleWin();
    EndAd({AdEvent::RewardReceived, AdEvent::Hidden});
    EXPECT_EQ(game.Coins(), before + play->Win.Value);
    EXPECT_TRUE(isClosed) << "or the player could not go on, also when there was no ad";
  }
}

TEST_F(MiniGamesServiceTest, PrizesComeAsOftenAsTheyLook) {
  SeedRandom random(3);
  constexpr int kGames = 64000;
  for (const MiniGameSetting* each : settings.GetAll()) {
    std::vector<int> hits(each->Prizes.size());
    for (int i = 0; i < kGames; ++i) ++hits.at(each->DrawPrize(random));
    const bool isWheel = each->TurnCurrency() == AnalyticsCurrencyType::WheelSpins;
    const std::vector<int> expected =
        isWheel ? std::vector(8, 8000) : std::vector{1000, 6000, 15000, 20000, 15000, 6000, 1000};
    EXPECT_THAT(hits, testing::Pointwise(testing::FloatNear(500.0f), expected)) << each->GetName();
  }
}

TEST_F(MiniGamesServiceTest, WhatCantBePlayedIsLeftOutAndNamed) {
  const auto load = [this](auto spoil) {
    const auto sequence = settings.Sequence;
    const auto wait = settings.TimeBetweenMiniGames;
    spoil();
    const LogCapture log;
    settings.OnLoaded();
    const std::size_t left = settings.Sequence.size();
    EXPECT_FALSE(log.Lines().empty());
    settings.Sequence = sequence;
    settings.TimeBetweenMiniGames = wait;
    return left;
  };
  EXPECT_EQ(load([&] { settings.TimeBetweenMiniGames = {}; }), 0);
  EXPECT_EQ(load([&] { settings.Sequence.emplace_back(engine::Guid::Random()); }), 3);
  const auto prizes = balls.Prizes;
  EXPECT_EQ(load([&] { balls.Prizes.pop_back(); }), 2);
  balls.Prizes = prizes;
  EXPECT_EQ(load([&] { wheel.Prizes.clear(); }), 1);
  {
    const LogCapture log;
    BaseSettingsManager::Get<ShopProductSettingsCollection>()->OnLoaded();
    settings.OnLoaded();
    EXPECT_FALSE(wheel.PaidProduct.IsValid()) << "it has no prizes";
    EXPECT_TRUE(balls.PaidProduct.IsValid());
  }
  settings.Enabled = false;
  EXPECT_FALSE(miniGames.GetActiveMiniGame());
}

}  // namespace
}  // namespace velmora
