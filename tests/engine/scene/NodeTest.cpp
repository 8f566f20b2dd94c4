#include "engine/scene/Node.h"

#include <fmt/format.h>
#include <gmock/gmock.h>

#include "engine/object/Disposal.h"
#include "engine/object/Ref.h"
#include "engine/scene/Scene.h"
#include "engine/task/Waits.h"
#include "engine/time/FrameLoop.h"

namespace engine {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;

std::vector<std::string> g_Calls;

std::vector<std::string> Calls() { return std::exchange(g_Calls, {}); }

void Frame() { Frames().Step(1.0 / 60); }

class Witness : public Component {
 public:
  explicit Witness(std::string name) : m_Name(std::move(name)) {}

 protected:
  void Note(std::string_view call) { g_Calls.push_back(m_Name + " " + std::string(call)); }
  void OnAwake() override { Note("awake"); }
  void OnEnabled() override { Note("enabled"); }
  void OnDisabled() override { Note("disabled"); }
  void OnStart() override { Note("start"); }
  void OnRemoved() override { Note("removed"); }

 private:
  std::string m_Name;
};

class Worker final : public Witness {
 public:
  using Witness::Witness;

 private:
  void OnFrame() override { Note("frame"); }
  void OnAfterFrame() override { Note("after"); }
  void OnResized() override { Note(fmt::format("resized {}", GetNode().GetSize().x)); }
};

struct ICounts {
  virtual ~ICounts() = default;
  virtual int Count() const = 0;
};

class Counter final : public Component, public ICounts {
 public:
  explicit Counter(int count) : m_Count(count) {}
  int Count() const override { return m_Count; }

 private:
  int m_Count;
};

class NodeTest : public testing::Test {
 protected:
  NodeTest() { g_Calls.clear(); }
  ~NodeTest() override {
    m_Scene.reset();
    FreeDestroyed();
  }

  std::shared_ptr<Scene> m_Scene = Make<Scene>("Test");
  Node& m_Root = m_Scene->GetRoot();
};

TEST_F(NodeTest, CallsComponentsInOrder) {
  Node& panel = m_Root.AddChild("Panel");
  panel.SetActive(false);
  panel.AddComponent<Worker>("a");
  panel.AddChild("Below").AddComponent<Witness>("b");
  Frame();
  EXPECT_THAT(Calls(), IsEmpty());

  panel.SetActive(true);
  EXPECT_THAT(Calls(), ElementsAre("a awake", "a enabled", "b awake", "b enabled"));
  Frame();
  EXPECT_THAT(Calls(), ElementsAre("a start", "b start", "a frame", "a after", "a resized 0"));
  panel.SetWidth(30);
  Frame();
  EXPECT_THAT(Calls(), ElementsAre("a frame", "a after", "a resized 30"));

  m_Root.SetActive(false);
  Frame();
  EXPECT_THAT(Calls(), ElementsAre("a disabled", "b disabled"));
  m_Root.SetActive(true);
  panel.Destroy();
  EXPECT_THAT(Calls(), ElementsAre("a enabled", "b enabled", "a disabled", "b disabled",
                                   "a removed", "b removed"));
}

class Ticker final : public Component {
 public:
  int ticks = 0;

 private:
  void OnEnabled() override { Forget(Tick(GetRoutineToken())); }
  Task<> Tick(CancellationToken token) {
    for (;;) {
      co_await NextFrame(token);
      ++ticks;
    }
  }
};

TEST_F(NodeTest, RoutinesEndWithTheNodeAndNotWithTheComponent) {
  Ticker& ticker = m_Root.AddChild("Clock").AddComponent<Ticker>();
  Frame();
  Frame();
  EXPECT_EQ(ticker.ticks, 2);
  ticker.SetEnabled(false);
  Frame();
  EXPECT_EQ(ticker.ticks, 3);
  ticker.SetEnabled(true);  // begins another one
  Frame();
  EXPECT_EQ(ticker.ticks, 5);
  ticker.StopRoutines();
  Frame();
  EXPECT_EQ(ticker.ticks, 5);
  ticker.GetNode().SetActive(false);
  ticker.GetNode().SetActive(true);
  Frame();
  EXPECT_EQ(ticker.ticks, 6);
  m_Root.SetActive(false);
  Frame();
  EXPECT_EQ(ticker.ticks, 6);
  EXPECT_TRUE(WaitingTasks().empty());
}

// Callbacks change the tree under the loop that calls them.
class Troublemaker final : public Component {
 public:
  explicit Troublemaker(std::function<void(Node&)> act) : m_Act(std::move(act)) {}

