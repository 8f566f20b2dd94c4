#include "framework/core/LargeNumberText.h"

#include <gtest/gtest.h>

namespace velmora {
namespace {

TEST(LargeNumberTextTest, ShortensFromTheLimitOn) {
  struct Case {
    LargeNumberStyle style;
    double number;
    const char* text;
  };
  const LargeNumberStyle whole;
  const LargeNumberStyle one{.roundToDecimals = 1, .showZeroDecimalNumber = false};
  const LargeNumberStyle oneWithZero{.roundToDecimals = 1};
  const LargeNumberStyle millions{.maxVisibleThousands = 2};
  const LargeNumberStyle exact{.roundToDecimals = 2, .showZeroDecimal = true};
  for (const Case& test : std::initializer_list<Case>{{whole, 999, "999"},
                                                      {whole, 1500, "2K"},
                                                      {whole, 2500, "2K"},
                                                      {whole, 999'999, "1,000K"},
                                                      {whole, 1'234'567, "1M"},
                                                      {whole, 2e18, "2,000Q"},
                                                      {one, 1000, "1K"},
                                                      {one, 1250, "1.2K"},
                                                      {one, 12'345'678, "12.3M"},
                                                      {oneWithZero, 1000, "1.0K"},
                                                      {millions, 123'456'789, "123,456,789"},
                                                      {millions, 1'234'567'890, "1,234,568K"},
                                                      {exact, 999, "999.00"},
                                                      {whole, -12, "-12"}}) {
    EXPECT_EQ(ToLargeNumberString(test.number, test.style), test.text) << test.number;
  }
}

}  // namespace
}  // namespace velmora
