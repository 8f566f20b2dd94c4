#pragma once

#include <algorithm>
#include <list>

#include "engine/log/Log.h"
#include "slots/outcome/prototypes/ChainedPrototype.h"
#include "slots/outcome/prototypes/CylinderSuperposition.h"
#include "slots/outcome/SlotGridRules.h"

namespace velmora {

// One grid of a cascade in the making, with what waits above it.
template <typename TSymbol>
class ChainStep {
 public:
  ChainStep(const SlotGridRules& rules, SymbolSuperpositionCache<TSymbol>& cache) {
    for (int x = 0; x < rules.width; ++x) {
      fillingCylinders.emplace_back(cache, x, rules.height);
    }
  }

  // Null, with an error in the log, where there is no cell.
  TSymbol* GetSymbol(SymbolCoordinates cell) const {
    if (cell.X < 0 || cell.X >= std::ssize(fillingCylinders)) {
      engine::LogError("INVALID CYLINDER INDEX: {}", cell.X);
      return nullptr;
    }
    TSymbol* symbol = fillingCylinders[cell.X].FindSymbol(cell.Y);
    if (!symbol) engine::LogError("INVALID SYMBOL INDEX IN CYLINDER: [{},{}]", cell.X, cell.Y);
    return symbol;
  }

  std::vector<PlacedSymbol<TSymbol>> GetAllSymbols(SymbolCylinderBoundary boundary) const {
    std::vector<PlacedSymbol<TSymbol>> symbols;
    for (const auto& cylinder : fillingCylinders) cylinder.AppendSymbols(boundary, symbols);
    return symbols;
  }

  // Takes out what vanishes, so that the symbols above fall; tells how many.
  template <typename Predicate>
  int RemoveSymbols(Predicate predicate) {
    int removed = 0;
    for (auto& cylinder : fillingCylinders) removed += cylinder.RemoveSymbols(predicate);
    return removed;
  }

  std::vector<CylinderSuperposition<TSymbol>> fillingCylinders;
};

// Makes the linked grids of a cascade from cells that are decided bit by bit. For each step:
//
//   set the symbols of CurrentPrototype() and push those that drop in next;
//   CloneCurrentToNextInChain(); remove the vanishing ones from the new step
//
// and in the end GenerateChainedPrototype().
template <typename TSymbol>
class ChainFilledPrototypeGenerator {
 public:
  ChainFilledPrototypeGenerator(const SlotGridRules& rules,
                                typename SymbolSuperpositionCache<TSymbol>::Factory factory,
                                bool usingSymbolData)
      : m_Rules(rules),
        m_SymbolCache(std::move(factory), 2 * rules.CellCount(), 10),
        m_UsingSymbolData(usingSymbolData) {
    Reset();
  }

  // A new chain of one step with open cells.
  void Reset() {
    m_SymbolCache.ReturnAllSymbols();
    m_PrototypeChain.clear();
    m_PrototypeChain.emplace_back(m_Rules, m_SymbolCache);
  }

  ChainStep<TSymbol>& FirstPrototype() { return m_PrototypeChain.front(); }
  ChainStep<TSymbol>& CurrentPrototype() { return m_PrototypeChain.back(); }
  const std::list<ChainStep<TSymbol>>& PrototypeChain() const { return m_PrototypeChain; }
  const SymbolSuperpositionCache<TSymbol>& SymbolCache() const { return m_SymbolCache; }

  // The new step has the same cells, which may then move.
  ChainStep<TSymbol>& CloneCurrentToNextInChain() {
    return m_PrototypeChain.emplace_back(m_PrototypeChain.back());
  }

  // Null, with an error in the log, while a cell on a grid is open.
  std::shared_ptr<ChainedPrototype> GenerateChainedPrototype() const {
    std::shared_ptr<ChainedPrototype> first, last;
    const ChainStep<TSymbol>* lastStep = nullptr;
    for (const ChainStep<TSymbol>& step : m_PrototypeChain) {
      const auto grid = MakeGrid(step);
      if (!grid) return nullptr;
      if (last) {
        AddTransformations(*lastStep, step, *last);
        last->nextPrototype = grid;
      } else {
        first = grid;
      }
      last = grid;
      lastStep = &step;
    }
    return first;
  }

 private:
  std::shared_ptr<ChainedPrototype> MakeGrid(const ChainStep<TSymbol>& step) const {
    auto grid =
        std::make_shared<ChainedPrototype>(m_Rules.width, m_Rules.height, m_UsingSymbolData);
    for (const SymbolCoordinates cell : grid->GetAllSymbolCoordinates()) {
      const TSymbol* symbol = step.GetSymbol(cell);
      if (!symbol || !symbol->IsSymbolSet()) {
        engine::LogError("Cannot generate prototype with unset symbols!");
        return nullptr;
      }
      grid->SetSymbol(cell, *symbol->finalSymbolID);
      grid->SetSymbolData(cell, symbol->SymbolData());
    }
    return grid;
  }

  // What vanished, fell or dropped in is told by the cells themselves: they are the same objects.
  static void AddTransformations(const ChainStep<TSymbol>& step, const ChainStep<TSymbol>& next,
                                 ChainedPrototype& grid) {
    auto& items = grid.transformations.items;
    const auto here = step.GetAllSymbols(SymbolCylinderBoundary::All);
    const auto there = next.GetAllSymbols(SymbolCylinderBoundary::Inside);
    for (const auto& [cell, symbol] : here) {
      if (!Find(there, symbol)) items.push_back(std::make_shared<ClearSymbolTransformation>(cell));
    }
    for (const auto& [cell, symbol] : there) {
      const auto* before = Find(here, symbol);
      if (!before) {
        engine::LogError("A symbol of a cascade appears at {} from nowhere", cell.ToText());
      } else if (before->cell == cell) {
        continue;
      } else if (before->cell.Y < step.fillingCylinders[before->cell.X].CylinderSize()) {
        items.push_back(std::make_shared<MoveSymbolsTransformation>(before->cell, cell));
      } else {
        items.push_back(std::make_shared<InsertOverwriteSymbolTransformation>(
            before->cell, cell, *symbol->finalSymbolID, symbol->SymbolData()));
      }
    }
  }

  static const PlacedSymbol<TSymbol>* Find(const std::vector<PlacedSymbol<TSymbol>>& symbols,
                                           const TSymbol* symbol) {
    const auto found = std::ranges::find(symbols, symbol, &PlacedSymbol<TSymbol>::symbol);
    return found == symbols.end() ? nullptr : &*found;
  }

  const SlotGridRules& m_Rules;
  SymbolSuperpositionCache<TSymbol> m_SymbolCache;
  std::list<ChainStep<TSymbol>> m_PrototypeChain;  // a list: references to steps stay good
  bool m_UsingSymbolData;
};

}  // namespace velmora
