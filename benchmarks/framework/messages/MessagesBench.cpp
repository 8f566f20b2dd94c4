/*
 * Times publishing one integer message to ten listeners through the broker, beside calling ten
 * std::function objects that reach the same method. Subscribing and wrapping are done before
 * timing begins, so the loops hold delivery alone.
 */
#include "framework/messages/Messages.h"

#include <benchmark/benchmark.h>

#include <functional>
#include <vector>

namespace velmora {
namespace {

constexpr MessageChannel<int> COINS_WON{"COINS_WON"};

class Listener final : public engine::Object {
 public:
  // The sum goes through DoNotOptimize so that the compiler can't drop the calls.
  void OnCoinsWon(int coins) { benchmark::DoNotOptimize(m_Coins += coins); }

 private:
  int m_Coins = 0;
};

std::vector<std::shared_ptr<Listener>> TenListeners() {
  std::vector<std::shared_ptr<Listener>> listeners(10);
  for (auto& listener : listeners) listener = engine::Make<Listener>();
  return listeners;
}

// Plain equivalent of PublishToTen.
void CallTenFunctions(benchmark::State& state) {
  const auto listeners = TenListeners();
  std::vector<std::function<void(int)>> functions;
  for (const auto& listener : listeners) {
    // Captures a bare pointer, so `listeners` must outlive `functions`; being declared first, it
    // is destroyed last.
    functions.push_back([target = listener.get()](int coins) { target->OnCoinsWon(coins); });
  }
  for (auto _ : state) {
    for (const auto& function : functions) function(1);
  }
}
BENCHMARK(CallTenFunctions);

void PublishToTen(benchmark::State& state) {
  const auto listeners = TenListeners();
  MessageBroker broker;
  for (const auto& listener : listeners) {
    broker.Subscribe(COINS_WON, *listener, &Listener::OnCoinsWon);
  }
  for (auto _ : state) broker.Publish(COINS_WON, 1);
}
BENCHMARK(PublishToTen);

}  // namespace
}  // namespace velmora
