#include "Allocations.h"
#include "engine/data/Json.h"
#include "slots/reels/BasicReelSpinAnimator.h"
#include "slots/reels/ReelsTest.h"

namespace velmora {
namespace {

// Whether the symbols that are nearest to their places are the column's.
bool ShowsColumn(const CylinderCellsController& cells, std::span<const std::int32_t> column) {
  const auto symbols = cells.GetSymbols();
  const int shift = int(std::lround(cells.GetOffset()));
  for (int row = 0; row < std::ssize(column); ++row) {
    const int cell = row - shift;
    if (cell >= 0 && cell < std::ssize(symbols) && symbols[cell].index != column[row]) return false;
  }
  return true;
}

// Spins, taps after so many frames, and looks at every frame. Returns how many there were.
int WatchSpin(TestReels& reels, int speed, int tapAt) {
  const auto grid = reels.Grid({});
  reels.Show(grid);
  const auto spin = reels.Spin(speed);
  struct Reel {
    enum { Waits, Moves, Rests } state = Waits;
    bool showedResult = false;  // before its widgets came
  };
  std::vector<Reel> seen(grid->Width());
  int frames = 0;
  for (; spin->Status() == AnimationCommandStatus::Playing && frames < 300; ++frames) {
    if (frames == tapAt) spin->ForceComplete();
    engine::Frames().Step(1.0 / 60);
    for (int x = 0; x < grid->Width(); ++x) {
      Reel& reel = seen[x];
      const CylinderCellsController& cells = reels.widget->GetReels()[x]->GetCells();
      const bool showsResult = ShowsColumn(cells, grid->Cylinder(x));
      const bool hasWidgets = std::ssize(cells.GetPlacedSymbolWidgets()) == grid->Height();
      if (!hasWidgets) {
        EXPECT_NE(reel.state, Reel::Rests) << "reel " << x << " moves after its stop";
        reel.state = Reel::Moves;
        reel.showedResult = showsResult;
      } else if (reel.state != Reel::Waits) {
        EXPECT_TRUE(showsResult) << "reel " << x << " shows another result";
        if (std::exchange(reel.state, Reel::Rests) == Reel::Moves) {
          EXPECT_TRUE(reel.showedResult) << "reel " << x << " jumps when it comes to rest";
        }
      }
    }
  }
  EXPECT_EQ(spin->Status(), AnimationCommandStatus::Completed);
  for (const Reel& reel : seen) EXPECT_EQ(reel.state, Reel::Rests);
  return frames;
}

// Whatever the speed and whenever the player taps.
TEST_F(ReelsTest, LandsOnTheResult) {
  const auto check = [](TestReels& reels, const char* name) {
    const int widgets = engine::LivingObjects()["SymbolWidget"];
    for (int speed = 1; speed <= 3; ++speed) {
      int frames = 300;
      for (int tapAt = 0; tapAt < frames; tapAt += 4) {
        SCOPED_TRACE(fmt::format("{}, speed {}, tap in frame {}", name, speed, tapAt));
        frames = std::max(WatchSpin(reels, speed, tapAt), tapAt == 0 ? 0 : frames);
        if (HasFailure()) return;
      }
    }
    // None was lost on the way.
    EXPECT_EQ(engine::LivingObjects()["SymbolWidget"], widgets);
  };
  TestReels orchard = Orchard();
  check(orchard, "orchard");
  TestReels jewels = Jewels();
  check(jewels, "jewels");
}

TEST_F(ReelsTest, LandsHoweverItMoves) {
  const char* const movements[] = {
      R"({"ReelSpeedRps": 5, "UseBounce": true, "BreakingDistance": {"Value": 1},
          "OverShootSetup": {"OverShootStrength": {"Value": 1},
                             "OverShootDurationFactor": {"Value": 5}}})",
      R"({"ReelSpeedRps": 5, "ReversedDirection": true})",
      // Brakes evenly, and for longer than the reel is high.
      R"({"ReelSpeedRps": 5, "BreakingDistance": {"Value": 9},
          "PrototypeMovementSetup": {"MotionSetup": {"Ease": "OutQuad"}}})",
      R"({"ReelSpeedRps": 8, "BreakingDistance": {"Value": 0.5}})",
  };
  TestReels reels = Orchard();
  for (const char* const movement : movements) {
    SCOPED_TRACE(movement);
    const auto setup = engine::Make<CylinderSpinAnimationSetup>();
    engine::PopulateFromJson(*setup, movement, "movement", engine::JsonUse::Content);
    Setting<SlotReelSpeedProfileSettings>("ScrollingNormal").Setup = setup;
    WatchSpin(reels, 1, -1);
  }
}

