#include "engine/time/DateTime.h"

#include <gtest/gtest.h>

#include "engine/data/Json.h"
#include "engine/time/TimeZone.h"

namespace engine {
namespace {

TEST(TimeSpanTest, TextsShowOnlyThePartsThatAreThere) {
  const struct {
    TimeSpan span;
    std::string_view text;
  } cases[] = {
      {TimeSpan::FromMinutes(90), "01:30:00"},
      {TimeSpan::FromDays(-1.5), "-1.12:00:00"},
      {TimeSpan::FromSeconds(0.25), "00:00:00.2500000"},
      {TimeSpan(std::numeric_limits<int64_t>::max()), "10675199.02:48:05.4775807"},
  };
  for (const auto& [span, text] : cases) {
    EXPECT_EQ(span.ToText(), text);
    EXPECT_EQ(TimeSpan::Parse(text), span);
  }
  EXPECT_EQ(TimeSpan::FromHours(25.5).ToText("hh\\:mm\\:ss"), "01:30:00");
  EXPECT_EQ(TimeSpan::FromHours(25.5).ToText("d'd 'h'h'"), "1d 1h");
  for (const char* text : {"", "1", "25:00:00", "00:60:00", "1:2:3x", "--01:00:00", "x.01:00:00"}) {
    EXPECT_FALSE(TimeSpan::Parse(text)) << text;
  }
  EXPECT_THROW(TimeSpan(std::numeric_limits<int64_t>::max()) + TimeSpan(1), std::overflow_error);
  EXPECT_THROW(TimeSpan::FromDays(1e9), std::overflow_error);
}

TEST(DateTimeTest, TicksBecomeDatesAndBack) {
  const DateTime date(2024, 2, 29, 18, 5, 9);
  EXPECT_EQ(DateTime(2024, 1, 1).Ticks(), 638396640000000000);
  EXPECT_EQ(date.ToText(), "02/29/2024 18:05:09");
  EXPECT_EQ(date.ToText("dddd, d. MMM yyyy 'at' h:mm tt"), "Thursday, 29. Feb 2024 at 6:05 PM");
  EXPECT_EQ(date.Date() + TimeSpan::FromDays(1), DateTime(2024, 3, 1));
  EXPECT_EQ(DateTime().ToText("yyyy-MM-dd"), "0001-01-01");
  EXPECT_EQ(DateTime::FromUnixSeconds(0), DateTime(1970, 1, 1));
  EXPECT_EQ(date.ToUnixSeconds(), 1709229909);
  EXPECT_EQ(DateTime(2025, 12, 29).IsoWeek(), 1);
  EXPECT_EQ(DateTime(2025, 12, 28).IsoWeek(), 52);
  EXPECT_EQ(DateTime(2021, 1, 3).IsoWeek(), 53);
  EXPECT_THROW(DateTime(2023, 2, 29), std::out_of_range);
}

TEST(DateTimeTest, IsReadFromTextsAndStoredTicks) {
  EXPECT_EQ(DateTime::ParseHttp("Thu, 29 Feb 2024 18:05:09 GMT"), DateTime(2024, 2, 29, 18, 5, 9));
  for (const char* text : {"", "Fri, 29 Feb 2024 18:05:09 GMT", "Thu, 29 Feb 2024 18:05:09",
                           "Thu, 29 Foo 2024 18:05:09 GMT", "Thu, 29 Feb 2024 24:05:09 GMT"}) {
    EXPECT_FALSE(DateTime::ParseHttp(text)) << text;
  }
  EXPECT_EQ(DateTime::Parse("2024-02-29"), DateTime(2024, 2, 29));
  EXPECT_EQ(DateTime::Parse("2024-02-29 18:05:09"), DateTime(2024, 2, 29, 18, 5, 9));
  for (const char* text : {"", "2024-02-30", "2024-02-29 ", "2024-02-29 18:05", "2024-02-29x"}) {
    EXPECT_FALSE(DateTime::Parse(text)) << text;
  }

  EXPECT_EQ(ToJson(DateTime(2024, 1, 1)), R"({"_ticks":638396640000000000})");
  EXPECT_EQ(FromJson<TimeSpan>(R"("01:00:00")", "test"), TimeSpan::FromHours(1));
  const auto damaged = FromJson<DateTime>(R"({"_ticks":-1})", "test");
  EXPECT_THROW(damaged.ToText(), std::out_of_range);
}

TEST(TimeZoneTest, FollowsSummerTime) {
  const auto berlin = TimeZone::Find("Europe/Berlin");
  ASSERT_TRUE(berlin);
  const DateTime winter(2024, 1, 1, 23, 30), summer(2024, 7, 1, 23, 30);
  EXPECT_EQ(berlin->FromUtc(winter), DateTime(2024, 1, 2, 0, 30));
  EXPECT_EQ(berlin->FromUtc(summer), DateTime(2024, 7, 2, 1, 30));
  EXPECT_EQ(berlin->ToUtc(berlin->FromUtc(summer)), summer);
  EXPECT_EQ(berlin->ToUtc(DateTime(2024, 10, 27, 2, 30)), DateTime(2024, 10, 27, 0, 30));  // twice
  EXPECT_EQ(berlin->ToUtc(DateTime(2024, 3, 31, 2, 30)), DateTime(2024, 3, 31, 1, 0));     // never
  EXPECT_FALSE(TimeZone::Find("Atlantis/Capital"));

  const TimeZone device;
  EXPECT_EQ(device.ToUtc(device.FromUtc(summer)), summer);
}

}  // namespace
}  // namespace engine
