#pragma once

#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "framework/core/WinMultiplier.h"
#include "slots/outcome/SymbolGrid.h"
#include "slots/outcome/SymbolType.h"

namespace velmora {

class IRandom;

// One win found in a grid.
struct WinDefinition {
  WinMultiplier basicWin;
  WinMultiplier winModificator = WinMultiplier::ONE;
  SymbolCoordinatesSet winningSymbols;
  // The cells that tell the win's shape, such as its whole pay line; empty for scatters.
  SymbolCoordinatesSet winDefinitionPattern;
  SymbolType winType = SymbolType::None;

  WinMultiplier TotalWin() const { return basicWin * winModificator; }
  std::string ToText() const;
};

// Changes the win of a whole sequence of results.
class WinModifier {
 public:
  virtual ~WinModifier() = default;
  virtual SymbolCoordinatesSet WinningSymbols() const = 0;

  WinMultiplier baseWin;
  WinMultiplier resultWin;
};

// Multiplies by the sum of the multiplier symbols on the grid.
class WinModifierSumMultiplier final : public WinModifier {
 public:
  WinModifierSumMultiplier(WinMultiplier baseWin, std::vector<SymbolCoordinates> coords,
                           std::vector<WinMultiplier> multipliers);
  SymbolCoordinatesSet WinningSymbols() const override;
  WinMultiplier MultiplierSum() const;

  std::vector<SymbolCoordinates> coords;
  std::vector<WinMultiplier> multipliers;
};

// A grid with the wins found in it and their total.
class SpinResult {
 public:
  SpinResult() = default;
  explicit SpinResult(std::shared_ptr<SymbolGrid> grid) : grid(std::move(grid)) {}
  virtual ~SpinResult() = default;

  // Without wins, for another grid.
  void Reset(std::shared_ptr<SymbolGrid> newGrid);

  // Multiplies the total and every definition; modifiers keep theirs.
  void ApplyWinMultiplier(WinMultiplier multiplier);

  // Worked out when first asked for and then kept, whatever happens to the definitions.
  const SymbolCoordinatesSet& GetWinSymbolsCoordinates() const;
  const SymbolCoordinatesSet& GetLoseSymbolsCoordinates() const;
  // The symbols on the winning cells.
  std::vector<std::int32_t> GetWinSymbols() const;

  // Puts the trigger symbol on random cells, losing ones first, until the grid shows it often
  // enough or no cell is left. Wins are not worked out again. With oneSymbolPerRow each cylinder
  // gets at most one; with onlyLoseSymbols no winning cell is overwritten.
  SpinResult& EnsureMinSymbolCount(std::int32_t triggerSymbolID, int symbolCount, IRandom& random,
                                   bool oneSymbolPerRow, bool onlyLoseSymbols);

  // With what follows the grid, if there is more of it.
  virtual WinMultiplier TotalWinMultiplier() const { return winMultiplier; }

  // Shares the grid and the modifiers.
  std::shared_ptr<SpinResult> Clone() const { return std::make_shared<SpinResult>(*this); }

  std::shared_ptr<SymbolGrid> grid;
  std::vector<WinDefinition> winDefinitions;
  std::vector<std::shared_ptr<const WinModifier>> winModifiers;
  WinMultiplier winMultiplier;                           // the total
  WinMultiplier appliedMultiplier = WinMultiplier::ONE;  // which is in it

 private:
  mutable std::optional<SymbolCoordinatesSet> m_WinCells;
  mutable std::optional<SymbolCoordinatesSet> m_LoseCells;
};

// The results of a cascade, one for each drop. Its own grid is the first.
class SpinResultSequence final : public SpinResult {
 public:
  using SpinResult::SpinResult;

  SpinResult& Last() const { return *sequence.back(); }
  WinMultiplier TotalWinMultiplier() const override;

  std::vector<std::shared_ptr<SpinResult>> sequence;
};

}  // namespace velmora
