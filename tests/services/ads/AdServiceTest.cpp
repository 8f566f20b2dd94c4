#include <gmock/gmock.h>

#include "engine/time/Clock.h"
#include "engine/time/FrameLoop.h"
#include "framework/services/Locator.h"
#include "services/ads/FakeAdNetwork.h"
#include "services/ads/SlotsApplovinAdsService.h"

namespace velmora {
namespace {

using testing::ElementsAre;

class AdServiceTest : public testing::Test {
 protected:
  AdServiceTest() {
    auto services = engine::Make<DependencyLocator>(engine::Ref<ILocator>());
    services->Register(ids);
    context->SetServiceLocator(services);
    ads->Initialize(engine::Ref<IContext>(context));
    settings->AdsEnabled = settings->InterstitialsEnabled = settings->RewardedVideoEnabled = true;
    settings->BannerEnabled = true;
    settings->InterstitialStartSafezone = 100;
    ads->AdImpressionEvent.Connect(
        [this](AdType, const std::string& placement, const std::string&, AdStatus status) {
          impressions.emplace_back(placement, status);
        });
  }
  ~AdServiceTest() override { ads->DeInitialize(); }
  void Start() {
    const engine::Task<> start = ads->Init(*settings);
    for (int i = 0; i < 30 && !start.IsFinished(); ++i) Pass(1);
    ASSERT_TRUE(start.IsFinished());
    ads->InitAdUnits(*settings);
  }
  void Pass(double seconds) {
    engine::Frames().Step(seconds);
    ads->OnUpdate();
  }
  void Watch() {
    told.clear();
    const auto tell = [this](const char* what) { return [this, what] { told.push_back(what); }; };
    ads->ShowRewardedWithInterstitialBackfill(
        "REW", "", "BACKFILL",
        {.rewarded = tell("rewarded"), .failed = tell("failed"), .closed = tell("closed")});
  }

  FakeAdNetwork::InPlace network;
  std::shared_ptr<IdService> ids = engine::Make<IdService>();
  std::shared_ptr<AppContext> context = engine::Make<AppContext>();
  std::shared_ptr<AdsSettings> settings = engine::Make<AdsSettings>();
  std::shared_ptr<SlotsApplovinAdsService> ads = engine::Make<SlotsApplovinAdsService>();
  std::vector<std::pair<std::string, AdStatus>> impressions;
  std::vector<std::string> told;
};

TEST_F(AdServiceTest, RewardsAnAdThatWasWatchedToItsEnd) {
  Start();
  network->ready = {AdFormat::Rewarded};
  using enum AdEvent;
  const struct {
    std::initializer_list<AdEvent> events;
    std::vector<std::string> told;
  } cases[] = {
      {{RewardReceived, Hidden}, {"rewarded", "closed"}},
      {{Hidden, RewardReceived}, {"rewarded", "closed"}},  // within one frame
      {{Hidden}, {"closed"}},
      {{DisplayFailed}, {"failed"}},
  };
  for (const auto& [events, expected] : cases) {
    Watch();
    network->Tell(AdFormat::Rewarded, events);
    EXPECT_TRUE(told.empty()) << "only with the next frame";
    Pass(0);
    EXPECT_EQ(told, expected);
  }
  network->Tell(AdFormat::Rewarded, {RewardReceived});
  Pass(0);
  EXPECT_THAT(told, ElementsAre("failed")) << "the reward of an ad long gone";

  network->ready = {AdFormat::Interstitial};
  Watch();
  network->Tell(AdFormat::Interstitial, {Hidden});
  Pass(0);
  EXPECT_THAT(told, ElementsAre("rewarded")) << "another ad has stood in";
}

TEST_F(AdServiceTest, FullScreenAdsKeepTheirDistance) {
  Start();
  network->ready = {AdFormat::Interstitial, AdFormat::Rewarded};
  const auto isShown = [this] {
    const std::size_t before = network->shown.size();
    ads->ShowInterstitial("INT", "");
    return network->shown.size() > before;
  };
  ads->SetInterstitialSafeZone(engine::GameClock().RealNow(), 100);
  EXPECT_FALSE(isShown());
  EXPECT_TRUE(impressions.empty()) << "nobody hears of what was held back";
  Pass(101);
  EXPECT_TRUE(isShown());
  network->Tell(AdFormat::Interstitial, {AdEvent::Hidden});
  Pass(1);
  EXPECT_FALSE(isShown()) << "one was just there";
  Pass(101);
  Watch();
  network->Tell(AdFormat::Rewarded, {AdEvent::RewardReceived, AdEvent::Hidden});
  Pass(1);
  EXPECT_FALSE(isShown()) << "also after one that the player wanted";

  Pass(101);
  ads->OnBecamePayer();
  EXPECT_FALSE(isShown());
  EXPECT_EQ(impressions.back().second, AdStatus::NotEnabled);
  network->ready = {AdFormat::Interstitial};
  Watch();
  EXPECT_EQ(network->shown.back(), "BACKFILL") << "payers still see what they ask for";
}

TEST_F(AdServiceTest, GoesOnWithoutAnAnswerAndTriesAgain) {
  network->isSilent = true;
  Start();
  Watch();
  EXPECT_TRUE(told.empty());
  EXPECT_EQ(impressions.back().second, AdStatus::NotEnabled);
  network->isSilent = false;
  Pass(0);
  EXPECT_EQ(network->loads[AdFormat::Rewarded], 1) << "late, but there";

  int loads = 1;
  for (const double seconds : {2, 4, 8, 16, 32, 64, 64}) {
    network->Tell(AdFormat::Rewarded, {AdEvent::LoadFailed});
    Pass(seconds - 0.5);
    EXPECT_EQ(network->loads[AdFormat::Rewarded], loads) << seconds;
    Pass(1);
    EXPECT_EQ(network->loads[AdFormat::Rewarded], ++loads) << seconds;
  }
}

TEST_F(AdServiceTest, LoadsNoBannerBeforeOneIsToShow) {
  settings->AppLovinBannerShowAutomatically = false;
  Start();
  EXPECT_EQ(network->loads[AdFormat::Banner], 0);
  ads->ShowBanner();
  ads->ShowBanner();
  EXPECT_EQ(network->loads[AdFormat::Banner], 1);
  network->Tell(AdFormat::Banner, {AdEvent::Loaded});
  EXPECT_EQ(network->shown.size(), 1u);
}

TEST_F(AdServiceTest, TheNetworkKnowsThePlayer) {
  Start();
  EXPECT_EQ(network->userId, ids->QeltId());
  ids->QeltIdChangedEvent.Emit(ids->QeltId(), "another");
  EXPECT_EQ(network->userId, "another");
}

}  // namespace
}  // namespace velmora
