#include "framework/scenes/SceneService.h"

#include <gmock/gmock.h>

#include <filesystem>
#include <random>

#include "app/AppBase.h"
#include "engine/data/AssetStore.h"
#include "engine/data/Files.h"
#include "engine/object/Disposal.h"
#include "engine/scene/SceneManager.h"
#include "engine/task/ThreadPool.h"
#include "engine/task/Waits.h"
#include "engine/time/FrameLoop.h"
#include "framework/games/GameHandle.h"
#include "framework/jobs/FunctionJob.h"
#include "framework/jobs/ServiceJobs.h"
#include "framework/settings/LoadSettingsJob.h"
#include "LogCapture.h"

namespace velmora {
namespace {

namespace fs = std::filesystem;
using engine::Make;
using engine::Ref;
using engine::Task;
using Calls = std::vector<std::string>;
using testing::ElementsAre;
using testing::HasSubstr;

Calls g_Calls;

// A scene that notes what happens to it; it is a game too.
class NotingScene final : public BaseScene, public IGame, public IUpdateable {
  ENGINE_TYPE(NotingScene)
 public:
  Task<GameResult> Play() override {
    Note("play");
    co_await engine::NextFrame();
    co_return GameResult();
  }
  void OnUpdate() override { ++updates; }
  Task<> StartScene() override { return Note("start"), Task<>(); }
  void FinishScene() override {
    Note("finish");
    if (m_FailsAtEnd) throw std::runtime_error("no end");
  }
  void DeInitialize() override {
    Note("deinit");
    BaseScene::DeInitialize();
  }
  void OnLoadingSceneFinished() override { Note("loaded"); }

  int updates = 0;

 private:
  Task<> OnActivate(Ref<ITypeLocator> dataDelivery) override {
    Note(dataDelivery->Get<GameModuleSetting>() ? "activate as game" : "activate");
    if (m_Fails) throw std::runtime_error("no art");
    return {};
  }
  Task<> OnDeActivate() override { return Note("deactivate"), Task<>(); }
  void Note(const char* call) const { g_Calls.push_back(GetNode().GetName() + "." + call); }

  bool m_Fails = false;
  bool m_FailsAtEnd = false;
};
ENGINE_DESCRIBE(NotingScene) {
  fields.Add("Fails", m_Fails);
  fields.Add("FailsAtEnd", m_FailsAtEnd);
}

class SceneTestGame final : public GameModuleSetting {
  ENGINE_TYPE(SceneTestGame)
 public:
  std::shared_ptr<IGameHandle> ConstructGameHandle(
      std::shared_ptr<IGameBundleAssetProvider> assetProvider) override {
    return Make<BaseGameHandle>(Ref<GameModuleSetting>(*this), std::move(assetProvider));
  }

 private:
  void OnInitialize() override {}
};
ENGINE_DESCRIBE(SceneTestGame) { GameModuleSetting::DescribeTo(fields); }

class SceneTestSettings final : public BaseSettingsManager {
  ENGINE_TYPE(SceneTestSettings)
 private:
  void OnInitialize() override {
    ConstructSettings<SceneSettingsCollection>("Scenes");
    ConstructSettings<SceneTestGame>("Game");
  }
};
ENGINE_DESCRIBE(SceneTestSettings) { BaseSettingsManager::DescribeTo(fields); }

// An application of the real classes: it loads settings and services, then the hub.
class SceneTestApp final : public AppBase {
  ENGINE_TYPE(SceneTestApp)
 public:
  Ref<SceneService> Scenes() const { return m_ServiceManager->Get<SceneService>(); }
  Ref<IContext> Context() const { return Ref<IContext>(m_Context); }

