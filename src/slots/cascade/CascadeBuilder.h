#pragma once

#include <span>

#include "slots/cascade/ZorvathPrototypeProviderSettings.h"
#include "slots/outcome/prototypes/ChainFilledPrototypeGenerator.h"

namespace velmora {

// How many of a symbol a grid may show without a win.
int MaxNonWinOccurence(const SlotSymbolSettings& symbol);

// So many equal symbols, wherever they lie.
struct WinSymbolOccurence {
  const SlotSymbolSettings* Symbol;
  const SymbolOccurence* Occurence;

  // So many of them must have dropped in, or the grid before would have won as well.
  int MinDropCount() const { return Occurence->Count - MaxNonWinOccurence(*Symbol); }
};

// Wins of different symbols that a cascade shows together or one after another.
using WinSymbolCombination = std::vector<WinSymbolOccurence>;

// Decides the cells of one cascade after another: first those that win, on the first grid and on
// those that follow from it, then all that are left.
class CascadeBuilder {
 public:
  CascadeBuilder(const ZorvathPrototypeProviderSettings& settings, const SlotSettings& slotSettings,
                 std::vector<int> losingCounts);

  // Null when a win, a bomb or a losing symbol finds no place.
  std::shared_ptr<ChainedPrototype> Build(WinSymbolCombination wins, int scatterCount,
                                          std::span<const WinMultiplier> bombMultipliers,
                                          IRandom& random);

 private:
  // A cell of the cascade; a bomb's also has its multiplier.
  using Symbol = TypedSymbolSuperposition<WinMultiplier>;
  using Cells = std::vector<PlacedSymbol<Symbol>>;

  const WinSymbolOccurence* FindAvailableWin() const;
  void ApplyWin(const WinSymbolOccurence& win);
  int DrawDroppingCount(const WinSymbolOccurence& win, int dropped, int dropping);
  Cells PickGroupedSymbols(Cells candidates, int count);
  void DropNewSymbols();

  void PlaceScatters(Cells& open, int count);
  bool PlaceBombs(Cells& open, std::span<const WinMultiplier> multipliers);
  bool Fill(Cells open);

  // Moves a random one of those that fit; false when none does.
  template <typename Predicate>
  bool PickOne(Cells& from, Cells& to, Predicate fits);

  const ZorvathPrototypeProviderSettings& m_Settings;
  const int m_Scatter;
  const int m_Bomb;
  const std::vector<int> m_LosingCounts;  // by symbol
  ChainFilledPrototypeGenerator<Symbol> m_Generator;

  // Of the cascade in the making.
  IRandom* m_Random = nullptr;
  WinSymbolCombination m_PendingWins;
  Cells m_Dropped;                      // on the current grid: what was there before,
  Cells m_Dropping;                     // and what is new
  std::vector<const Symbol*> m_Pushed;  // new on the next one
};

}  // namespace velmora
