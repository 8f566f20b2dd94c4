/*
 * Times finding one service by its interface type: in a std::unordered_map, through the locator's
 * Find with the type already at hand, and through its Get. In the locator, 60 other services are
 * registered before the one that is sought.
 */
#include <benchmark/benchmark.h>

#include <typeindex>
#include <unordered_map>

#include "framework/services/Locator.h"

namespace velmora {
namespace {

class IShop {
 public:
  virtual ~IShop() = default;
};
class Shop final : public engine::Object, public IShop {};

// Each number makes a distinct type, so 60 registrations are 60 different services.
template <int>
class Other final : public engine::Object {};

// As many services as the game has.
template <int... Numbers>
void RegisterOthers(ILocator& locator, std::integer_sequence<int, Numbers...>) {
  (locator.Register(engine::Make<Other<Numbers>>()), ...);
}

void FindInAHashTable(benchmark::State& state) {
  std::unordered_map<std::type_index, engine::Object*> services;
  const auto shop = engine::Make<Shop>();
  // The map holds a bare pointer; `shop` keeps the object alive during the loop.
  services[typeid(IShop)] = shop.get();
  for (auto _ : state) benchmark::DoNotOptimize(services.find(typeid(IShop))->second);
}
BENCHMARK(FindInAHashTable);

void FindAService(benchmark::State& state) {
  const auto locator = engine::Make<DependencyLocator>(nullptr);
  RegisterOthers(*locator, std::make_integer_sequence<int, 60>());
  locator->Register(engine::Make<Shop>());
  // Fetched once, so that the loop times Find alone.
  const ServiceType& type = ServiceType::Of<IShop>();
  for (auto _ : state) benchmark::DoNotOptimize(locator->Find(type).service);
}
BENCHMARK(FindAService);

// With the Ref that callers get, which they may keep.
void GetAService(benchmark::State& state) {
  const auto locator = engine::Make<DependencyLocator>(nullptr);
  RegisterOthers(*locator, std::make_integer_sequence<int, 60>());
  locator->Register(engine::Make<Shop>());
  for (auto _ : state) benchmark::DoNotOptimize(locator->Get<IShop>());
}
BENCHMARK(GetAService);

}  // namespace
}  // namespace velmora