 private:
  void RegisterJobs(IJobQueueLoader& loader, Ref<RuntimeDataChannel> channel) override {
    const Ref<IDependencyManager> manager(m_ServiceManager);
    loader.RegisterJob(Make<LoadSettingsJob>(Ref<AppContext>(m_Context), channel, 3));
    loader.RegisterJob(Make<ConstructAndRegisterServicesJob>(
        manager, [] { return std::vector<std::shared_ptr<engine::Object>>{Make<SceneService>()}; },
        0));
    loader.RegisterJob(Make<InitializeServicesJob>(manager, 1));
    loader.RegisterJob(Make<StartServicesJob>(Ref<IVeylEvents>(m_EventsHandler), manager, 1));
    loader.RegisterJob(Make<FunctionJob>(
        [this](const auto&) {
          const auto hub = BaseSettingsManager::Get<SceneSettingsCollection>()->MainScene;
          return Open(Scenes()->LoadScene(hub, LoadingType::Single));
        },
        1));
  }
  static Task<> Open(std::shared_ptr<ISceneOperation> operation) {
    co_await operation->WaitForSceneActivate();
  }
};
ENGINE_DESCRIBE(SceneTestApp) { AppBase::DescribeTo(fields); }

class BrokenListener final : public engine::Object, public ISceneLoadListener {
  void OnSceneActivated(IScene&, engine::Scene&) override { throw std::runtime_error("no panel"); }
};

class SceneServiceTest : public testing::Test {
 protected:
  void SetUp() override {
    g_Calls.clear();
    Write("SettingsManager", R"({"$type": "SceneTestSettings", "ID": "SceneTestSettings----A"})");
    Write("Settings/Scenes", R"({"$type": "SceneSettingsCollection", "ID": "SceneTestScenes------A",
        "MainScene": "SceneTestHub---------A",
        "K": [{"N": "Loading"}, {"N": "Hub"}, {"N": "Slot"}, {"N": "Broken"}, {"N": "Endless"}]})");
    WriteScene("Loading", "");
    WriteScene("Hub", "SceneTestLoading-----A");
    WriteScene("Slot", "SceneTestLoading-----A");
    WriteScene("Broken", "SceneTestLoading-----A", R"("Fails": true)");
    WriteScene("Endless", "", R"("FailsAtEnd": true)");
    Write("Settings/Game", R"({"$type": "SceneTestGame", "ID": "SceneTestGame--------A",
        "MainGameScene": "SceneTestSlot--------A"})");
    Write("scenes/First", R"({"Name": "First", "Children": [{"Name": "App", "Components": [
        {"$type": "SceneTestApp", "LoadingScene": "Settings/Scenes/Loading"}]}]})");
    engine::AssetStore::Main().SetFolder(m_Folder);
    m_App = engine::Scenes().Load("First").GetRoot().FindInChildren<SceneTestApp>();
  }
  void TearDown() override {
    while (!engine::Scenes().GetScenes().empty()) {
      engine::Scenes().Unload(*engine::Scenes().GetScenes().back());
    }
    engine::EndAllWaits();
    engine::FreeDestroyed();
    BaseSettingsManager::Unload();
    engine::AssetStore::Main().SetFolder(engine::GameFolder() / "content");
    fs::remove_all(m_Folder);
  }

  void Write(const std::string& path, std::string_view json) {
    engine::WriteFile(m_Folder / (path + ".json"), json);
  }
  void WriteScene(const std::string& name, std::string_view loading, std::string_view fields = "") {
    std::string id = "SceneTest" + name;
    id.resize(21, '-');
    Write("Settings/Scenes/" + name,
          fmt::format(R"({{"$type": "SceneSetting", "ID": "{}A", "SceneName": "{}",
                          "LoadingScene": "{}"}})",
                      id, name, loading));
    Write("scenes/" + name,
          fmt::format(R"({{"Name": "{0}", "Children": [{{"Name": "{0}", "Components": [
                          {{"$type": "NotingScene"{1}{2}}}]}}]}})",
                      name, fields.empty() ? "" : ",", fields));
  }
  static SceneSettingId Id(const std::string& name) {
    for (const auto& scene : BaseSettingsManager::GetAll<SceneSetting>()) {
      if (scene->GetName() == name) return *scene;
    }
    return {};
  }
  static std::string ActiveScenes() {
    std::string names;
    for (const auto& scene : engine::Scenes().GetScenes()) {
      if (scene->GetRoot().IsActive() && scene->GetName() != "First") names += scene->GetName();
    }
    return names;
  }
  static Calls Take() { return std::exchange(g_Calls, {}); }
  // With their files, which come from another thread.
  static void RunFrames(double seconds) {
    for (int frame = 0; frame < seconds * 60; ++frame) {
      engine::FinishPoolWork();
      engine::Frames().Step(1.0 / 60);
    }
  }
  template <typename T>
  static T Finish(Task<T> task) {
    RunFrames(0.5);
    return task.Result();
  }

  fs::path m_Folder = fs::temp_directory_path() / fmt::format("velmora-scenes-{}", getpid());
  Ref<SceneTestApp> m_App;
};

