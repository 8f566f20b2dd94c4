#include "debug/DebugService.h"

#include <gmock/gmock.h>

#include "engine/canvas/Button.h"
#include "engine/canvas/Display.h"
#include "engine/data/Preferences.h"
#include "engine/draw/MadeContent.h"
#include "engine/input/Input.h"
#include "engine/object/Disposal.h"
#include "engine/scene/SceneManager.h"
#include "engine/time/FrameLoop.h"
#include "framework/screens/ScreenHolder.h"
#include "framework/services/DependencyManager.h"
#include "framework/settings/SettingsManager.h"
#include "HasContent.h"

namespace velmora {
namespace {

using engine::Make;
using engine::Ref;
using engine::WindowEvent;

class EmptyHolder final : public ScreenHolder {
  ENGINE_TYPE(EmptyHolder)
  void OnAwake() override {
    Initialize(Ref<IContext>(m_Context), Make<ScreenLoader>(std::vector<ScreenLoader::Source>()));
  }
  std::shared_ptr<AppContext> m_Context = Make<AppContext>();
};
ENGINE_DESCRIBE(EmptyHolder) { ScreenHolder::DescribeTo(fields); }

class TestSettings final : public engine::Object, public ISettingsDataProvider {
 public:
  SettingContext& Context() override { return *context; }
  std::shared_ptr<SettingContext> context = Make<SettingContext>(std::nullopt);
};

class Server final : public engine::Object, public IDebugTesterValidationService {
 public:
  engine::Task<bool> IsTester() override {
    ++questions;
    co_return accepts;
  }
  bool accepts = true;
  int questions = 0;
};

class Coins final : public engine::Object, public IDebugCommandsProvider {
 public:
  void RegisterDebugCommands(IDebugService& debugService) override {
    debugService.RegisterGenericKey("Coins", "Add\n1/2", [this] { ++added; });
    debugService.RegisterGenericKey(
        "Coins", "Stay", [this] { ++added; }, false);
  }
  void UnregisterDebugCommands(IDebugService& debugService) override {
    debugService.RemoveGroup("Coins");
  }
  int added = 0;
};

class DebugServiceTest : public testing::Test {
 protected:
  void SetUp() override {
    if (!HasContent()) GTEST_SKIP();
    engine::LoadPicturesAndFonts();
    engine::PlayerPreferences().DeleteAll();
    const auto scene = engine::Template::FromJson(
        R"({"Children": [{"Canvas": {}, "Children": [{"Anchor": "fill", "EmptyHolder": {}}]}]})",
        "scene");
    engine::Scenes().Add("scene", *scene, engine::SceneMode::Single);
    const auto settings = Make<TestSettings>();
    m_Settings->SetGuid(engine::Guid::Random());
    m_Settings->DebugScreen = engine::AssetReference("debug/panel");
    settings->context->Register(*m_Settings, nullptr);
    const auto holders = Make<ScreenHolderStack>();
    holders->ActivateScreenHolder(
        Ref<IScreenHolder>(engine::Scenes().FindComponent<EmptyHolder>()));
    m_Manager->Register(holders);
    m_Context->SetServiceLocator(m_Manager);
    m_Context->SetSettings(settings);
    m_Service->Initialize(Ref<IContext>(m_Context));
    m_Service->RegisterTesterValidationService(Ref<IDebugTesterValidationService>(m_Server));
    m_Service->RegisterDebugProviders({Ref<IDebugCommandsProvider>(m_Coins)});
  }
  void TearDown() override {
    engine::Scenes().UnloadAll();
    engine::FreeDestroyed();
  }

  void Step(std::vector<WindowEvent> events) {
    engine::GameInput().Feed(std::move(events));
    engine::Frames().Step(0.02);
    m_Service->OnUpdate();
  }
  void PressKeys() {
    const auto keys = {"Left Ctrl", "Left Shift", "X"};
    for (const auto type : {WindowEvent::Type::KeyDown, WindowEvent::Type::KeyUp}) {
      std::vector<WindowEvent> events;
      for (const char* key : keys) events.push_back({.type = type, .text = key});
      Step(events);
    }
  }
  static void Tap(const char* name) {
    engine::Scenes().FindNode(name)->Find<engine::Button>()->Click();
  }

  std::shared_ptr<DebugSettings> m_Settings = Make<DebugSettings>();
  std::shared_ptr<AppContext> m_Context = Make<AppContext>();
  std::shared_ptr<DependencyManager> m_Manager =
      Make<DependencyManager>(ContextInitializers::For<AppContext>(m_Context), nullptr);
  std::shared_ptr<Server> m_Server = Make<Server>();
  std::shared_ptr<Coins> m_Coins = Make<Coins>();
  std::shared_ptr<DebugService> m_Service = Make<DebugService>();
};

TEST_F(DebugServiceTest, AsksOnceWhetherSomebodyIsATester) {
  m_Server->accepts = false;
  PressKeys();
  PressKeys();
  EXPECT_EQ(m_Server->questions, 1);
  EXPECT_FALSE(m_Service->IsScreenActive());
}

TEST_F(DebugServiceTest, HasEachButtonOnceHoweverThePanelWasClosed) {
  PressKeys();
  ASSERT_TRUE(m_Service->IsScreenActive());
  Tap("Close");
  EXPECT_FALSE(m_Service->IsScreenActive());
  PressKeys();
  EXPECT_EQ(m_Server->questions, 1) << "the device remembers it";
  ASSERT_EQ(m_Service->GetGroups().size(), 2u);
  EXPECT_EQ(m_Service->GetGroups()[1].actions.size(), 2u);

  Tap("Coins.Stay");
  EXPECT_TRUE(m_Service->IsScreenActive());
  Tap("Coins.Add12");
  EXPECT_FALSE(m_Service->IsScreenActive());
  EXPECT_EQ(m_Coins->added, 2);
}

TEST_F(DebugServiceTest, TwoFingersAtTheEdgesToggleItOnce) {
  const engine::Vec2 size = engine::MainDisplay().Size();
  const auto touch = [&](WindowEvent::Type type) {
    return std::vector<WindowEvent>{
        {.type = type, .position = {size.x - 9, size.y / 2}, .pointer = 1},
        {.type = type, .position = {9, size.y / 2}, .pointer = 2}};
  };
  Step(touch(WindowEvent::Type::PointerDown));
  for (int frame = 0; frame < 5; ++frame) Step({});
  EXPECT_TRUE(m_Service->IsScreenActive());
  Step(touch(WindowEvent::Type::PointerUp));
  Step(touch(WindowEvent::Type::PointerDown));
  EXPECT_FALSE(m_Service->IsScreenActive());
  Step(touch(WindowEvent::Type::PointerUp));
}

}  // namespace
}  // namespace velmora
