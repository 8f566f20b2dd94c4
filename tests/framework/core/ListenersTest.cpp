#include "framework/core/Listeners.h"

#include <gmock/gmock.h>

#include "engine/object/Object.h"

namespace velmora {
namespace {

struct Listener final : engine::Object {
  int calls = 0;
};

TEST(ListenersTest, WhoLeavesAndComesAgainStays) {
  const auto first = engine::Make<Listener>();
  const auto second = engine::Make<Listener>();
  Listeners<Listener> listeners;
  const auto call = [&] { listeners.ForEach([](Listener& listener) { ++listener.calls; }); };
  for (const auto& each : {first, second, second}) listeners.Add(*each);
  listeners.RemoveAfterNextCall(*first);
  listeners.RemoveAfterNextCall(*second);
  listeners.Add(*second);
  call();
  call();
  EXPECT_EQ(first->calls, 1);
  EXPECT_EQ(second->calls, 2);
}

}  // namespace
}  // namespace velmora
