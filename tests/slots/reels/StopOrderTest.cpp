#include "engine/data/Json.h"
#include "slots/presentation/symbols/SlotSymbolSoringOrderManager.h"
#include "slots/reels/ReelsTest.h"
#include "slots/reels/SymbolHighlight.h"

namespace velmora {
namespace {

struct StopCase {
  const char* name;
  std::function<void(SlotSpinTimeSetup&)> change;
  double tapAt;          // seconds
  std::string scatters;  // the reels that show one
  std::string expected;
};

// Whatever feature the slot has.
void WaitWithTwoScatters(ConditionSettings& wait) {
  wait.IsAggregatedCondition = false;
  wait.Condition = engine::FromJson<std::shared_ptr<IAnimationCondition>>(
      R"({"$type": "SymbolTypeOccurenceAtSpinPhaseCondidition", "Type": "Scatter", "Count": 2,
          "Compare": "EQUALS", "SpinPhaseTrigger": "PrototypeStart"})",
      "condition", engine::JsonUse::Content);
}

// Which reels turn to their result together, and how many seconds after the first. One that began
// to run last hears of its stop a frame earlier than the others.
std::string StopsOf(TestReels& reels, const StopCase& test) {
  std::map<SymbolCoordinates, int> symbols;
  for (const char reel : test.scatters) symbols[{reel - '0', 1}] = reels.IndexOf("Scatter");
  std::vector<std::pair<int, int>> stops;
  std::vector<engine::Connection> connections;
  int frame = 0;
  for (const auto& reel : reels.widget->GetReels()) {
    connections.push_back(reel->PhaseChanged.Connect([&](int index, SpinPhase phase) {
      if (phase == SpinPhase::PrototypeStart) stops.emplace_back(frame, index);
    }));
  }
  reels.Show(reels.Grid(symbols));
  const auto spin = reels.Spin();
  for (; spin->Status() == AnimationCommandStatus::Playing && frame < 900; ++frame) {
    if (frame == int(test.tapAt * 60)) spin->ForceComplete();
    engine::Frames().Step(1.0 / 60);
  }
  for (engine::Connection& connection : connections) connection.Disconnect();

  std::string text;
  int last = -1;
  for (const auto& [at, reel] : stops) {
    if (at != last)
      text += fmt::format("{}{:.2f}:", text.empty() ? "" : ", ", (at - stops[0].first) / 60.0);
    text += fmt::format(" {}", reel);
    last = at;
  }
  return text;
}

TEST_F(ReelsTest, StopInTheirOrder) {
  const std::string standard = "0.00: 0, 0.20: 1, 0.40: 2, 0.60: 3, 0.80: 4";
  const auto none = [](SlotSpinTimeSetup&) {};
  const StopCase cases[] = {
      {"one after another", none, -1, "", standard},
      {"from the right", [](auto& times) { times.ReelsStopOrder.ReversedOrder = true; }, -1, "",
       "0.00: 4, 0.22: 3, 0.42: 2, 0.62: 1, 0.82: 0"},
      {"in groups",
       [](auto& times) {
         times.ReelsStopOrder.CustomOrder = true;
         times.ReelsStopOrder.ReelsOrderIndices = {{.OrderIndices = {3, 4}},
                                                   {.OrderIndices = {0, 1, 2}}};
       },
       -1, "", "0.00: 3 4, 0.22: 0 1 2"},
      {"scatters first, which then lets the others take longer",
       [&](auto& times) {
         times.ReelsStopOrder.CustomOrder = true;
         times.ReelsStopOrder.ReelsOrderIndices = {
             {.OrderIndices = {0, 1, 2, 3, 4},
              .PrioritizeReelWithSymbol = true,
              .Condition = ConditionSettingsId(Setting<ConditionSettings>("Speed1")),
              .SymbolType = SymbolType::Scatter}};
       },
       -1, "13", "0.00: 3, 0.22: 1, 1.53: 0, 2.85: 2, 4.17: 4"},

      // A tap shortens the waits from when all reels run.
      {"tap while they start", none, 0.1, "", standard},
      {"tap while they run", none, 0.8, "", "0.00: 0, 0.05: 1, 0.10: 2, 0.15: 3, 0.20: 4"},
      {"tap after the second stop", none, 1.7, "", "0.00: 0, 0.20: 1, 0.37: 2, 0.42: 3, 0.47: 4"},
      {"tap that can't shorten anything",
       [](auto& times) { times.StandardSpinStopTimeOut.ForceCompleteEnabled = false; }, 0.8, "",
       standard},
      {"tap that shortens one wait",
       [](auto& times) { times.StandardSpinStopTimeOut.ResetForceComplete = true; }, 1.7, "",
       "0.00: 0, 0.20: 1, 0.37: 2, 0.57: 3, 0.77: 4"},

      // Two scatters let the others take longer, until the third is there.
      {"one scatter", none, -1, "1", standard},
      {"waiting for the third", none, -1, "01", "0.00: 0, 0.20: 1, 1.52: 2, 2.83: 3, 4.15: 4"},
      {"the third comes", none, -1, "013", "0.00: 0, 0.20: 1, 1.52: 2, 2.83: 3, 3.03: 4"},
      {"tap while waiting", none, 2.5, "01", "0.00: 0, 0.20: 1, 1.17: 2, 1.22: 3, 1.27: 4"},
  };
  WaitWithTwoScatters(Setting<ConditionSettings>("OneScatterShort"));
  TestReels reels = Orchard();
  SlotSpinTimeSetup& times =
      Setting<SlotReelMovementProfileSettings>("Scrolling").ConditionalSetups[0].SlotSpinTimeSetup;
  const SlotSpinTimeSetup unchanged = times;
  for (const StopCase& test : cases) {
    times = unchanged;
    test.change(times);
    EXPECT_EQ(StopsOf(reels, test), test.expected) << test.name;
  }
}