TEST_F(ReelsTest, MayDropOutAtOnce) {
  auto& profile = Setting<SlotReelMovementProfileSettings>("Dropping");
  profile.ConditionalSetups[0].SlotSpinTimeSetup.Duration = 0;
  TestReels reels = Jewels();
  const auto spin = reels.Spin();
  engine::DrawList list;
  for (int frame = 0; frame < 180; ++frame) {
    Frame();
    list.Begin({1920, 1080});
    engine::Canvases().Draw(list);  // with a place for each symbol, or the sanitizer ends it
  }
  EXPECT_EQ(spin->Status(), AnimationCommandStatus::Completed);
}

TEST_F(ReelsTest, EndAChangeOfSpeedWhenTheyLand) {
  TestReels reels = Orchard();
  auto& reel = dynamic_cast<BasicReelSpinAnimator&>(*reels.widget->GetReels()[0]);
  BasicReelSpinSpeedModifierSetup faster;
  faster.Duration = 9;
  faster.Speed = 3;
  reels.Show(reels.Grid({}));
  reels.Spin();
  engine::Frames().Run(1);
  reel.ChangeSpeed(faster);
  EXPECT_TRUE(reel.IsChangingSpeed());
  engine::Frames().Run(3);
  EXPECT_FALSE(reel.IsChangingSpeed());
  reel.ChangeSpeed(faster);
  EXPECT_FALSE(reel.IsChangingSpeed());
}

// From the tap on the spin button, or from the one to stop, until all reels are at rest.
TEST_F(ReelsTest, TakeTheirTime) {
  struct Case {
    int speed;
    double tapAt;
    double seconds;
  };
  const Case cases[] = {{1, -1, 2.5}, {2, -1, 1.5}, {3, -1, 0.9}, {1, 1.1, 1.1 + 0.6}};
  const auto check = [&](TestReels& reels, const char* name) {
    for (const auto& [speed, tapAt, seconds] : cases) {
      const double taken = WatchSpin(reels, speed, int(tapAt * 60)) / 60.0;
      EXPECT_NEAR(taken, seconds, 0.09) << name << ", speed " << speed << ", tap at " << tapAt;
    }
  };
  TestReels orchard = Orchard();
  check(orchard, "orchard");
  TestReels jewels = Jewels();
  check(jewels, "jewels");
}

