#include "slots/cascade/CascadeBuilder.h"

#include <cmath>

#include "framework/random/ListExtensions.h"
#include "slots/outcome/SlotSettings.h"

namespace velmora {
namespace {

// The cells that may still become the symbol.
template <typename Cells>
Cells Available(const Cells& cells, int symbol) {
  Cells available;
  for (const auto& cell : cells) {
    const bool isOpen = !cell.symbol->IsSymbolSet();
    if (isOpen && Contains(cell.symbol->possibleSymbolIDs, symbol)) available.push_back(cell);
  }
  return available;
}

bool AreNeighbours(SymbolCoordinates a, SymbolCoordinates b) {
  return a.X == b.X && std::abs(a.Y - b.Y) == 1;
}

}  // namespace

int MaxNonWinOccurence(const SlotSymbolSettings& symbol) {
  if (symbol.Occurences.empty()) return 0;
  return std::ranges::min(symbol.Occurences, {}, &SymbolOccurence::Count).Count - 1;
}

CascadeBuilder::CascadeBuilder(const ZorvathPrototypeProviderSettings& settings,
                               const SlotSettings& slotSettings, std::vector<int> losingCounts)
    : m_Settings(settings),
      m_Scatter(slotSettings.GetSymbolIndex(settings.ScatterSymbolID)),
      m_Bomb(slotSettings.GetSymbolIndex(settings.BombSymbolID)),
      m_LosingCounts(std::move(losingCounts)),
      m_Generator(
          slotSettings.GridRules(),
          [&rules = slotSettings.GridRules()] { return std::make_unique<Symbol>(rules); }, true) {}

std::shared_ptr<ChainedPrototype> CascadeBuilder::Build(
    WinSymbolCombination wins, int scatterCount, std::span<const WinMultiplier> bombMultipliers,
    IRandom& random) {
  m_Random = &random;
  m_PendingWins = std::move(wins);
  m_Generator.Reset();
  m_Dropped = m_Generator.CurrentPrototype().GetAllSymbols(SymbolCylinderBoundary::Inside);
  m_Dropping.clear();

  while (const WinSymbolOccurence* win = FindAvailableWin()) {
    int winCount = 0;
    do {
      ApplyWin(*win);
    } while (++winCount < m_Settings.MaxSymbolWinComboCount && (win = FindAvailableWin()) &&
             random.Value() < m_Settings.SymbolComboChance);
    DropNewSymbols();
  }
  if (!m_PendingWins.empty()) return nullptr;

  // Whatever won has vanished: the last grid is open.
  Cells open = m_Generator.CurrentPrototype().GetAllSymbols(SymbolCylinderBoundary::Inside);
  PlaceScatters(open, scatterCount);
  if (!PlaceBombs(open, bombMultipliers) || !Fill(std::move(open))) return nullptr;
  return m_Generator.GenerateChainedPrototype();
}

// The one of most symbols, as long as there is room for it.
const WinSymbolOccurence* CascadeBuilder::FindAvailableWin() const {
  const WinSymbolOccurence* best = nullptr;
  for (const WinSymbolOccurence& win : m_PendingWins) {
    const int dropped = int(Available(m_Dropped, win.Symbol->SymbolIndex).size());
    const int dropping = int(Available(m_Dropping, win.Symbol->SymbolIndex).size());
    const bool isNewEnough = m_Dropping.empty() || dropping >= win.MinDropCount();
    if (!isNewEnough || dropped + dropping < win.Occurence->Count) continue;
    if (!best || win.Occurence->Count > best->Occurence->Count) best = &win;
  }
  return best;
}

void CascadeBuilder::ApplyWin(const WinSymbolOccurence& win) {
  const int symbol = win.Symbol->SymbolIndex;
  const Cells dropped = Available(m_Dropped, symbol), dropping = Available(m_Dropping, symbol);
  const int droppingCount = DrawDroppingCount(win, int(dropped.size()), int(dropping.size()));
  Cells winners = PickGroupedSymbols(dropped, win.Occurence->Count - droppingCount);
  std::ranges::copy(PickGroupedSymbols(dropping, droppingCount), std::back_inserter(winners));

  auto& grid = m_Generator.CurrentPrototype();
  for (const auto& [cell, other] : grid.GetAllSymbols(SymbolCylinderBoundary::All)) {
    std::erase(other->possibleSymbolIDs, symbol);
  }
  for (const auto& [cell, winner] : winners) {
    winner->SetSymbol(symbol, true).SetWin(true);
    m_Pushed.push_back(grid.fillingCylinders[cell.X].PushNewTopSymbol().symbol);
  }
  m_PendingWins.erase(m_PendingWins.begin() + (&win - m_PendingWins.data()));
}

int CascadeBuilder::DrawDroppingCount(const WinSymbolOccurence& win, int dropped, int dropping) {
  if (m_Dropping.empty()) return 0;
  const int least = win.MinDropCount(), most = std::min(dropping, win.Occurence->Count);
  const auto [from, to] = m_Settings.MinMaxDropNewSymbolsRatio;
  const int count = least + int(std::lrint(m_Random->Range(from, to) * float(most - least)));
  return std::max(count, win.Occurence->Count - dropped);
}

template <typename Predicate>
bool CascadeBuilder::PickOne(Cells& from, Cells& to, Predicate fits) {
  Cells fitting;
  std::ranges::copy_if(from, std::back_inserter(fitting), fits);
  if (fitting.empty()) return false;
  to.push_back(SelectRandom(fitting, m_Random));
  std::erase_if(from, [&](const auto& cell) { return cell.symbol == to.back().symbol; });
  return true;
}

// In small stacks, spread over the reels.
CascadeBuilder::Cells CascadeBuilder::PickGroupedSymbols(Cells candidates, int count) {
  Cells picked;
  while (std::ssize(picked) < count) {
    std::vector<int> reels;
    for (const auto& [cell, symbol] : candidates) {
      if (!Contains(reels, cell.X)) reels.push_back(cell.X);
    }
    for (const int reel : Shuffle(reels, m_Random)) {
      if (std::ssize(picked) == count) break;
      PickOne(candidates, picked, [&](const auto& other) { return other.cell.X == reel; });
      for (int i = 1; i < m_Settings.OptimalSymbolGrouping && std::ssize(picked) < count; ++i) {
        const SymbolCoordinates last = picked.back().cell;
        if (!PickOne(candidates, picked,
                     [&](const auto& other) { return AreNeighbours(other.cell, last); })) {
          break;
        }
      }
    }
  }
  return picked;
}

void CascadeBuilder::DropNewSymbols() {
  auto& next = m_Generator.CloneCurrentToNextInChain();
  next.RemoveSymbols([](const Symbol& symbol) { return symbol.isWinningSymbol; });
  m_Dropped.clear();
  m_Dropping.clear();
  for (const auto& cell : next.GetAllSymbols(SymbolCylinderBoundary::Inside)) {
    (Contains(m_Pushed, cell.symbol) ? m_Dropping : m_Dropped).push_back(cell);
  }
  m_Pushed.clear();
}

void CascadeBuilder::PlaceScatters(Cells& open, int count) {
  Cells scatters;
  const auto isOnOtherReel = [&](const auto& cell) {
    return std::ranges::none_of(scatters,
                                [&](const auto& scatter) { return scatter.cell.X == cell.cell.X; });
  };
  while (std::ssize(scatters) < count && PickOne(open, scatters, isOnOtherReel)) {
    scatters.back().symbol->SetSymbol(m_Scatter, true);
  }
}

bool CascadeBuilder::PlaceBombs(Cells& open, std::span<const WinMultiplier> multipliers) {
  Cells bombs;
  for (const WinMultiplier multiplier : multipliers) {
    if (!PickOne(open, bombs, [](const auto&) { return true; })) return false;
    bombs.back().symbol->SetSymbol(m_Bomb, true);
    bombs.back().symbol->typedSymbolData = multiplier;
  }
  return true;
}

bool CascadeBuilder::Fill(Cells open) {
  std::vector<int> available = m_LosingCounts;
  open = Shuffle(open, m_Random);
  std::ranges::sort(open, {},
                    [](const auto& cell) { return cell.symbol->possibleSymbolIDs.size(); });
  while (!open.empty()) {
    std::vector<int> candidates;
    for (const int symbol : open.front().symbol->possibleSymbolIDs) {
      if (available[symbol] > 0) candidates.push_back(symbol);
    }
    if (candidates.empty()) return false;
    const int filler = SelectRandom(candidates, m_Random);

    Cells group;
    const auto isNeighbour = [&](const auto& cell) {
      return Contains(cell.symbol->possibleSymbolIDs, filler) &&
             std::ranges::any_of(
                 group, [&](const auto& other) { return AreNeighbours(cell.cell, other.cell); });
    };
    PickOne(open, group,
            [first = open.front().symbol](const auto& cell) { return cell.symbol == first; });
    do {
      group.back().symbol->SetSymbol(filler, true);
    } while (--available[filler] > 0 && std::ssize(group) < m_Settings.OptimalSymbolGrouping &&
             PickOne(open, group, isNeighbour));
  }
  return true;
}

}  // namespace velmora
