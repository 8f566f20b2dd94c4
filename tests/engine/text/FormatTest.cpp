#include "engine/text/Format.h"

#include <gtest/gtest.h>

namespace engine {
namespace {

TEST(FormatTest, NumbersFollowTheirFormat) {
  const struct {
    FormatValue number;
    std::string_view format, text;
  } cases[] = {
      {1234567, "N0", "1,234,567"},
      {int64_t{9'007'199'254'740'993}, "n0", "9,007,199,254,740,993"},
      {std::numeric_limits<int64_t>::min(), "N0", "-9,223,372,036,854,775,808"},
      {-999.996, "N2", "-1,000.00"},
      {-0.4, "N0", "0"},
      {2.5, "F0", "3"},  // halves away from zero
      {-2.5, "F0", "-3"},
      {1.005, "F2", "1.01"},  // as it is read, not as the processor holds it
      {1.15f, "0.#", "1.2"},
      {4.99 * 0.6, "0.0000", "2.9940"},
      {0.5, "P0", "50%"},
      {12.3456, "P1", "1,234.6%"},
      {0.12345, "0.00%", "12.35%"},
      {7, "D2", "07"},
      {-7, "D3", "-007"},
      {254, "X2", "FE"},
      {10, "x4", "000a"},
      {1.5f, "", "1.5"},
      {0.1f, "", "0.1"},
      {1e20, "", "100000000000000000000"},
      {1e-7, "", "0.0000001"},
      {0, "", "0"},
      {3.0, "0.##", "3"},
      {0.126, "0.##", "0.13"},
      {0.126, "#.##", ".13"},
      {1234.5, "#,0.00", "1,234.50"},
      {5, "000", "005"},
      {2, "0x", "2x"},
      {2, R"(\0'0"'0 "to 0")", "00\"2 to 0"},
  };
  for (const auto& [number, format, text] : cases) {
    EXPECT_EQ(FormatNumber(number, format), text) << "with \"" << format << "\"";
  }
  EXPECT_THROW(FormatNumber(1.5, "D2"), FormatError);
  EXPECT_THROW(FormatNumber(1, "Q"), FormatError);
}

TEST(FormatTest, PatternsTakeValuesByNumber) {
  EXPECT_EQ(FormatText("{1}: {0:0.00}* {{{0}}}", 1.5, "Win"), "Win: 1.50* {1.5}");
  EXPECT_EQ(FormatText("[{0,8}|{0,-4}|{1, 3:N0}]", "ab", 1234), "[      ab|ab  |1,234]");
  EXPECT_EQ(FormatText("{0} {1}", true, std::string("é")), "True é");
  EXPECT_EQ(FormatText("plain"), "plain");
  for (const char* malformed : {"{1}", "{-1}", "{", "}", "{}", "{a}", "{0", "{0;2}", "{0,}"}) {
    EXPECT_THROW(FormatText(malformed, 1), FormatError) << malformed;
  }
}

}  // namespace
}  // namespace engine
