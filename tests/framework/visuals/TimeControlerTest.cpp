#include "framework/visuals/timing/TimeControler.h"

#include <gtest/gtest.h>

#include "engine/data/Json.h"

namespace velmora {
namespace {

using Actions = std::vector<TimeControler::ActionTypes>;

TimeControler Make(const std::string& fields) {
  TimeControler timing;
  engine::PopulateFromJson(timing, fields, "test", engine::JsonUse::Content);
  return timing;
}

TEST(TimeControlerTest, ShapesAProgress) {
  struct Case {
    const char* fields;
    float t, value;
  };
  for (const Case& each : {
           Case{R"({"YoyoEmulation": true})", 0.25f, 0.5f},
           Case{R"({"YoyoEmulation": true})", 0.75f, 0.5f},
           Case{R"({"YoyoEmulation": true})", 1, 0},
           // Four steps, each of which rests for its second half.
           Case{R"({"TSplit": 4, "TSplitPercentDelay": 0.5})", 0.3125f, 0.375f},
           Case{R"({"TSplit": 4, "TSplitPercentDelay": 0.5})", 0.45f, 0.5f},
           Case{R"({"TSplit": 4, "TSplitPercentDelay": 0.5})", 1, 1},
           Case{R"({"TRange": [2, 4]})", 0.25f, 2.5f},
           Case{R"({"TShift": 0.5})", 0.25f, 0.75f},
           Case{R"({"TShift": 0.5})", 0.75f, 0.25f},
           Case{R"({"TRange": [3, 4], "TEndValue": "Start"})", 1, 3},
           Case{R"({"TEndValue": "Custom", "TEndValueCustom": 7})", 1, 7},
       }) {
    const auto timing =
        Make(R"({"EaseFunction": "Linear", "TDimension": )" + std::string(each.fields) + "}");
    EXPECT_NEAR(timing.GetT(each.t), each.value, 1e-3f) << each.fields << " at " << each.t;
  }
}

TEST(TimeControlerTest, RunsItsPassesWithDelaysBetweenThem) {
  auto timing = Make(R"({"EaseFunction": "Linear", "Duration": 1, "FirstDelay": 0.5, "Delay": 0.5,
                         "Loops": 2, "SequenceLoops": 1, "SequenceLoopDelay": 0.5})");
  Actions actions;
  int completed = 0;
  timing.Action = [&](TimeControler::ActionTypes action) { actions.push_back(action); };
  timing.TimingCompleted = [&] { ++completed; };
  timing.Play();
  EXPECT_EQ(timing.Update(0.25f), 0);
  EXPECT_FALSE(timing.IsLoopingProgressing());
  timing.Update(0.5f);
  EXPECT_TRUE(timing.IsLoopingProgressing());
  for (int frame = 0; frame < 80 && !timing.IsCompleted(); ++frame) timing.Update(0.125f);
  using enum TimeControler::ActionTypes;
  EXPECT_EQ(actions, Actions({FirstTimeDelayStart, ProgressStart, ProcessEnd, ProgressStart,
                              ProcessEnd, ProgressCompleted, ProgressStart, ProcessEnd,
                              ProgressStart, ProcessEnd, ProgressCompleted}));
  EXPECT_TRUE(timing.IsCompleted());
  EXPECT_EQ(completed, 1);
  EXPECT_EQ(timing.Update(1), 1);

  timing.Stop();
  EXPECT_EQ(timing.Update(1), 0);
  EXPECT_EQ(timing.Update(1), 1);
}

}  // namespace
}  // namespace velmora
