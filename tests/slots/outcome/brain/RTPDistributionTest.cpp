#include "slots/outcome/brain/RTPDistribution.h"

#include "engine/data/Json.h"
#include "framework/random/SeedRandom.h"
#include "LogCapture.h"
#include "slots/outcome/brain/BrainBasedRTPWinMultiplierSelector.h"
#include "slots/outcome/ChangedSettingsTest.h"
#include "slots/outcome/SlotSettings.h"

namespace velmora {
namespace {

class WinList final : public engine::Object, public ISlotWinListProvider {
 public:
  const std::vector<WinMultiplier>& GetWinList() const override { return wins; }
  std::vector<WinMultiplier> wins;
};

TEST(RTPDistributionTest, ChancesGiveEachIntervalItsShare) {
  SeedRandom random(1);
  WinList list;

  // The chances of each case in percent, added up; what is left loses.
  struct Case {
    float weight;  // of the wins from 1 on; those from 10 on have 1
    std::vector<WinMultiplier> wins;
    std::vector<std::pair<float, int>> picks;
  };
  const Case cases[] = {
      {1,
       {{0}, {200}, {500}, {2000}},
       {{11.2f, 200}, {11.3f, 500}, {15.7f, 500}, {15.8f, 2000}, {18.1f, 0}}},
      // Nothing above 10: one interval, whatever it weighs.
      {1, {{0}, {200}, {500}}, {{22.4f, 200}, {31.4f, 500}, {31.6f, 0}}},
      {0, {{0}, {200}, {500}}, {{22.4f, 200}, {31.4f, 500}, {31.6f, 0}}},
      {1, {{50}, {200}}, {{44.9f, 200}, {45.1f, 0}}},  // 0.5 is below all of them
  };
  LogCapture log;
  for (const Case& test : cases) {
    list.wins = test.wins;
    WinDivisionIntervals division;
    division.Intervals = {{{test.weight}, {100}}, {{1}, {1000}}};
    RTPDistribution distribution("test", division, {90});
    const auto selector = distribution.UpdateWinList(list).GetWinMultiplierSelector(random);
    for (const auto& [percent, win] : test.picks) {
      EXPECT_EQ(selector->SelectRandomItem(percent / 100).Percent, win) << percent;
    }
  }
  EXPECT_THAT(
      log.Lines(),
      testing::ElementsAre("WinMultiplier 0.50* was out of RTP intervals bound! - skipping..."));
}

TEST(WinDivisionTest, WeightsThatSumToNothingAreTold) {
  const char* json = R"({"Intervals":[{"m_Weight":0},{"m_Weight":0,"FromWin":{"Percent":100}}]})";
  EXPECT_THROW(engine::FromJson<WinDivisionIntervals>(json, "division"), engine::JsonError);
  LogCapture log;
  const auto division =
      engine::FromJson<WinDivisionIntervals>(json, "division", engine::JsonUse::Content);
  EXPECT_EQ(log.Lines().size(), 1u);
  EXPECT_EQ(division.Intervals[1].m_Weight, 1) << "the game goes on with an even spread";
}

class TestFeature final : public SlotModuleSetting {
  ENGINE_TYPE(TestFeature)
 public:
  std::shared_ptr<ISlotModule> CreateModule(const SlotSettings&,
                                            std::optional<std::int32_t>) const override {
    return nullptr;
  }
};
ENGINE_DESCRIBE(TestFeature) { SlotModuleSetting::DescribeTo(fields); }

class FeatureShareTest : public ChangedSettingsTest {};

TEST_F(FeatureShareTest, EndsWithTheLevelThatItIsFor) {
  // A feature game in one slot takes all of the return up to level 9.
  engine::WriteFile(File("HubGames/GoldenOrchard/Modules"),
                    R"({"$type":"SlotModulesSettingsCollection",
        "ID":"GoldenOrchard-ModulesA","K":[{"N":"Feature"}]})");
  engine::WriteFile(File("HubGames/GoldenOrchard/Modules/Feature"),
                    R"({"$type":"TestFeature","ID":"TestFeature----------A",
        "BrainFeatureSetups":[
          {"BrainArchetypeID":"Archetype-Calm-------A","RTPDiversionPercent":60,"Comparison":"LESS","PlayerLevel":10},
          {"BrainArchetypeID":"Archetype-Calm-------A","RTPDiversionPercent":50,"Comparison":"LESS","PlayerLevel":10}]})");
  Load();
  const auto list = engine::Make<WinList>();
  list->wins = {{0}, {20}, {100}};
  const auto selector =
      engine::Make<BrainBasedRTPWinMultiplierSelector>(BrainBasedRTPWinMultiplierSelector::Options{
          .modules = Setting<SlotSettings>("GoldenOrchard").Modules,
          .forcedBrain = Setting<BrainArchetypeSettings>("Calm"),
          .seed = 1,
          .winListProvider = list});
  selector->Initialize(context);
  selector->OnStart();
  const auto countWins = [&selector] {
    int wins = 0;
    for (int i = 0; i < 500; ++i) wins += selector->GetSpinWinValue().IsWin();
    return wins;
  };
  EXPECT_EQ(countWins(), 0);
  player->level = 10;
  player->levelChanged.Emit();
  EXPECT_GT(countWins(), 100);
}

}  // namespace
}  // namespace velmora
