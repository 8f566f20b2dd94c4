/*
 * Sends one list of parameters through the Firebase and AppsFlyer backends and reads back what
 * reached the SDK below them. A single fake stands in for both SDKs and keeps the arguments of the
 * last call, so a result has to be read before the next send. The console backend has no SDK here;
 * its output is caught through the log listener.
 */
#include "services/analytics/AnalyticsBackends.h"

#include <gmock/gmock.h>

#include "engine/log/Log.h"
#include "platform/IAnalyticsSdk.h"
#include "services/analytics/ConsoleLogAnalyticsBackend.h"

namespace velmora {
namespace {

using engine::Variant;

struct FakeSdk final : IAnalyticsSdk {
  void Call(std::string_view, Variant::Map arguments) override { last = std::move(arguments); }
  Variant last;
};

TEST(AnalyticsBackendsTest, EachServiceGetsWhatItCanTake) {
  const auto sdk = std::make_shared<FakeSdk>();
  const auto firebase = FirebaseAnalytics().Replace(sdk);
  const auto appsFlyer = AppsFlyer().Replace(sdk);
  // Four named parameters, then fillers named "4" to "29" with empty values, make 30, which is
  // more than the 25 that Firebase is expected to get.
  AnalyticsParameters parameters{
      {"bet", 100}, {"revenue", 0.5}, {"is_album", true}, {"player_level", "3"}};
  while (parameters.size() < 30) parameters.emplace_back(std::to_string(parameters.size()), "");

  FirebaseAnalyticsBackend().SendEvent("event", parameters);
  const Variant sent = sdk->last["Parameters"];
  EXPECT_EQ(sent.If<Variant::Map>()->size(), 25u);
  EXPECT_EQ(sent["bet"], Variant(100));
  EXPECT_EQ(sent["revenue"], Variant(0.5));
  // Numbers stay numbers for Firebase, but a bool arrives as the text "True".
  EXPECT_EQ(sent["is_album"], Variant("True"));

  AppsFlyerAnalyticsBackend backend;
  backend.SetUserProperties("player_level", "4");
  backend.SetUserProperties("balance_coins", "7");
  backend.SendEvent("event", parameters);
  const Variant merged = sdk->last["Parameters"];
  // 31 is the 30 parameters plus balance_coins; player_level is in both sets and counts once.
  EXPECT_EQ(merged.If<Variant::Map>()->size(), 31u);
  EXPECT_EQ(merged["bet"], Variant("100"));
  EXPECT_EQ(merged["player_level"], Variant("4")) << "the player's own properties count more";

  FirebaseAnalytics().Replace(firebase);
  AppsFlyer().Replace(appsFlyer);
}

TEST(AnalyticsBackendsTest, DevelopersReadEachCallInTheLog) {
  std::vector<std::string> lines;
  // The listener writes to a local vector, so the former one must be back before the test returns.
  const auto before = engine::SetLogListener(
      [&](engine::LogLevel, std::string_view text) { lines.emplace_back(text); });
  ConsoleLogAnalyticsBackend console;
  console.SendEvent("rate_us", {{"Later", true}, {"Stars", "{5}"}});
  console.SendInApp({"coins_199", DecimalPrice{1'990'000}, "USD", "id", ""}, {});
  console.SetUserProperties("SessionCount", "2");
  engine::SetLogListener(before);
  EXPECT_THAT(lines,
              testing::ElementsAre("### ConsoleLogAnalytics: rate_us : Later=True, Stars={{5}}",
                                   "### ConsoleLogAnalytics: SendInApp : coins_199 : 1.99USD :",
                                   "### ConsoleLogAnalytics: SessionCount -> 2"));
}

}  // namespace
}  // namespace velmora
