#include "engine/object/Disposal.h"

#include <chrono>
#include <deque>

namespace engine {
namespace {

using SteadyClock = std::chrono::steady_clock;

constexpr std::chrono::milliseconds kLongFreeing{1};

std::deque<std::shared_ptr<Object>>& Waiting() {
  static std::deque<std::shared_ptr<Object>> waiting;
  return waiting;
}
bool g_IsFreeing = false;
bool g_IsLimited = false;

}  // namespace

void FreeAtFrameEnd(std::shared_ptr<Object> object) { Waiting().push_back(std::move(object)); }

void FreeWithOwner(std::shared_ptr<Object> object) {
  if (g_IsFreeing) FreeAtFrameEnd(std::move(object));
}

bool HasToFree() { return !Waiting().empty(); }

void LimitFreeing(bool isLimited) { g_IsLimited = isLimited; }

void FreeDestroyed() {
  const auto begin = SteadyClock::now();
  g_IsFreeing = true;
  // Destructors may let go of further objects.
  for (int freed = 1; !Waiting().empty(); ++freed) {
    const auto next = std::move(Waiting().front());
    Waiting().pop_front();
    if (g_IsLimited && freed % 16 == 0 && SteadyClock::now() - begin > kLongFreeing) break;
  }
  g_IsFreeing = false;
}

}  // namespace engine
