#include "engine/object/Signal.h"

#include <gtest/gtest.h>

namespace engine {
namespace {

class Listener final : public Object {
 public:
  Listener(std::vector<int>& calls, int name) : m_Calls(calls), m_Name(name) {}
  void Hear(int value) { m_Calls.push_back(m_Name * 10 + value); }

 private:
  std::vector<int>& m_Calls;
  int m_Name;
};

TEST(SignalTest, CallsEachLivingListenerOnceInOrder) {
  std::vector<int> calls;
  Signal<int> signal;
  auto first = Make<Listener>(calls, 1);
  auto second = Make<Listener>(calls, 2);
  signal.Connect(*first, &Listener::Hear);
  signal.Connect(*second, &Listener::Hear);
  signal.Connect(*first, &Listener::Hear);  // already there: keeps its place
  signal.Emit(3);
  EXPECT_EQ(calls, std::vector({13, 23}));

  first->Destroy();
  signal.Emit(4);
  EXPECT_EQ(calls, std::vector({13, 23, 24}));
  signal.Disconnect(*second, &Listener::Hear);
  EXPECT_FALSE(signal.HasListeners());
}

TEST(SignalTest, AFailingListenerStopsNoOther) {
  std::vector<int> calls;
  Signal<> signal;
  signal.Connect([] { throw std::runtime_error("broken"); });
  signal.Connect([&] { calls.push_back(1); });
  EXPECT_THROW(signal.Emit(), std::runtime_error);
  EXPECT_EQ(calls, std::vector({1}));
}

TEST(SignalTest, MayChangeOrDieDuringACall) {
  std::vector<int> calls;
  auto signal = std::make_unique<Signal<>>();
  Connection third;
  signal->Connect([&] {
    calls.push_back(1);
    third.Disconnect();
    signal->Connect([&] { calls.push_back(4); });
  });
  signal->Connect([&] { calls.push_back(2); });
  third = signal->Connect([&] { calls.push_back(3); });
  signal->Emit();
  EXPECT_EQ(calls, std::vector({1, 2}));

  calls.clear();
  signal = std::make_unique<Signal<>>();
  signal->Connect([&] { signal.reset(); });
  signal->Connect([&] { calls.push_back(5); });
  signal->Emit();
  EXPECT_EQ(calls, std::vector({5}));
}

TEST(SignalTest, ACallWithinACallReachesWhoCameMeanwhile) {
  std::vector<int> calls;
  Signal<int> signal;
  signal.Connect([&](int value) {
    calls.push_back(value);
    if (value == 2) return;
    signal.Connect([&](int inner) { calls.push_back(10 + inner); });
    signal.Emit(2);
  });
  signal.Emit(1);
  EXPECT_EQ(calls, std::vector({1, 2, 12}));
}

}  // namespace
}  // namespace engine
