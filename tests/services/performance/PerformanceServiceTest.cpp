#include "services/performance/PerformanceService.h"

#include <gmock/gmock.h>

#include "engine/data/Files.h"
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

class Panel final : public IDebugService {
 public:
  void RegisterGenericKey(const std::string& group, const std::string& name,
                          std::function<void()> callback, bool autoClose) override {
    buttons.emplace_back(name, std::move(callback));
  }
  void RemoveGroup(const std::string& group) override { buttons.clear(); }

  std::vector<std::pair<std::string, std::function<void()>>> buttons;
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
    service->RegisterDebugCommands(panel);
    return service;
  }

  std::shared_ptr<engine::Scene> scene = engine::Make<engine::Scene>("Test");
  std::shared_ptr<DebugSettings> settings = engine::Make<DebugSettings>();
  Panel panel;
};

TEST_F(PerformanceServiceTest, TestersShowAndHideTheOverlay) {
  const std::filesystem::path pictures = engine::GameFolder() / "build/content/pictures.json";
  if (!exists(pictures)) GTEST_SKIP() << "tools/content has not run";
  engine::SpriteStore::Main().Load(pictures);
  const auto service = Start("debug/performance");
  const engine::Node& overlay = *scene->GetRoot().GetChildren().front();
  EXPECT_FALSE(overlay.IsActive());
  ASSERT_EQ(panel.buttons.size(), 8u);
  EXPECT_EQ(panel.buttons[0].first, "FPS meter\nON");
  panel.buttons[0].second();
  EXPECT_TRUE(overlay.IsActive());
  panel.buttons[1].second();
  EXPECT_FALSE(overlay.IsActive());
}

TEST_F(PerformanceServiceTest, TheGameStartsWithoutAnOverlay) {
  const LogCapture log;
  const auto service = Start("debug/none");
  panel.buttons[0].second();
  EXPECT_THAT(log.Lines(), testing::Contains(testing::HasSubstr("debug/none")));
}

}  // namespace
}  // namespace velmora
