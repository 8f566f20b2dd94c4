#include "slots/outcome/SpinResult.h"

#include <fmt/format.h>

#include "framework/random/ListExtensions.h"

namespace velmora {

std::string WinDefinition::ToText() const {
  std::string text;
  for (const SymbolCoordinates cell : winningSymbols) {
    text += fmt::format("Win:{}x {}", TotalWin().Multiplier(), cell.ToText());
  }
  return text;
}

WinModifierSumMultiplier::WinModifierSumMultiplier(WinMultiplier baseWin,
                                                   std::vector<SymbolCoordinates> coords,
                                                   std::vector<WinMultiplier> multipliers)
    : coords(std::move(coords)), multipliers(std::move(multipliers)) {
  this->baseWin = baseWin;
  resultWin = baseWin * MultiplierSum();
}

SymbolCoordinatesSet WinModifierSumMultiplier::WinningSymbols() const {
  SymbolCoordinatesSet cells;
  for (const SymbolCoordinates cell : coords) cells.Add(cell);
  return cells;
}

WinMultiplier WinModifierSumMultiplier::MultiplierSum() const {
  WinMultiplier sum;
  for (const WinMultiplier multiplier : multipliers) sum += multiplier;
  return sum;
}

void SpinResult::Reset(std::shared_ptr<SymbolGrid> newGrid) {
  grid = std::move(newGrid);
  winDefinitions.clear();
  winModifiers.clear();
  winMultiplier = WinMultiplier::ZERO;
  appliedMultiplier = WinMultiplier::ONE;
  m_WinCells.reset();
  m_LoseCells.reset();
}

void SpinResult::ApplyWinMultiplier(WinMultiplier multiplier) {
  for (WinDefinition& win : winDefinitions) win.winModificator = win.winModificator * multiplier;
  winMultiplier = winMultiplier * multiplier;
  appliedMultiplier = appliedMultiplier * multiplier;
}

const SymbolCoordinatesSet& SpinResult::GetWinSymbolsCoordinates() const {
  if (m_WinCells) return *m_WinCells;
  m_WinCells.emplace();
  for (const WinDefinition& win : winDefinitions) m_WinCells->AddRange(win.winningSymbols);
  for (const auto& modifier : winModifiers) m_WinCells->AddRange(modifier->WinningSymbols());
  return *m_WinCells;
}

const SymbolCoordinatesSet& SpinResult::GetLoseSymbolsCoordinates() const {
  if (m_LoseCells) return *m_LoseCells;
  m_LoseCells = grid->GetAllSymbolCoordinates();
  for (const SymbolCoordinates cell : GetWinSymbolsCoordinates()) m_LoseCells->Remove(cell);
  return *m_LoseCells;
}

std::vector<std::int32_t> SpinResult::GetWinSymbols() const {
  std::vector<std::int32_t> symbols;
  for (const SymbolCoordinates cell : GetWinSymbolsCoordinates()) {
    symbols.push_back(grid->GetSymbol(cell));
  }
  return symbols;
}

SpinResult& SpinResult::EnsureMinSymbolCount(std::int32_t triggerSymbolID, int symbolCount,
                                             IRandom& random, bool oneSymbolPerRow,
                                             bool onlyLoseSymbols) {
  GetLoseSymbolsCoordinates();
  SymbolCoordinatesSet& preferred = *m_LoseCells;
  SymbolCoordinatesSet available = grid->GetAllSymbolCoordinates();
  const auto take = [&](SymbolCoordinates cell) {
    for (SymbolCoordinatesSet* cells : {&preferred, &available}) {
      if (oneSymbolPerRow) {
        cells->RemoveAllFromCylinder(cell.X);
      } else {
        cells->Remove(cell);
      }
    }
  };

  const SymbolCoordinatesSet shown = grid->GetSymbolCoordinates(triggerSymbolID);
  for (const SymbolCoordinates cell : shown) take(cell);
  int count = static_cast<int>(shown.size());
  while (count < symbolCount && !(preferred.empty() && (onlyLoseSymbols || available.empty()))) {
    const SymbolCoordinates cell = SelectRandom(preferred.empty() ? available : preferred, &random);
    take(cell);
    grid->SetSymbol(cell, triggerSymbolID);
    ++count;
  }
  return *this;
}

WinMultiplier SpinResultSequence::TotalWinMultiplier() const {
  if (!winModifiers.empty()) return winModifiers.back()->resultWin;
  WinMultiplier total;
  for (const auto& result : sequence) total += result->winMultiplier;
  return total;
}

}  // namespace velmora