TEST_F(SceneServiceTest, TheApplicationStartsBehindItsLoadingScene) {
  const Task<> start = m_App->StartFlow();
  EXPECT_FALSE(m_App->IsStarted());
  Finish(start);
  EXPECT_TRUE(m_App->IsStarted());
  const Calls calls = Take();
  ASSERT_GT(calls.size(), 2u);
  EXPECT_EQ(calls[0], "Loading.start");
  EXPECT_EQ(calls[1], "Loading.activate");
  EXPECT_THAT(calls, testing::IsSupersetOf({"Hub.activate", "Hub.start", "Hub.loaded"}));
  EXPECT_EQ(engine::Scenes().Find("Loading"), nullptr);
  EXPECT_GT(engine::Scenes().FindComponent<NotingScene>()->updates, 0);
}

TEST_F(SceneServiceTest, AGamePlaysOverTheHubAndComesBack) {
  Finish(m_App->StartFlow());
  Take();
  const auto handle = BaseSettingsManager::Get<GameModuleSetting>()->ConstructGameHandle(
      Make<BuiltInAssetProvider>());
  handle->Initialize(m_App->Context());
  const Ref<IGame> game = Finish(handle->LoadGame());
  EXPECT_EQ(Take(), Calls({"Loading.start", "Loading.activate as game", "Hub.deactivate",
                           "Slot.activate as game", "Slot.start", "Loading.deactivate",
                           "Loading.finish", "Loading.deinit", "Slot.loaded"}));
  EXPECT_FALSE(engine::Scenes().Find("Hub")->GetRoot().IsActive());

  Finish(game->Play());
  Finish(handle->UnloadGame());
  EXPECT_EQ(Take(), Calls({"Slot.play", "Loading.start", "Loading.activate", "Slot.deactivate",
                           "Slot.finish", "Slot.deinit", "Hub.activate", "Loading.deactivate",
                           "Loading.finish", "Loading.deinit"}));
  EXPECT_EQ(engine::Scenes().Find("Slot"), nullptr);
  EXPECT_THROW(Finish(m_App->Scenes()->CloseScene(Id("Hub"))), std::logic_error);
}

TEST_F(SceneServiceTest, AGameMayEndBeforeItsLoadingSceneIsGone) {
  Finish(m_App->StartFlow());
  const auto handle = BaseSettingsManager::Get<GameModuleSetting>()->ConstructGameHandle(
      Make<BuiltInAssetProvider>());
  handle->Initialize(m_App->Context());
  const Task<Ref<IGame>> load = handle->LoadGame();
  while (!load.IsFinished()) engine::Frames().Step(0.01);
  EXPECT_TRUE(engine::Scenes().Find("Loading"));
  Finish(handle->UnloadGame());
  EXPECT_EQ(ActiveScenes(), "Hub");
}

TEST_F(SceneServiceTest, ASceneUnderAnOverlayGoesOnAsBefore) {
  Finish(m_App->StartFlow());
  const auto* const hub = engine::Scenes().Find("Hub")->GetRoot().FindInChildren<NotingScene>();
  for (int i = 0; i < 2; ++i) {
    Finish(m_App->Scenes()->LoadScene(Id("Slot"), LoadingType::Overlay)->WaitForFinish());
    Finish(m_App->Scenes()->CloseScene(Id("Slot")));
  }
  const int updates = hub->updates;
  engine::Frames().Step(0.01);
  EXPECT_EQ(hub->updates, updates + 1);
}

TEST_F(SceneServiceTest, ChangesRunOneAfterAnother) {
  Finish(m_App->StartFlow());
  const LogCapture log;
  const auto first = m_App->Scenes()->LoadScene(Id("Slot"), LoadingType::Additive);
  const auto again = m_App->Scenes()->LoadScene(Id("Slot"), LoadingType::Additive);
  const Task<> closed = m_App->Scenes()->CloseScene(Id("Slot"));
  const auto other = m_App->Scenes()->LoadScene(Id("Endless"), LoadingType::Additive);
  Finish(other->WaitForFinish());
  EXPECT_TRUE(first->WaitForFinish().IsFinished());
  EXPECT_THROW(Finish(again->WaitForSceneActivate()), std::logic_error);
  EXPECT_NO_THROW(closed.Result());
  EXPECT_EQ(ActiveScenes(), "Endless");
  EXPECT_THAT(log.Lines(), ElementsAre(HasSubstr("is already loaded on stack")));
}

