#pragma once

#include <utility>

#include "slots/outcome/prototypes/SymbolSuperposition.h"
#include "slots/outcome/SymbolCoordinates.h"

namespace velmora {

// Which cells of a reel: those on the grid or those that wait above it.
enum class SymbolCylinderBoundary { All = 0, Inside = 1, Outside = 2 };

template <typename TSymbol>
struct PlacedSymbol {
  SymbolCoordinates cell;
  TSymbol* symbol;
};

// A reel of one step of a cascade. Its first cells stand on the grid, the others wait above it in
// the order in which they will drop in: taking one out lets those above it fall.
template <typename TSymbol>
class CylinderSuperposition {
 public:
  CylinderSuperposition(SymbolSuperpositionCache<TSymbol>& cache, int cylinderIndex, int size)
      : m_Cache(&cache), m_CylinderIndex(cylinderIndex), m_CylinderSize(size) {
    Reset();
  }

  // As many open cells as the grid has rows.
  void Reset() {
    while (std::ssize(m_Symbols) > m_CylinderSize) {
      m_Cache->Return(*m_Symbols.front());
      m_Symbols.erase(m_Symbols.begin());
    }
    for (TSymbol* symbol : m_Symbols) symbol->Reset();
    if (m_CylinderSize > 0) GetSymbol(m_CylinderSize - 1);
  }

  int CylinderSize() const { return m_CylinderSize; }
  const std::vector<TSymbol*>& Symbols() const { return m_Symbols; }

  PlacedSymbol<TSymbol> PushNewTopSymbol() {
    const int row = static_cast<int>(m_Symbols.size());
    return {{m_CylinderIndex, row}, &GetSymbol(row)};
  }
  // Adds cells until there is one at the index.
  TSymbol& GetSymbol(int index) {
    while (std::ssize(m_Symbols) <= index) m_Symbols.push_back(&m_Cache->Get());
    return *m_Symbols[index];
  }
  TSymbol* FindSymbol(int index) const {
    return index >= 0 && index < std::ssize(m_Symbols) ? m_Symbols[index] : nullptr;
  }

  void AppendSymbols(SymbolCylinderBoundary boundary,
                     std::vector<PlacedSymbol<TSymbol>>& symbols) const {
    const int count = static_cast<int>(m_Symbols.size());
    const bool isOutside = boundary == SymbolCylinderBoundary::Outside;
    const int from = isOutside ? m_CylinderSize : 0;
    const int to =
        boundary == SymbolCylinderBoundary::Inside ? std::min(m_CylinderSize, count) : count;
    for (int row = from; row < to; ++row) {
      symbols.push_back({{m_CylinderIndex, row}, m_Symbols[row]});
    }
  }

  template <typename Predicate>
  int RemoveSymbols(Predicate predicate) {
    return static_cast<int>(
        std::erase_if(m_Symbols, [&](TSymbol* symbol) { return predicate(*symbol); }));
  }

 private:
  SymbolSuperpositionCache<TSymbol>* m_Cache;
  int m_CylinderIndex;
  int m_CylinderSize;
  std::vector<TSymbol*> m_Symbols;
};

}  // namespace velmora
