#include "framework/services/DependencyManager.h"

#include <gtest/gtest.h>

#include "engine/task/Waits.h"
#include "engine/time/FrameLoop.h"
#include "framework/app/Context.h"
#include "framework/app/VeylEventsHandler.h"
#include "LogCapture.h"

namespace velmora {
namespace {

using engine::Make;
using engine::Ref;
using engine::Task;
using Calls = std::vector<std::string>;

class IAds {
 public:
  virtual ~IAds() = default;
  virtual int Height() const = 0;
};

// A context of its own kind, as a slot's scene has one.
class ISlotContext : public virtual IContext {};
class SlotContext final : public engine::Object, public ISlotContext {
 public:
  ILocator& Services() const override { throw std::logic_error("not used"); }
  IDataModuleProvider& UserData() const override { throw std::logic_error("not used"); }
  ISettingsDataProvider& Settings() const override { throw std::logic_error("not used"); }
  IVeylEvents& VeylEventsHandler() const override { throw std::logic_error("not used"); }
};

class Recorder : public engine::Object {
 public:
  Recorder(Calls& calls, std::string name) : m_Calls(calls), m_Name(std::move(name)) {}

 protected:
  void Note(std::string call) const { m_Calls.push_back(m_Name + "." + std::move(call)); }

 private:
  Calls& m_Calls;
  std::string m_Name;
};

class AdService final : public Recorder,
                        public IAds,
                        public IInitialize,
                        public IInitializeWithContext<IContext>,
                        public IStarteable,
                        public IUpdateable {
 public:
  using Recorder::Recorder;
  int Height() const override { return 90; }
  void Initialize() override { Note("init"); }
  void Initialize(Ref<IContext> context) override { Note(context ? "context" : "no context"); }
  void DeInitialize() override { Note("deinit"); }
  void OnStart() override { Note("start"); }
  void OnUpdate() override { Note("update"); }
};

class CloudService final : public Recorder,
                           public IAds,
                           public IInitializeWithContextAsync<ISlotContext>,
                           public IStarteableAsync,
                           public IApplicationState {
 public:
  using Recorder::Recorder;
  int Height() const override { return 50; }
  Task<> InitializeAsync(Ref<ISlotContext> context) override {
    Note("begin");
    co_await engine::NextFrame();
    Note("ready");
  }
  void DeInitialize() override { Note("deinit"); }
  Task<> OnStartAsync() override {
    Note("start");
    return engine::NextFrame();
  }
  void ApplicationPause(bool pause) override { Note(pause ? "pause" : "resume"); }
  void ApplicationFocus(bool focus) override {}
};

class DependencyManagerTest : public testing::Test {
 protected:
  Calls Take() { return std::exchange(m_Calls, {}); }

  Calls m_Calls;
  std::shared_ptr<SlotContext> m_Context = Make<SlotContext>();
  std::shared_ptr<DependencyManager> m_Parent =
      Make<DependencyManager>(ContextInitializers::For<SlotContext>(m_Context), nullptr);
  std::shared_ptr<DependencyManager> m_Manager =
      Make<DependencyManager>(ContextInitializers::For<SlotContext>(m_Context), m_Parent);
};

TEST_F(DependencyManagerTest, LeadsServicesThroughTheirLifeInOrder) {
  auto events = Make<VeylEventsHandler>();
  m_Manager->Register(Make<CloudService>(m_Calls, "cloud"));
  m_Manager->Register(Make<AdService>(m_Calls, "ads"));
  EXPECT_THROW(m_Manager->Start(events).Result(), std::logic_error);

  const Task<> initialized = m_Manager->Initialize();
  EXPECT_THROW(m_Manager->DeInitialize(), std::logic_error);
  EXPECT_EQ(Take(), Calls({"cloud.begin", "ads.init", "ads.context"}));
  engine::Frames().Step(0.01);
  EXPECT_TRUE(initialized.IsFinished());
  EXPECT_EQ(Take(), Calls({"cloud.ready"}));

  const Task<> started = m_Manager->Start(events);
  events->OnUpdate();
  EXPECT_EQ(Take(), Calls({"ads.start", "cloud.start"}));  // no frames before all have started
  engine::Frames().Step(0.01);
  events->OnUpdate();
  events->ApplicationPause(true);
  EXPECT_EQ(Take(), Calls({"ads.update", "cloud.pause"}));

  m_Manager->DeInitialize();
  events->OnUpdate();
  EXPECT_EQ(Take(), Calls({"cloud.deinit", "ads.deinit"}));
  EXPECT_FALSE(m_Manager->Get<IAds>());
}

class BrokenService final : public engine::Object,
                            public IInitialize,
                            public IUpdateable,
                            public IApplicationState {
 public:
  void Initialize() override {}
  void DeInitialize() override { Fail(); }
  void OnUpdate() override { Fail(); }
  void ApplicationPause(bool) override { Fail(); }
  void ApplicationFocus(bool) override { Fail(); }

 private:
  static void Fail() { throw std::runtime_error("broken"); }
};

TEST_F(DependencyManagerTest, AFailingServiceStopsNoOther) {
  const LogCapture log;
  auto events = Make<VeylEventsHandler>();
  m_Manager->Register(Make<BrokenService>());
  m_Manager->Register(Make<AdService>(m_Calls, "ads"));
  m_Manager->Register(Make<CloudService>(m_Calls, "cloud"));
  const Task<> initialized = m_Manager->Initialize();
  engine::Frames().Step(0.01);
  const Task<> started = m_Manager->Start(events);
  engine::Frames().Step(0.01);
  Take();
  for (int i = 0; i < 3; ++i) events->OnUpdate();
  EXPECT_EQ(log.Lines().size(), 1u) << "not in every frame";
  events->ApplicationPause(true);
  m_Manager->DeInitialize();
  EXPECT_EQ(Take(), Calls({"ads.update", "ads.update", "ads.update", "cloud.pause", "ads.deinit",
                           "cloud.deinit"}));
}

TEST_F(DependencyManagerTest, NearerScopesComeFirst) {
  EXPECT_FALSE(m_Manager->Get<IAds>());
  m_Parent->Register(Make<AdService>(m_Calls, "far"), "far");
  EXPECT_EQ(m_Manager->Get<IAds>()->Height(), 90);
  m_Manager->Register(Make<CloudService>(m_Calls, "near"));
  EXPECT_EQ(m_Manager->Get<IAds>()->Height(), 50);
  EXPECT_EQ(m_Manager->Get<IAds>("far")->Height(), 90);
  EXPECT_FALSE(m_Manager->Get<IAds>("Far"));
  EXPECT_TRUE(m_Manager->Has<AdService>());
  std::vector<int> heights;
  for (const auto& ads : m_Manager->GetAll<IAds>()) heights.push_back(ads->Height());
  EXPECT_EQ(heights, std::vector({50, 90}));
}

TEST_F(DependencyManagerTest, ChildHandlersLeaveWithAllTheirListeners) {
  auto events = Make<VeylEventsHandler>();
  auto scene = events->CreateChild();
  auto ads = Make<AdService>(m_Calls, "ads");
  scene->AddUpdateable(Ref<IUpdateable>(ads));
  events->OnUpdate();
  EXPECT_EQ(Take(), Calls({"ads.update"}));
  scene->Dispose();
  events->OnUpdate();
  EXPECT_EQ(Take(), Calls());
}

}  // namespace
}  // namespace velmora
