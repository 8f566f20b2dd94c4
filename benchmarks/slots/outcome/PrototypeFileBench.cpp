#include <benchmark/benchmark.h>

#include <fmt/format.h>
#include <fmt/ranges.h>

#include "engine/data/JsonDocument.h"
#include "slots/outcome/PrototypeFile.h"
#include "slots/outcome/RandomPrototypeGenerator.h"
#include "slots/outcome/SlotSettings.h"

namespace velmora {
namespace {

SlotSettings MakeSlot() {
  SlotSettings settings;
  settings.m_Size = {5, 3};
  for (int i = 0; i < 10; ++i) {
    settings.m_Symbols.push_back(engine::Make<SlotSymbolSettings>());
    settings.m_Symbols.back()->SymbolIndex = i;
  }
  return settings;
}

std::string MakeFile(const SlotSettings& settings) {
  RandomPrototypeGenerator generator(settings, 1);
  std::string text = "{\"m_WinPrototypes\":[";
  for (int win = 0; win < 20; ++win) {
    text +=
        fmt::format("{}{{\"BetWin\":{{\"Percent\":{}}},\"Prototypes\":[", win ? "," : "", win * 50);
    for (int i = 0; i < 2400; ++i) {
      const auto grid = generator.GetPrototype(1.0f);
      text += i ? ",{\"Cylinders\":[" : "{\"Cylinders\":[";
      for (int x = 0; x < 5; ++x) {
        text += fmt::format("{}{{\"SymbolsIDs\":[{}]}}", x ? "," : "",
                            fmt::join(grid->Cylinder(x), ","));
      }
      text += "]}";
    }
    text += "]}";
  }
  return text + "]}";
}

void BareParse(benchmark::State& state) {
  const std::string text = MakeFile(MakeSlot());
  for (auto _ : state) {
    benchmark::DoNotOptimize(engine::JsonDocument(text, "bench").Root());
  }
  state.SetBytesProcessed(state.iterations() * text.size());
}
BENCHMARK(BareParse)->Unit(benchmark::kMillisecond);

void ReadGrids(benchmark::State& state) {
  const SlotSettings settings = MakeSlot();
  const std::string text = MakeFile(settings);
  for (auto _ : state) {
    benchmark::DoNotOptimize(PrototypeFile::Read(text, "bench", {5, 3, 10}));
  }
  state.SetBytesProcessed(state.iterations() * text.size());
}
BENCHMARK(ReadGrids)->Unit(benchmark::kMillisecond);

}  // namespace
}  // namespace velmora
