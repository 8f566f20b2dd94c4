#include "slots/outcome/prototypes/PrototypeCollector.h"

#include <fmt/format.h>

#include <stdexcept>

#include "slots/outcome/SlotGridRules.h"
#include "slots/outcome/SlotSymbolSettings.h"

namespace velmora {
namespace {

// As many as it takes that hardly anybody sees one twice in an evening: losing spins are the most
// frequent by far, large wins so rare that a few will do.
constexpr std::size_t kLosingGrids = 20'000;
constexpr std::size_t kFrequentGrids = 2000;
constexpr std::size_t kWinningGrids = 500;
constexpr std::size_t kRareGrids = 120;
constexpr WinMultiplier kLargerFrom = {600};
constexpr WinMultiplier kRareFrom = {2000};
constexpr std::size_t kFewestGrids = 40;

constexpr int kPlainGrids = 200'000;
constexpr int kRareRounds = 100;
constexpr int kMoodsPerRound = 15;
constexpr int kGridsPerMood = 400;

// Hundredths of the bet. For each the nearest win that comes up often enough is taken.
constexpr int kWantedWins[] = {20,  30,   50,   80,   100,  150,  200,  250,   300,   400,   600,
                               800, 1000, 1500, 2000, 3000, 5000, 7500, 10000, 15000, 25000, 50000};
constexpr std::size_t kFewestWins = 8;

constexpr int kRarestWeight = 3;
// Scatters win in whatever rows, so that few of them do.
constexpr int kScatterWeight = 1;

std::size_t WantedCount(WinMultiplier win) {
  if (!win.IsWin()) return kLosingGrids;
  if (win < kLargerFrom) return kFrequentGrids;
  return win < kRareFrom ? kWinningGrids : kRareGrids;
}

}  // namespace

PrototypeCollector::PrototypeCollector(const SlotGridRules& rules, IWinProcessor& processor,
                                       std::int32_t seed)
    : m_Rules(rules), m_Processor(processor), m_Random(seed) {}

PrototypeFile PrototypeCollector::Collect(double effort) {
  CollectPlain(effort);
  CollectRare(effort);

  std::set<WinMultiplier> wins = {WinMultiplier::ZERO};
  for (const int wanted : kWantedWins) wins.insert(FindWin(wanted));
  if (wins.size() < kFewestWins || !m_Grids.contains(WinMultiplier::ZERO)) {
    throw std::runtime_error(
        fmt::format("the slot's symbols yield only {} different wins", wins.size()));
  }
  PrototypeFile file(m_Rules.width, m_Rules.height);
  for (const WinMultiplier win : wins) file.Add(win, m_Grids.at(win).symbols);
  return file;
}

// Cheap symbols fill the reels; the dearer one is, the rarer, and special ones are the rarest.
PrototypeCollector::Weights PrototypeCollector::PlainWeights() const {
  std::multimap<WinMultiplier, std::int32_t> byWin;
  Weights weights;
  for (const SlotSymbolSettings* symbol : m_Rules.symbols) {
    const bool isScatter = Is(symbol->SymbolType, SymbolType::Scatter);
    weights[symbol->SymbolIndex] = isScatter ? kScatterWeight : kRarestWeight;
    if (!Is(symbol->SymbolType, SymbolType::Classic)) continue;
    byWin.emplace(symbol->GetBestWinOccurenceWin(m_Rules.width), symbol->SymbolIndex);
  }
  for (int weight = kRarestWeight + static_cast<int>(byWin.size());
       const auto& [win, symbol] : byWin) {
    weights[symbol] = weight--;
  }
  return weights;
}

void PrototypeCollector::CollectPlain(double effort) {
  RandomPrototypeGenerator generator(m_Rules, m_Random.Next());
  generator.WithWeights(PlainWeights());
  for (int i = 0; i < kPlainGrids * effort; ++i) Keep(generator.GetPrototype(1.0f));
}

// Grids that favour a symbol or two find the large wins, which plain ones hardly ever show. They
// come second, so that frequent wins keep their mixed look.
void PrototypeCollector::CollectRare(double effort) {
  for (int mood = 0; mood < kRareRounds * kMoodsPerRound * effort; ++mood) {
    if (mood % kMoodsPerRound == 0 && HasAllWins()) return;
    Weights weights = PlainWeights();
    for (int favourite = 0; favourite < 2; ++favourite) {
      weights[m_Random.Range(0, m_Rules.SymbolCount())] = m_Random.Range(10, 300);
    }
    RandomPrototypeGenerator generator(m_Rules, m_Random.Next());
    generator.WithWeights(weights);
    for (int i = 0; i < kGridsPerMood; ++i) Keep(generator.GetPrototype(1.0f));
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

WinMultiplier PrototypeCollector::FindWin(std::int64_t wanted) const {
  WinMultiplier nearest;
  for (const auto& [win, grids] : m_Grids) {
    const std::int64_t distance = std::abs(win.Percent - wanted);
    if (grids.count >= kFewestGrids && distance <= wanted / 5 &&
        distance < std::abs(nearest.Percent - wanted)) {
      nearest = win;
    }
  }
  return nearest;
}

bool PrototypeCollector::HasAllWins() const {
  return std::ranges::all_of(kWantedWins, [this](int wanted) {
    const WinMultiplier win = FindWin(wanted);
    return std::abs(win.Percent - wanted) <= wanted / 50 &&
           m_Grids.at(win).count == WantedCount(win);
  });
}

std::vector<std::string> FindWrongWins(const PrototypeFile& file, IWinProcessor& processor) {
  std::vector<std::string> wrong;
  for (std::size_t w = 0; w < file.Wins().size(); ++w) {
    for (std::size_t i = 0; i < file.GridCount(w); ++i) {
      auto grid = std::make_shared<SymbolGrid>();
      file.CopyGrid(w, i, *grid);
      const WinMultiplier win = processor.ProcessWinnings(grid)->winMultiplier;
      if (win == file.Wins()[w]) continue;
      wrong.push_back(fmt::format("{} pays {}, grid {}:\n{}", file.Wins()[w].ToText(), win.ToText(),
                                  i, grid->ToText()));
    }
  }
  return wrong;
}

}  // namespace velmora
