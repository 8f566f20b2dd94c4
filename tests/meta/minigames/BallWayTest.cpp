#include "meta/minigames/BallWay.h"

#include <gtest/gtest.h>

#include "framework/random/SeedRandom.h"

namespace velmora {
namespace {

// Whatever chance does on the way.
TEST(BallWayTest, EndsInItsPocketAndFallsWithoutAJump) {
  SeedRandom random(1);
  for (int i = 0; i < 700; ++i) {
    const int pocket = i % BallWay::kPockets;
    const BallWay way(pocket, random);
    const float middle = BallWay::PinAt(0, static_cast<float>(pocket - 3)).x;
    EXPECT_NEAR(way.PlaceAt(way.Duration()).x, middle, 0.4f);
    EXPECT_GE(way.Touches().size(), BallWay::kRows);
    engine::Vec2 last = way.PlaceAt(0);
    for (float time = 0; time < way.Duration(); time += 0.01f) {
      const engine::Vec2 place = way.PlaceAt(time);
      ASSERT_LT(std::hypot(place.x - last.x, place.y - last.y), 0.25f) << "after " << time;
      last = place;
    }
  }
}

TEST(BallWayTest, TwoBallsHaveRoomInOnePocket) {
  SeedRandom random(1);
  for (int pocket = 0; pocket < BallWay::kPockets; ++pocket) {
    const BallWay earlier(pocket, random);
    const auto isClear = [&](const BallWay& way) { return way.IsClearOf(earlier, 0.6f, 10); };
    int tries = 1;
    while (tries < 100 && !isClear(BallWay(pocket, random))) ++tries;
    EXPECT_LT(tries, 100) << "pocket " << pocket;
  }
}

}  // namespace
}  // namespace velmora
