#include <gmock/gmock.h>

#include "engine/data/Files.h"
#include "LogCapture.h"
#include "platform/ICrashReporter.h"
#include "platform/IDevice.h"

namespace velmora {
namespace {

using testing::AllOf;
using testing::HasSubstr;

TEST(StandInsTest, CrashReportsTellWhatLedThere) {
  CrashReporter()->SetUserId("player-7");
  CrashReporter()->SetKey("level", "11");
  CrashReporter()->SetKey("level", "12");
  for (int i = 0; i < 60; ++i) CrashReporter()->AddBreadcrumb(fmt::format("step {}.", i));
  CrashReporter()->SetEnabled(false);
  CrashReporter()->Record(std::runtime_error("secret"));
  CrashReporter()->SetEnabled(true);
  CrashReporter()->Record(std::invalid_argument("no such coin"));

  const std::string text = engine::ReadText(engine::DataFolder() / "Platform/CrashReports.txt");
  EXPECT_THAT(text, HasSubstr("invalid_argument: no such coin\n  version: "));
  EXPECT_THAT(text, AllOf(HasSubstr("  user: player-7\n"), HasSubstr("\n  level: 12\n")));
  EXPECT_THAT(text, HasSubstr(" step 59."));
  EXPECT_THAT(text, Not(HasSubstr("step 9.")));
  EXPECT_THAT(text, Not(HasSubstr("secret")));
}

TEST(StandInsTest, TheDeviceKeepsItsIdAndOpensOnlySafePages) {
  const std::string id = Device()->Id();
  EXPECT_EQ(id.size(), 36u);
  EXPECT_EQ(engine::ReadText(engine::DataFolder() / "Platform/DeviceId.txt"), id);

  const LogCapture log;
  for (const char* url : {"http://example.org", "file:///etc/passwd", "--help", "", "x https://"}) {
    EXPECT_FALSE(Device()->OpenUrl(url)) << url;
  }
  EXPECT_EQ(log.Lines().size(), 5u);
}

}  // namespace
}  // namespace velmora
