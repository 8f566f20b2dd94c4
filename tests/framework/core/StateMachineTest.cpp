#include "framework/core/StateMachine.h"

#include <gmock/gmock.h>

namespace velmora {
namespace {

using testing::ElementsAre;

std::vector<std::string> g_Calls;
std::string g_Failing;  // the call that throws

void Note(const std::string& call) {
  g_Calls.push_back(call);
  if (call == g_Failing) throw std::runtime_error(call);
}

template <int number>
class TestState final : public IState {
 public:
  explicit TestState(std::string name) : m_Name(std::move(name)) {}
  void OnStateEnter() override { Note(m_Name + " enters"); }
  void OnStateExit() override { Note(m_Name + " exits"); }
  void OnUpdate(float) override { Note(m_Name); }

 private:
  std::string m_Name;
};
using Idle = TestState<1>;
using Spin = TestState<2>;

class StateMachineTest : public testing::Test, public ILogger {
 protected:
  void Log(const std::string& log, LogType) override { m_Log.push_back(log); }
  std::vector<std::string> Update() {
    g_Calls.clear();
    m_Machine.OnUpdate(0.1f);
    return g_Calls;
  }

  std::vector<std::string> m_Log;
  StateMachine m_Machine{std::shared_ptr<ILogger>(this, [](ILogger*) {})};
  std::shared_ptr<IState> m_Idle = std::make_shared<Idle>("idle");
  std::shared_ptr<IState> m_Spin = std::make_shared<Spin>("spin");
  std::shared_ptr<IState> m_Pause = std::make_shared<Spin>("pause");
};

TEST_F(StateMachineTest, TakesTheFirstTransitionThatHolds) {
  bool canSpin = false, isPaused = false;
  const auto always = [] { return true; };
  m_Machine.AddTransition(m_Idle, m_Pause, [&] { return canSpin; });
  m_Machine.AddTransition(
      m_Idle, m_Spin, [&] { return canSpin; }, StateMachine::Place::First, "go");
  m_Machine.AddTransition(m_Spin, m_Idle, [&] { return !canSpin; });
  m_Machine.AddTransition(nullptr, m_Idle, always);
  m_Machine.AddAnyTransition(m_Pause, [&] { return isPaused; });

  EXPECT_THAT(Update(), ElementsAre("idle enters", "idle"));
  EXPECT_THAT(Update(), ElementsAre("idle"));
  canSpin = true;
  EXPECT_THAT(Update(), ElementsAre("idle exits", "spin enters", "spin"));
  canSpin = false;
  isPaused = true;  // goes before the state's own
  EXPECT_THAT(Update(), ElementsAre("spin exits", "pause enters", "pause"));
  EXPECT_THAT(Update(), ElementsAre("pause"));  // into itself: nothing is left or entered
  isPaused = false;
  EXPECT_THAT(Update(), ElementsAre("pause exits", "idle enters", "idle"));  // as its class may

  EXPECT_EQ(m_Log[1].substr(m_Log[1].size() - 3), " go");
  EXPECT_EQ(m_Machine.GetTransitionRegisteredStates().size(), 3u);
  EXPECT_EQ(m_Machine.TryGetState<Spin>(), m_Pause);
  EXPECT_FALSE(m_Machine.TryGetState<TestState<3>>());
}

TEST_F(StateMachineTest, AFailureKeepsItInNoState) {
  bool canSpin = false;
  m_Machine.AddTransition(nullptr, m_Idle, [] { return true; });
  m_Machine.AddTransition(m_Idle, m_Spin, [&] { return canSpin; });
  m_Machine.AddTransition(m_Spin, m_Idle, [&] { return !canSpin; });
  m_Machine.OnStateTransition.Connect([](auto&&...) { Note("listener"); });
  for (const char* failing : {"listener", "idle exits", "spin enters"}) {
    SCOPED_TRACE(failing);
    canSpin = false;
    Update();
    canSpin = true;
    g_Failing = failing;
    EXPECT_THROW(Update(), std::runtime_error);
    EXPECT_THAT(g_Calls, ElementsAre("listener", "idle exits", "spin enters"));
    g_Failing.clear();
    EXPECT_THAT(Update(), ElementsAre("spin"));
  }
}

}  // namespace
}  // namespace velmora
