#include "framework/core/WebHelper.h"

#include <gtest/gtest.h>

#include "engine/time/FrameLoop.h"
#include "framework/core/StartupConfiguration.h"

namespace velmora {
namespace {

template <typename T>
T Finish(const engine::Task<T>& task) {
  while (!task.IsFinished()) engine::Frames().Step(0.001);
  return task.Result();
}

// Out of the box, without any internet.
TEST(WebHelperTest, TheGameAnswersItsOwnAddresses) {
  const PingResult ping = Finish(PingWebsite(Startup().connectivityAddress, 3));
  EXPECT_TRUE(ping.isReachable);
  EXPECT_TRUE(ping.headers.contains("date"));
  EXPECT_TRUE(Finish(CheckInternetReachabilityAsync()));
  EXPECT_EQ(Finish(GetHtmlFromUriAsync(Startup().connectivityAddress, 80)).size(), 80u);
  EXPECT_FALSE(Finish(PingWebsite("http://127.0.0.1:1/", 1)).isReachable);
  EXPECT_EQ(Finish(GetHtmlFromUriAsync("http://127.0.0.1:1/", 80)), "");
}

}  // namespace
}  // namespace velmora
