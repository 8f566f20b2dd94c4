#include <gtest/gtest.h>

#include "economy/segmentation/AdsProviderSegmentationService.h"
#include "engine/data/Files.h"
#include "engine/data/Json.h"
#include "LogCapture.h"
#include "platform/IRemoteConfiguration.h"
#include "slots/runtime/HeadlessSlot.h"

namespace velmora {
namespace {

std::string Thresholds(const AdsProviderSegmentationSettings::Providers& providers) {
  std::string text;
  for (const auto& each : providers.Setting) {
    text += fmt::format("{} {} ", each.Identifier, each.Threshold);
  }
  return text;
}

TEST(AdSegmentationTest, RemoteThresholdsReplaceOrJoinTheLocalOnes) {
  HeadlessGame game;
  BaseSettingsManager::Get<AdsProviderSegmentationSettings>()->ProvidersSettings.Setting = {
      {"Default", 0.05}, {"Network", 0.2}};
  const auto service = engine::Make<AdsProviderSegmentationService>();
  service->Initialize(engine::Ref<IContext>(game.context));
  const auto withRemote = [&](std::string_view value) {
    engine::WriteFile(engine::DataFolder() / "Platform/RemoteConfiguration.json",
                      engine::ToJson(std::map<std::string, std::string>{
                          {"AdsProviderSegmentation", std::string(value)}}));
    RemoteConfiguration()->Fetch({}).Result();
    RemoteConfiguration()->Activate().Result();
    return Thresholds(service->GetProviderSegmentationSettings());
  };
  constexpr const char* kSettings =
      R"("Settings":{"Setting":[{"Identifier":"network","Threshold":0.1}]})";
  EXPECT_EQ(withRemote(fmt::format(R"({{"Merge":1,{}}})", kSettings)), "Default 0.05 network 0.1 ");
  EXPECT_EQ(withRemote(fmt::format(R"({{"Merge":0,{}}})", kSettings)), "network 0.1 ");
  const LogCapture log;
  EXPECT_EQ(withRemote("no json"), "Default 0.05 Network 0.2 ");
  EXPECT_EQ(log.Lines().size(), 1u);
  withRemote("");
}

}  // namespace
}  // namespace velmora
