/*
 * Compares emitting a signal to ten listeners with calling ten std::function objects in a loop;
 * both end in the same Hear, so the difference is the cost of the signal.
 */
#include <benchmark/benchmark.h>

#include "engine/object/Signal.h"

namespace engine {
namespace {

constexpr int kListeners = 10;

class Listener final : public Object {
 public:
  // Keeps the compiler from dropping the sum, which nobody reads.
  void Hear(int coins) { benchmark::DoNotOptimize(heard += coins); }
  int heard = 0;
};

std::vector<std::shared_ptr<Listener>> MakeListeners() {
  std::vector<std::shared_ptr<Listener>> listeners;
  for (int i = 0; i < kListeners; ++i) listeners.push_back(Make<Listener>());
  return listeners;
}

void CallFunctionsInALoop(benchmark::State& state) {
  const auto listeners = MakeListeners();
  std::vector<std::function<void(int)>> functions;
  for (const auto& listener : listeners) {
    // Holds a plain pointer; the listeners are declared before the functions and so outlive them.
    functions.emplace_back([target = listener.get()](int coins) { target->Hear(coins); });
  }
  for (auto _ : state) {
    for (const auto& function : functions) function(1);
  }
}
BENCHMARK(CallFunctionsInALoop);

void EmitASignal(benchmark::State& state) {
  const auto listeners = MakeListeners();
  Signal<int> signal;
  for (const auto& listener : listeners) signal.Connect(*listener, &Listener::Hear);
  for (auto _ : state) signal.Emit(1);
}
BENCHMARK(EmitASignal);

}  // namespace
}  // namespace engine
