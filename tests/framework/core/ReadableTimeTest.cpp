#include "framework/core/ReadableTime.h"

#include <gtest/gtest.h>

namespace velmora {
namespace {

TEST(ReadableTimeTest, ShowsTheLargestUnits) {
  const ReadableTimeStyle letters;
  const ReadableTimeStyle clock{":", "", "", "", "", "NOW"};
  struct Case {
    double seconds;
    int maxParts;
    const ReadableTimeStyle& style;
    const char* text;
  };
  for (const Case& test :
       std::initializer_list<Case>{{86400 + 300 + 7, 3, letters, "1d 00h 05m"},
                                   {86400 + 300 + 7, 4, letters, "1d 00h 05m 07s"},
                                   {3900, 1, letters, "1h"},
                                   {3900, 2, letters, "1h 05m"},
                                   {65, 2, letters, "1m 05s"},
                                   {-90, 2, letters, "1m 30s"},
                                   {5.9, 2, letters, "5s"},
                                   {0, 2, letters, "0s"},
                                   {3661, 3, clock, "1:01:01"},
                                   {0, 3, clock, "NOW"}}) {
    EXPECT_EQ(ToReadableStringWithZeroes(engine::TimeSpan::FromSeconds(test.seconds), test.maxParts,
                                         test.style),
              test.text)
        << test.seconds;
  }
}

TEST(ReadableTimeTest, RoundsCountdownsUp) {
  const auto text = [](double seconds) {
    return ToCountdownText(engine::TimeSpan::FromSeconds(seconds), 2);
  };
  EXPECT_EQ(text(4 * 3600), "4h 00m");
  EXPECT_EQ(text(4 * 3600 - 1), "4h 00m");
  EXPECT_EQ(text(4 * 3600 - 60), "3h 59m");
  EXPECT_EQ(text(86400 - 1), "1d 00h");
  EXPECT_EQ(text(64.2), "1m 05s");
  EXPECT_EQ(text(0), "0s");
  EXPECT_EQ(text(-5), "0s");
}

}  // namespace
}  // namespace velmora
