#include "slots/flooding/FloodingTriggers.h"

#include <algorithm>

#include "slots/flooding/SymbolFloodingFeatureGameSettings.h"
#include "slots/outcome/SlotSettings.h"

namespace velmora {
namespace {

constexpr int kAttempts = 101;
constexpr int kAttemptsAtFullCount = 20;  // then the fewest will do
constexpr int kAttemptsWithOwnWins = 50;  // then what they pay themselves comes on top

}  // namespace

FloodingTriggers::FloodingTriggers(const SymbolFloodingFeatureGameSettings& settings,
                                   const SlotSettings& slot)
    : m_Symbol(slot.GetSymbolIndex(settings.TriggerSymbol)),
      m_FewestCount(std::ranges::min(settings.TriggerSymbolsCountSelector.GetItems())) {
  const auto& wins = settings.TriggerSymbol->Occurences;
  const auto own = std::ranges::find(wins, m_FewestCount, &SymbolOccurence::Count);
  if (own != wins.end()) m_FewestWin = own->Win;
}

SymbolCoordinatesSet FloodingTriggers::GetFreeCells(
    const SpinResult& source, std::span<const std::int32_t> protectedSymbols) const {
  SymbolCoordinatesSet free;
  const SymbolCoordinatesSet& winning = source.GetWinSymbolsCoordinates();
  for (const SymbolCoordinates cell : source.grid->GetAllSymbolCoordinates()) {
    const bool isProtected = std::ranges::count(protectedSymbols, source.grid->GetSymbol(cell)) > 0;
    if (!isProtected && !winning.Contains(cell)) free.Add(cell);
  }
  for (const SymbolCoordinates cell : source.grid->GetSymbolCoordinates(m_Symbol)) {
    free.RemoveAllFromCylinder(cell.X);
  }
  return free;
}

std::shared_ptr<SpinResult> FloodingTriggers::TryCreate(
    IRandom& random, const SpinResult& source, int count, WinMultiplier finalWin,
    IWinProcessor& winProcessor, std::span<const std::int32_t> protectedSymbols) const {
  const int existing = static_cast<int>(source.grid->GetSymbolCoordinates(m_Symbol).size());
  const SymbolCoordinatesSet free = GetFreeCells(source, protectedSymbols);
  for (int attempt = 0; attempt < kAttempts; ++attempt) {
    const int missing = (attempt <= kAttemptsAtFullCount ? count : m_FewestCount) - existing;
    if (missing <= 0) return nullptr;
    const std::shared_ptr<SymbolGrid> grid = source.grid->Clone();
    SymbolCoordinatesSet left = free;
    for (int i = 0; i < missing; ++i) {
      if (left.empty()) return nullptr;
      const SymbolCoordinates cell =
          left.begin()[random.Range(0, static_cast<std::int32_t>(left.size()))];
      grid->SetSymbol(cell, m_Symbol);
      left.RemoveAllFromCylinder(cell.X);
    }
    std::shared_ptr<SpinResult> result = winProcessor.ProcessWinnings(grid);
    const float tolerance = std::clamp(0.05f + attempt * 0.005f, 0.0f, 0.3f);
    const WinMultiplier own = attempt < kAttemptsWithOwnWins ? WinMultiplier::ZERO : m_FewestWin;
    if (tolerance * finalWin.Percent >= (result->winMultiplier - own).Percent) return result;
  }
  return nullptr;
}

}  // namespace velmora
