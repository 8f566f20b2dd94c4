#include "slots/presentation/wins/ShownWins.h"

#include <algorithm>

#include "slots/outcome/SlotSettings.h"

namespace velmora {
namespace {

bool IsScatter(const WinDefinition& win) { return win.winType == SymbolType::Scatter; }

// Wilds stand for another symbol, as long as there is one.
std::int32_t GetSymbol(const WinDefinition& win, const SymbolGrid& grid, const SlotSettings& slot) {
  std::int32_t symbol = SymbolGrid::EMPTY_SYMBOL;
  for (const SymbolCoordinates cell : win.winningSymbols) {
    symbol = grid.GetSymbol(cell);
    if (symbol >= 0 && !Is((*slot.Symbols)[symbol].SymbolType, SymbolType::Wild)) break;
  }
  return symbol;
}

std::vector<WinDefinition> GroupBySymbol(const std::vector<WinDefinition>& wins,
                                         const SymbolGrid& grid, const SlotSettings& slot) {
  std::vector<std::pair<std::int32_t, WinDefinition>> groups;
  for (const WinDefinition& win : wins) {
    const std::int32_t symbol = GetSymbol(win, grid, slot);
    const auto group =
        std::ranges::find(groups, symbol, [](const auto& each) { return each.first; });
    if (group == groups.end()) {
      groups.emplace_back(symbol, WinDefinition{.basicWin = win.TotalWin(),
                                                .winningSymbols = win.winningSymbols,
                                                .winType = win.winType});
    } else {
      group->second.basicWin += win.TotalWin();
      group->second.winningSymbols.AddRange(win.winningSymbols);
    }
  }
  std::vector<WinDefinition> grouped;
  for (auto& [symbol, win] : groups) grouped.push_back(std::move(win));
  return grouped;
}

}  // namespace

std::shared_ptr<const SpinResult> GetShownWins(const SpinResult& result, const SlotSettings& slot,
                                               const SlotWinLinesProfilesSettings& profile) {
  const auto shown = result.Clone();
  std::vector<WinDefinition>& wins = shown->winDefinitions;
  if (profile.GroupBySymbol) wins = GroupBySymbol(wins, *result.grid, slot);
  // Equal ones keep their order.
  std::multimap<std::pair<bool, WinMultiplier>, WinDefinition> sorted;
  for (WinDefinition& win : wins) {
    const WinMultiplier size = profile.SortByWinMultiplier ? win.TotalWin() : WinMultiplier::ZERO;
    sorted.emplace(std::pair(IsScatter(win), size), std::move(win));
  }
  wins.clear();
  for (auto& [order, win] : sorted) wins.push_back(std::move(win));
  return shown;
}

std::shared_ptr<const SpinResult> GetScatterWins(const SpinResult& result) {
  const auto part = result.Clone();
  std::erase_if(part->winDefinitions, [](const WinDefinition& win) { return !IsScatter(win); });
  return part;
}

}  // namespace velmora
