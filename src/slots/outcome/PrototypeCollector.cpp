#include "slots/outcome/PrototypeCollector.h"

#include <fmt/format.h>

#include <stdexcept>

#include "slots/outcome/SlotGridRules.h"
#include "slots/outcome/SlotSymbolSettings.h"

namespace velmora {
namespace {

// Losing spins are the most frequent by far, large wins so rare that nobody sees a repeat.
constexpr std::size_t kLosingGrids = 3000;
constexpr std::size_t kWinningGrids = 500;
constexpr std::size_t kFewestGrids = 40;

constexpr int kPlainGrids = 400'000;
constexpr int kRareGrids = 1'200'000;
constexpr int kGridsPerMood = 400;

// Hundredths of the bet. For each the nearest win that comes up often enough is taken.
constexpr int kWantedWins[] = {20,   50,   80,   100,  150,  200,  300,   400,   600,   800,
                               1000, 1500, 2000, 3000, 5000, 7500, 10000, 15000, 25000, 50000};
constexpr std::size_t kFewestWins = 8;

std::size_t WantedCount(WinMultiplier win) { return win.IsWin() ? kWinningGrids : kLosingGrids; }

}  // namespace

PrototypeCollector::PrototypeCollector(const SlotGridRules& rules, IWinProcessor& processor,
                                       std::int32_t seed)
    : m_Rules(rules), m_Processor(processor), m_Random(seed) {}

PrototypeFile PrototypeCollector::Collect() {
  CollectPlain();
  CollectRare();
  return PickWins();
}

void PrototypeCollector::CollectPlain() {
  RandomPrototypeGenerator generator(m_Rules, m_Random.Next());
  for (int i = 0; i < kPlainGrids; ++i) Keep(generator.GetPrototype(1.0f));
}

// Grids that favour a symbol or two find the large wins, which plain ones hardly ever show. They
// come second, so that frequent wins keep their mixed look.
void PrototypeCollector::CollectRare() {
  const auto symbolCount = static_cast<std::int32_t>(m_Rules.symbols.size());
  for (int i = 0; i < kRareGrids; i += kGridsPerMood) {
    std::map<std::int32_t, std::int32_t> weights;
    for (int favourite = 0; favourite < 2; ++favourite) {
      weights[m_Random.Range(0, symbolCount)] = m_Random.Range(2, 60);
    }
    RandomPrototypeGenerator generator(m_Rules, m_Random.Next());
    generator.WithWeights(std::move(weights));
    for (int j = 0; j < kGridsPerMood; ++j) Keep(generator.GetPrototype(1.0f));
  }
}

void PrototypeCollector::Keep(std::shared_ptr<SymbolGrid> grid) {
  const WinMultiplier win = m_Processor.ProcessWinnings(grid)->winMultiplier;
  Grids& grids = m_Grids[win];
  if (grids.count == WantedCount(win)) return;
  const auto symbols = grid->Symbols();
  if (!m_Known.insert(std::u16string(symbols.begin(), symbols.end())).second) return;
  grids.symbols.insert(grids.symbols.end(), symbols.begin(), symbols.end());
  ++grids.count;
}

PrototypeFile PrototypeCollector::PickWins() const {
  std::vector<WinMultiplier> frequent;
  for (const auto& [win, grids] : m_Grids) {
    if (win.IsWin() && grids.count >= kFewestGrids) frequent.push_back(win);
  }
  std::set<WinMultiplier> picked;
  if (m_Grids.contains(WinMultiplier::ZERO)) picked.insert(WinMultiplier::ZERO);
  for (const int wanted : kWantedWins) {
    const WinMultiplier nearest = GetClosestWinTo(frequent, {wanted});
    if (std::abs(nearest.Percent - wanted) <= wanted / 5) picked.insert(nearest);
  }
  if (picked.size() < kFewestWins || picked.begin()->IsWin()) {
    throw std::runtime_error(
        fmt::format("the slot's symbols yield only {} different wins", picked.size()));
  }
  PrototypeFile file(m_Rules.width, m_Rules.height);
  for (const WinMultiplier win : picked) file.Add(win, m_Grids.at(win).symbols);
  return file;
}

std::vector<std::string> FindWrongWins(const PrototypeFile& file, IWinProcessor& processor) {
  std::vector<std::string> wrong;
  for (std::size_t w = 0; w < file.Wins().size(); ++w) {
    for (std::size_t i = 0; i < file.GridCount(w); ++i) {
      auto grid = std::make_shared<SymbolGrid>();
      file.CopyGrid(w, i, *grid);
      const WinMultiplier win = processor.ProcessWinnings(grid)->winMultiplier;
      if (win == file.Wins()[w]) continue;
      wrong.push_back(fmt::format("{} pays {}, grid {}:\n{}", file.Wins()[w].ToString(),
                                  win.ToString(), i, grid->ToString()));
    }
  }
  return wrong;
}

}  // namespace velmora
