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

}  // namespace
}  // namespace velmora
