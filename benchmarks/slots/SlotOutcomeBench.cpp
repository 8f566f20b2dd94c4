// A whole spin of the outcome engine beside the least that any spin must do, and reading a slot's
// stored grids beside only parsing them.

#include <benchmark/benchmark.h>

#include "Effort.h"
#include "engine/data/JsonDocument.h"
#include "slots/outcome/evaluation/WinLinesProcessorSettings.h"
#include "slots/outcome/prototypes/PrototypeCollector.h"
#include "slots/outcome/prototypes/SlotStaticFilePrototypesProvider.h"
#include "slots/outcome/SlotComponentLocator.h"
#include "slots/outcome/SlotSettings.h"
#include "slots/outcome/SlotSimulation.h"

namespace velmora {
namespace {

// The 5 x 3 slot with 20 lines, and its stored grids.
struct Slot {
  // Each step needs the one before: the settings give the components, these give the win
  // processor, and the collector fills the grids with its help.
  Slot() {
    BaseSettingsManager::LoadSetting();
    for (const auto& slot : BaseSettingsManager::GetAll<SlotSettings>()) {
      if (slot->GetName() == "GoldenOrchard") settings = slot;
    }
    components = settings->CreateComponentLocator();
    processor = components->GetComponent<IWinProcessor>(settings->WinProcessorID);
    grids = PrototypeCollector(settings->GridRules(), *processor, 1).Collect(0.1);
  }
  ~Slot() { BaseSettingsManager::Unload(); }

  engine::Ref<SlotSettings> settings;
  std::shared_ptr<SlotComponentLocator> components;
  engine::Ref<IWinProcessor> processor;
  PrototypeFile grids{0, 0};
};

void Spin(benchmark::State& state) {
  const Slot slot;
  const auto prototypes = engine::Make<SlotStaticFilePrototypesProvider>(slot.grids);
  const auto brain = BaseSettingsManager::Get<BrainSettings>();
  SlotSimulation simulation(prototypes, prototypes, slot.processor, brain->BrainID, 1);
  // Read after the setup, so that only the spins count: 3000 allocations in 1000 spins are shown
  // as 3.
  const std::int64_t before = AllocationCount();
  for (auto _ : state) benchmark::DoNotOptimize(simulation.Spin());
  state.counters["allocations per spin"] =
      static_cast<double>(AllocationCount() - before) / static_cast<double>(state.iterations());
  state.SetItemsProcessed(state.iterations());
}
BENCHMARK(Spin);

// One uniform draw and its search, copying 15 symbols, walking 20 lines over a flat array.
void SpinBareWork(benchmark::State& state) {
  const Slot slot;
  constexpr int kLines = 20, kGrids = 1000;
  int cells[kLines][5];
  const auto& lines = slot.settings->Components->GetSettings<WinLinesProcessorSettings>()->WinLines;
  for (int line = 0; line < kLines; ++line) {
    // The index of a line's cell in a flat grid with three cells to a column: column 2, row 1 is 2
    // * 3 + 1 = 7.
    for (int x = 0; x < 5; ++x) cells[line][x] = x * 3 + lines[line].CylinderIndexes[x];
  }
  std::vector<std::int32_t> stored;
  SymbolGrid grid;
  for (int i = 0; i < kGrids; ++i) {
    // Starts over when the first win has fewer than 1000 grids, so the block keeps its size; that
    // win needs at least one grid.
    slot.grids.CopyGrid(0, i % slot.grids.GridCount(0), grid);
    stored.insert(stored.end(), grid.Symbols().begin(), grid.Symbols().end());
  }
  std::vector<float> chances(slot.grids.Wins().size());
  for (std::size_t i = 0; i < chances.size(); ++i) {
    // Rises evenly and ends at 1: four wins give 0.25, 0.5, 0.75 and 1. The search below thus
    // finds an entry for any draw up to 1.
    chances[i] = static_cast<float>(i + 1) / static_cast<float>(chances.size());
  }
  // Indexed by symbol, which must lie in 0 to 15, and by the length of the run. Lengths below 3
  // keep a pay of 0.
  int pays[16][6] = {};
  for (auto& pay : pays) pay[3] = 20, pay[4] = 50, pay[5] = 100;

  SeedRandom random(1);
  for (auto _ : state) {
    const float draw = random.Value();
    const auto win = std::lower_bound(chances.begin(), chances.end(), draw) - chances.begin();
    std::int32_t symbols[15];
    // Win 2 and a draw of 0.5 give 2 * 40 + 50 = 130, so the copy starts at 130 * 15 = 1950. The
    // remainder keeps the index among the stored grids.
    const std::size_t index = (win * 40 + static_cast<int>(draw * 100)) % kGrids;
    std::copy_n(stored.begin() + index * 15, 15, symbols);
    int total = 0;
    for (const auto& line : cells) {
      // Counts the cells from the left that equal the first: 4 4 4 7 4 stops at 3 and pays 20.
      int count = 1;
      while (count < 5 && symbols[line[count]] == symbols[line[0]]) ++count;
      total += pays[symbols[line[0]]][count];
    }
    benchmark::DoNotOptimize(total);
  }
  state.SetItemsProcessed(state.iterations());
}
BENCHMARK(SpinBareWork);

// Six megabytes, several times what a slot has.
std::string LargeFile() {
  const Slot slot;
  PrototypeFile file(5, 3);
  // One block of 2500 grids serves each of the 20 wins, 0 to 950, which makes 50,000 grids.
  const std::vector<std::int16_t> symbols(15 * 2500, 7);
  for (int win = 0; win < 20; ++win) file.Add({win * 50}, symbols);
  return file.ToJson();
}

void ReadGrids(benchmark::State& state) {
  const std::string json = LargeFile();
  for (auto _ : state) benchmark::DoNotOptimize(PrototypeFile::Read(json, "grids", {5, 3, 10}));
  state.SetBytesProcessed(state.iterations() * static_cast<std::int64_t>(json.size()));
}
BENCHMARK(ReadGrids)->Unit(benchmark::kMillisecond);

void ReadGridsBareParse(benchmark::State& state) {
  const std::string json = LargeFile();
  for (auto _ : state) benchmark::DoNotOptimize(engine::JsonDocument(json, "grids").Root());
  // Counts the same text as ReadGrids does, so that the two rates can be compared directly.
  state.SetBytesProcessed(state.iterations() * static_cast<std::int64_t>(json.size()));
}
BENCHMARK(ReadGridsBareParse)->Unit(benchmark::kMillisecond);

}  // namespace
}  // namespace velmora