 private:
  void OnEnabled() override { m_Act(GetNode()); }

  std::function<void(Node&)> m_Act;
};

TEST_F(NodeTest, CallbacksMayChangeTheTree) {
  const std::vector<std::pair<std::function<void(Node&)>, std::vector<std::string>>> cases = {
      {[](Node& node) { node.Destroy(); }, {"after awake", "after enabled"}},
      {[](Node& node) { node.SetLast(); }, {"after awake", "after enabled"}},
      {[](Node& node) { node.GetParent()->SetActive(false); }, {}},
      {[](Node& node) { node.GetParent()->AddChild("New").AddComponent<Witness>("new"); },
       {"new awake", "new enabled", "after awake", "after enabled"}},
      {[](Node& node) { node.GetParent()->Destroy(); }, {}},
  };
  for (const auto& [act, expected] : cases) {
    Node& panel = m_Root.AddChild("Panel");
    panel.SetActive(false);
    panel.AddChild("First").AddComponent<Troublemaker>(act);
    panel.AddChild("After").AddComponent<Witness>("after");
    panel.SetActive(true);
    EXPECT_EQ(Calls(), expected) << &act - &cases[0].first;
  }
}

TEST_F(NodeTest, FindsByClassAndInterface) {
  Node& panel = m_Root.AddChild("Panel");
  Node& first = panel.AddChild("First");
  Node& deep = first.AddChild("Deep");
  deep.AddComponent<Counter>(1);
  panel.AddChild("Second").AddComponent<Counter>(2);
  first.SetActive(false);

  EXPECT_EQ(panel.Find<ICounts>(), nullptr);
  EXPECT_EQ(panel.FindInChildren<ICounts>()->Count(), 1);
  EXPECT_EQ(panel.FindInChildren<ICounts>(Search::ActiveOnly)->Count(), 2);
  EXPECT_EQ(panel.FindAllInChildren<Counter>().size(), 2u);
  panel.AddComponent<Counter>(3);
  EXPECT_EQ(deep.FindInParents<ICounts>()->Count(), 1);
  EXPECT_EQ(first.FindInParents<ICounts>()->Count(), 3);
  EXPECT_EQ(panel.FindChild("First/Deep"), &deep);
  EXPECT_EQ(panel.FindChild("Deep"), nullptr);
}

TEST_F(NodeTest, DestroyedObjectsStayInMemoryToTheFramesEnd) {
  const auto before = LivingObjects();
  Node& panel = m_Root.AddChild("Panel");
  Counter& counter = panel.AddChild("Below").AddComponent<Counter>(5);
  const Ref<ICounts> ref = counter;
  panel.Destroy();
  EXPECT_FALSE(ref);
  EXPECT_EQ(counter.Count(), 5);
  EXPECT_EQ(counter.GetNode().GetParent(), &panel);
  EXPECT_THROW(panel.AddChild("Late"), DestroyedError);
  Frame();
  EXPECT_EQ(LivingObjects(), before);
}

class Sleeper final : public Component {
 public:
  Task<> Sleep() {
    co_await Delay(1);
    GetNode().SetActive(false);
  }
};

TEST_F(NodeTest, ATaskMayOutliveTheNodeOfItsComponent) {
  Node& bed = m_Root.AddChild("Bed");
  const Task<> sleep = bed.AddComponent<Sleeper>().Sleep();
  bed.Destroy();
  Frames().Run(1.1);
  EXPECT_TRUE(sleep.IsFinished() && !sleep.HasFailed());
}

}  // namespace
}  // namespace engine