TEST_F(SceneServiceTest, NoOrderOfChangesLocksThePlayerOut) {
  Finish(m_App->StartFlow());
  std::mt19937 random(1);
  const LogCapture failures;
  for (int round = 0; round < 50; ++round) {
    std::string changes;
    for (int i = 0; i < 6; ++i) {
      const int type = int(random() % 5);  // or one that is closed
      // A broken one can't take the place of all others.
      const std::string name = std::array{"Slot", "Endless", "Broken"}[random() % (type ? 3 : 2)];
      changes += fmt::format("{} {}, ", name, type);
      if (type < 3) {
        m_App->Scenes()->LoadScene(Id(name), LoadingType(type));
      } else {
        engine::Forget(m_App->Scenes()->CloseScene(Id(name)));
      }
      for (size_t frames = random() % 8; frames > 0; --frames) engine::Frames().Step(0.01);
    }
    SCOPED_TRACE(changes);
    Finish(m_App->Scenes()->WaitForChanges());
    EXPECT_FALSE(engine::Scenes().Find("Loading"));
    EXPECT_NE(ActiveScenes(), "");
    EXPECT_TRUE(engine::Scenes().GetActive()->GetRoot().IsActive());
    Finish(m_App->Scenes()->UnloadAllCachedScenes());
    Finish(m_App->Scenes()->LoadScene(Id("Hub"), LoadingType::Single)->WaitForFinish());
    ASSERT_EQ(ActiveScenes(), "Hub");
  }
}

TEST_F(SceneServiceTest, AFailedSceneBringsThePlayerBack) {
  Finish(m_App->StartFlow());
  const LogCapture log;
  const auto operation = m_App->Scenes()->LoadScene(Id("Broken"), LoadingType::Additive);
  EXPECT_THROW(Finish(operation->WaitForSceneActivate()), std::runtime_error);
  EXPECT_THAT(log.Lines(), ElementsAre(HasSubstr("no art")));
  EXPECT_TRUE(engine::Scenes().Find("Hub")->GetRoot().IsActive());
  EXPECT_EQ(engine::Scenes().Find("Broken"), nullptr);
  EXPECT_EQ(engine::Scenes().Find("Loading"), nullptr);
  // And the next change works.
  const auto next = m_App->Scenes()->LoadScene(Id("Slot"), LoadingType::Overlay);
  EXPECT_TRUE(Finish(next->WaitForSceneActivate()));
  EXPECT_TRUE(engine::Scenes().Find("Hub")->GetRoot().IsActive());
}

TEST_F(SceneServiceTest, AListenerThatFailsKeepsNoSceneFromOpening) {
  Finish(m_App->StartFlow());
  const auto listener = Make<BrokenListener>();
  m_App->Scenes()->RegisterSceneLoadListener(*listener);
  const LogCapture log;
  const auto operation = m_App->Scenes()->LoadScene(Id("Slot"), LoadingType::Additive);
  EXPECT_TRUE(Finish(operation->WaitForSceneActivate()));
  EXPECT_THAT(log.Lines(), ElementsAre("A listener of Slot fails: no panel"));
}

TEST_F(SceneServiceTest, ASceneThatFailsToEndIsLeft) {
  Finish(m_App->StartFlow());
  Finish(m_App->Scenes()->LoadScene(Id("Endless"), LoadingType::Additive)->WaitForSceneActivate());
  EXPECT_THROW(Finish(m_App->Scenes()->CloseScene(Id("Endless"))), std::runtime_error);
  EXPECT_TRUE(engine::Scenes().Find("Hub")->GetRoot().IsActive());
  EXPECT_EQ(engine::Scenes().Find("Endless"), nullptr);
  EXPECT_EQ(engine::Scenes().Find("Loading"), nullptr);
}

}  // namespace
}  // namespace velmora
