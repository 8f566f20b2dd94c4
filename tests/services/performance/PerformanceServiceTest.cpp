#include "services/performance/PerformanceService.h"

#include <gmock/gmock.h>

#include "debug/DebugService.h"
#include "engine/data/Files.h"
#include "engine/data/Preferences.h"
#include "engine/draw/SpriteStore.h"
#include "engine/object/Disposal.h"
#include "engine/scene/Scene.h"
#include "framework/settings/SettingsManager.h"
#include "LogCapture.h"

namespace velmora {
namespace {

class TestSettings final : public engine::Object, public ISettingsDataProvider {
 public:
  SettingContext& Context() override { return *context; }
  std::shared_ptr<SettingContext> context = engine::Make<SettingContext>(std::nullopt);
};

class PerformanceServiceTest : public testing::Test {
 protected:
  ~PerformanceServiceTest() override {
    scene->Destroy();
    engine::FreeDestroyed();
  }

  // The service of a game whose settings name that template.
  std::shared_ptr<PerformanceService> Start(const std::string& widget) {
    settings->SetGuid(engine::Guid::Random());
    settings->PerformanceWidget = engine::AssetReference(widget);
    const auto all = engine::Make<TestSettings>();
    all->context->Register(*settings, nullptr);
    const auto context = engine::Make<AppContext>();
    context->SetSettings(all);
    auto service = engine::Make<PerformanceService>(scene->GetRoot());
    const engine::Task<> start = service->InitializeAsync(engine::Ref<IContext>(context));
    EXPECT_TRUE(start.IsFinished() && !start.HasFailed());
    engine::PlayerPreferences().SetInt("dbg_Tester", 1);
    service->RegisterDebugCommands(*panel);
    buttons = panel->GetGroups().back().actions;
    return service;
  }

  std::shared_ptr<engine::Scene> scene = engine::Make<engine::Scene>("Test");
  std::shared_ptr<DebugSettings> settings = engine::Make<DebugSettings>();
  std::shared_ptr<DebugService> panel = engine::Make<DebugService>();
  std::vector<KeyAction> buttons;
};

TEST_F(PerformanceServiceTest, TestersShowAndHideTheOverlay) {
  const std::filesystem::path pictures = engine::GameFolder() / "build/content/pictures.json";
  if (!exists(pictures)) GTEST_SKIP() << "tools/content has not run";
  engine::SpriteStore::Main().Load(pictures);
  const auto service = Start("debug/performance");
  const engine::Node& overlay = *scene->GetRoot().GetChildren().front();
  EXPECT_FALSE(overlay.IsActive());
  ASSERT_EQ(buttons.size(), 8u);
  EXPECT_EQ(buttons[0].name, "FPS meter\nON");
  buttons[0].callback();
  EXPECT_TRUE(overlay.IsActive());
  buttons[1].callback();
  EXPECT_FALSE(overlay.IsActive());
}

TEST_F(PerformanceServiceTest, TheGameStartsWithoutAnOverlay) {
  const LogCapture log;
  const auto service = Start("debug/none");
  buttons[0].callback();
  EXPECT_THAT(log.Lines(), testing::Contains(testing::HasSubstr("debug/none")));
}

}  // namespace
}  // namespace velmora