// Reels that drop their symbols fill again by themselves, as soon as they are empty.
TEST_F(ReelsTest, WaitForScattersThoughTheyFillByThemselves) {
  const std::string standard = "0.00: 0, 0.33: 1, 0.65: 2, 0.97: 3, 1.28: 4";
  const auto none = [](SlotSpinTimeSetup&) {};
  const StopCase cases[] = {
      {"one after another", none, -1, "", standard},
      {"a double tap", none, 0.2, "", standard},
      {"tap while they start", none, 0.4, "", "0.00: 0, 0.12: 1, 0.18: 2, 0.23: 3, 0.30: 4"},
      {"waiting for the third", none, -1, "01", "0.00: 0, 0.33: 1, 1.65: 2, 2.97: 3, 4.28: 4"},
      {"the third comes", none, -1, "123", "0.00: 0, 0.33: 1, 0.65: 2, 1.95: 3, 2.35: 4"},
      {"tap while waiting", none, 2.2, "01", "0.00: 0, 0.33: 1, 1.65: 2, 1.72: 3, 1.78: 4"},
  };
  WaitWithTwoScatters(Setting<ConditionSettings>("OneScatterShort"));
  TestReels reels = Jewels();
  for (const StopCase& test : cases) {
    EXPECT_EQ(StopsOf(reels, test), test.expected) << test.name;
  }

  const int scatter = reels.IndexOf("Scatter");
  reels.Show(reels.Grid({{{0, 1}, scatter}, {{3, 1}, scatter}}));
  reels.Spin();
  engine::Frames().Run(2.4);
  const auto isLit = [&](int reel) {
    return reels.widget->GetReels()[reel]->GetNode().FindChild("Light")->IsActive();
  };
  EXPECT_FALSE(isLit(3)) << "it has brought the second by itself";
  EXPECT_TRUE(isLit(4));
  engine::Frames().Run(3);
}

// A reel that may bring the third scatter is lit until it stops, also when the player taps. The
// symbols that have come are darker meanwhile, except for the scatters, which pulse.
TEST_F(ReelsTest, LightTheReelThatAllWaitFor) {
  WaitWithTwoScatters(Setting<ConditionSettings>("OneScatterShort"));
  TestReels reels = Orchard();
  const int scatter = reels.IndexOf("Scatter");
  const auto lit = [&] {
    std::string text;
    for (const auto& reel : reels.widget->GetReels()) {
      text += reel->GetNode().FindChild("Light")->IsActive() ? '*' : '.';
    }
    return text;
  };
  const SlotSymbolSoringOrderManager order(
      engine::Make<SlotPresentation>(engine::Ref<ISlotContext>(*reels.context),
                                     BasicSlotAnimationProviderSetup{.SlotWidget = reels.widget}));
  reels.manager->ContextChanged.Connect([&](const CylinderSlotAnimationContext& reel) {
    if (reel.spinPhase == SpinPhase::End) order.ShowWaitingScatters(reel);
  });
  const auto darkerAndLarger = [&] {
    std::pair<int, int> counts;
    for (const auto& symbol :
         reels.widget->GetSymbolsWidgets(reels.widget->GetSupplementCoordinates({}))) {
      engine::CanvasState state;
      SymbolHighlight::Of(symbol->GetNode()).Apply(state);
      counts.first += state.color.r < 0.9f;
      counts.second += state.bend != nullptr;
    }
    return counts;
  };
  for (const bool taps : {false, true}) {
    reels.Show(reels.Grid({{{0, 1}, scatter}, {{1, 1}, scatter}}));
    const auto spin = reels.Spin();
    engine::Frames().Run(1.6);
    EXPECT_EQ(lit(), ".....");
    engine::Frames().Run(0.8);
    EXPECT_EQ(lit(), "..*..");
    EXPECT_EQ(darkerAndLarger(), std::pair(4, 2));
    if (taps) spin->ForceComplete();
    engine::Frames().Run(taps ? 1 : 1.3);
    EXPECT_EQ(lit(), taps ? "....." : "...*.");
    engine::Frames().Run(3);
    EXPECT_EQ(lit(), ".....");
    EXPECT_EQ(darkerAndLarger(), std::pair(0, 0));
    EXPECT_EQ(spin->Status(), AnimationCommandStatus::Completed);
  }
}

}  // namespace
}  // namespace velmora