// A win may wait that long after a tap without coming later than by itself.
TEST_F(ReelsTest, TellHowMuchATapSaves) {
  const auto check = [](TestReels& reels, const char* name) {
    for (int speed = 1; speed <= 3; ++speed) {
      const int whole = WatchSpin(reels, speed, -1);
      for (int tapAt = 0; tapAt < whole; tapAt += 6) {
        SCOPED_TRACE(fmt::format("{}, speed {}, tap in frame {}", name, speed, tapAt));
        const auto spin = reels.Spin(speed);
        double promised = 0;
        int frames = 0;
        for (; spin->Status() == AnimationCommandStatus::Playing; ++frames) {
          if (frames == tapAt) {
            promised = reels.manager->SecondsToSave();
            spin->ForceComplete();
          }
          engine::Frames().Step(1.0 / 60);
        }
        EXPECT_LE(promised, (whole - frames) / 60.0 + 0.14);
        if (speed == 1 && tapAt == 30) EXPECT_GE(promised, 0.6);
      }
    }
  };
  TestReels orchard = Orchard();
  check(orchard, "orchard");
  TestReels jewels = Jewels();
  check(jewels, "jewels");
  TestReels mountain(Setting<SlotSettings>("FireMountain"), "reels/fire-mountain", context);
  check(mountain, "mountain");

  const auto change = [this](auto change) {
    for (auto& setup : Setting<SlotReelMovementProfileSettings>("Scrolling").ConditionalSetups) {
      change(setup.SlotSpinTimeSetup);
    }
  };
  change([](auto& times) { times.StandardSpinStopTimeOut.ResetForceComplete = true; });
  check(orchard, "one wait at a time");
  change([](auto& times) {
    times.StandardSpinStopTimeOut.ResetForceComplete = false;
    times.ReelsStopOrder = {.CustomOrder = true,
                            .ReelsOrderIndices = {{.OrderIndices = {0, 1, 2, 3, 4}}}};
  });
  check(orchard, "all at once");
}

TEST_F(ReelsTest, GoOnWhereNoTapMayStopThem) {
  TestReels reels = Orchard();
  const auto spin = reels.Spin(1, false);
  engine::Frames().Run(0.9);
  EXPECT_EQ(reels.manager->SecondsToSave(), 0);
  spin->ForceComplete();
  engine::Frames().Run(1.2);
  EXPECT_EQ(spin->Status(), AnimationCommandStatus::Playing);
  engine::Frames().Run(1);
}

// Where the pictures of one reel stand, from the lowest to the highest.
std::vector<float> PicturesOf(const engine::DrawList& list, const engine::Rect& reel) {
  std::vector<float> middles;
  const auto vertices = list.Vertices();
  for (std::size_t i = 0; i + 3 < vertices.size(); i += 4) {
    const engine::Vertex &low = vertices[i], &high = vertices[i + 2];
    if (low.position.x < reel.x || low.position.x > reel.Max().x) continue;
    const float height = (high.position.y - low.position.y) / (high.effect.y - low.effect.y);
    middles.push_back(low.position.y + height * (0.5f - low.effect.y));
  }
  std::ranges::sort(middles);
  return middles;
}

TEST_F(ReelsTest, ShowNoEmptyCellAndCostLittle) {
  TestReels reels = Orchard();
  engine::DrawList list;
  for (int speed = 1; speed <= 3; ++speed) {
    reels.Show(reels.Grid({}));
    const auto spin = reels.Spin(speed);
    for (int frame = 0; spin->Status() == AnimationCommandStatus::Playing; ++frame) {
      const int allocations = CountAllocations([&] {
        Frame();
        list.Begin({1920, 1080});
        engine::Canvases().Draw(list);
      });
      if (speed == 1 && frame > 30 && frame < 70) EXPECT_EQ(allocations, 0) << "while all run";
      EXPECT_LE(list.Batches().size(), 40);

      for (int x = 0; x < 5; ++x) {
        if (!reels.widget->GetReels()[x]->GetCells().GetPlacedSymbolWidgets().empty()) continue;
        const engine::Rect low = reels.widget->GetWorldRect({x, 0});
        const engine::Rect high = reels.widget->GetWorldRect({x, 2});
        const std::vector<float> pictures = PicturesOf(list, low);
        // Those above and below are left out while it still rests.
        const bool rests = pictures.size() == 3 && std::abs(pictures[0] - low.Center().y) < 0.1f;
        ASSERT_TRUE(pictures.size() == 5 || rests) << "speed " << speed << ", frame " << frame;
        EXPECT_LE(pictures.front(), low.Center().y + 1);
        EXPECT_GE(pictures.back(), high.Center().y - 1);
        for (std::size_t i = 1; i < pictures.size(); ++i) {
          EXPECT_NEAR(pictures[i] - pictures[i - 1], low.height, 0.1);
        }
      }
    }
  }
}

}  // namespace
}  // namespace velmora
