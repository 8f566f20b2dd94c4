#include "slots/outcome/brain/BrainService.h"

#include "slots/outcome/GameSettingsTest.h"
#include "slots/outcome/SlotSettings.h"

namespace velmora {
namespace {

using testing::ElementsAre;
using testing::UnorderedElementsAre;

class BrainServiceTest : public GameSettingsTest {
 protected:
  BrainServiceTest() {
    BrainService::Reset(1);
    intervals.ForcedBrainUntilLevel = 5;
    player->level = 6;
    Config({{"Calm", 2}, {"Lively", 3}});
  }

  // Adds the rides of players who own so many coins.
  void Config(std::vector<std::pair<const char*, int>> counts, std::int64_t from = 0) {
    BrainIntervalConfig config;
    config.UserCurrencyFrom.Type = CurrencyRewardType::Value;
    config.UserCurrencyFrom.CurrencyValue = from;
    for (const auto& [archetype, count] : counts) {
      config.BrainCounts.push_back({Setting<BrainArchetypeSettings>(archetype), {count, count}});
    }
    auto& configs = Setting<BrainIntervalsSettings>("Default").BrainIntervals;
    if (from == 0) configs.clear();
    configs.push_back(config);
  }

  std::shared_ptr<BrainService> MakeService(const char* slot = "GoldenOrchard") {
    auto service = engine::Make<BrainService>(Setting<SlotSettings>(slot));
    service->Initialize(context);
    return service;
  }

  std::vector<std::string> Spin(BrainService& service, int spins) {
    std::vector<std::string> archetypes;
    for (int i = 0; i < spins; ++i) {
      service.OnPrepareSpin();
      archetypes.push_back(BrainService::CurrentBrainID().ToText());
    }
    return archetypes;
  }

  BrainIntervalsSettingsCollection& intervals = *General().BrainIntervals;
};

TEST_F(BrainServiceTest, ARideHoldsEachArchetypeAsOftenAsItSays) {
  Config({{"Daring", 5}}, 1000);
  const auto service = MakeService();
  auto ride = Spin(*service, 2);
  player->coins = 1000;  // looked at again only when the ride is over
  const auto otherSlot = MakeService("CrownJewels");
  const auto rest = Spin(*otherSlot, 3);
  ride.insert(ride.end(), rest.begin(), rest.end());
  EXPECT_THAT(ride, UnorderedElementsAre("Calm", "Calm", "Lively", "Lively", "Lively"));
  EXPECT_THAT(Spin(*service, 2), ElementsAre("Daring", "Daring"));
}

TEST_F(BrainServiceTest, NewPlayersAndEmptyRidesGetTheForcedArchetype) {
  player->level = 5;
  const auto service = MakeService();
  EXPECT_THAT(Spin(*service, 2), ElementsAre("Newcomer", "Newcomer"));
  player->level = 6;
  Config({{"Calm", 0}});
  EXPECT_THAT(Spin(*service, 1), ElementsAre("Newcomer"));
  Config({{"Calm", 1}});
  EXPECT_THAT(Spin(*service, 1), ElementsAre("Calm"));
}

TEST_F(BrainServiceTest, TheBalanceChoosesTheRide) {
  for (const auto& [archetype, from] :
       {std::pair{"Lively", 1000}, {"Daring", 500}, {"Newcomer", 10000}}) {
    Config({{archetype, 1}}, from);
  }
  const auto service = MakeService();
  for (const auto& [coins, archetype] :
       {std::pair{800, "Calm"}, {1000, "Daring"}, {2000, "Daring"}}) {
    EXPECT_EQ(service->GetActiveBrainIntervalConfig(coins).BrainCounts[0].BrainID.ToText(),
              archetype)
        << coins;
  }
}

TEST_F(BrainServiceTest, TestersMayKeepOneArchetype) {
  const auto service = MakeService();
  Spin(*service, 1);
  service->Debug_SetBrain(Setting<BrainSettings>("Daring"));
  EXPECT_THAT(Spin(*service, 3), ElementsAre("Daring", "Daring", "Daring"));
  service->Debug_ClearDebugBrain();
  EXPECT_THAT(Spin(*service, 5),
              UnorderedElementsAre("Calm", "Calm", "Lively", "Lively", "Lively"));
}

}  // namespace
}  // namespace velmora
