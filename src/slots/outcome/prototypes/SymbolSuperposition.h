#pragma once

#include <any>
#include <functional>
#include <memory>
#include <optional>
#include <string>
#include <vector>

namespace velmora {

struct SlotGridRules;

// A cell of a cascade in the making: its symbol may still be open. It stays the same object while
// it falls from grid to grid.
class SymbolSuperposition {
 public:
  explicit SymbolSuperposition(const SlotGridRules& rules);
  virtual ~SymbolSuperposition() = default;

  // Open again for every symbol of the slot.
  virtual void Reset();

  // With setPossible nothing else stays possible.
  SymbolSuperposition& SetSymbol(int symbolIndex, bool setPossible);
  SymbolSuperposition& SetWin(bool isWinning);
  bool IsSymbolSet() const { return finalSymbolID.has_value(); }

  // What the grid keeps for the cell beside its symbol.
  virtual std::any SymbolData() const { return {}; }

  std::string ToText() const;

  std::vector<int> possibleSymbolIDs;
  bool isWinningSymbol = false;
  std::optional<int> finalSymbolID;

 private:
  std::vector<int> m_AllSymbolIDs;
};

template <typename TSymbolData>
class TypedSymbolSuperposition final : public SymbolSuperposition {
 public:
  using SymbolSuperposition::SymbolSuperposition;

  void Reset() override {
    SymbolSuperposition::Reset();
    typedSymbolData = {};
  }
  std::any SymbolData() const override { return typedSymbolData; }

  TSymbolData typedSymbolData{};
};

// Owns the cells of a generator and hands them out again and again: a cascade tries many.
template <typename TSymbol>
class SymbolSuperpositionCache {
 public:
  using Factory = std::function<std::unique_ptr<TSymbol>()>;

  SymbolSuperpositionCache(Factory factory, int initialSize, int growCount)
      : m_CreateNewSymbol(std::move(factory)), m_GrowCount(growCount) {
    Allocate(initialSize);
  }

  TSymbol& Get() {
    if (m_Free.empty()) Allocate(m_GrowCount);
    m_Used.push_back(m_Free.back());
    m_Free.pop_back();
    return *m_Used.back();
  }
  void Return(TSymbol& symbol) {
    std::erase(m_Used, &symbol);
    symbol.Reset();
    m_Free.push_back(&symbol);
  }
  void ReturnAllSymbols() {
    for (TSymbol* symbol : m_Used) symbol->Reset();
    m_Free.insert(m_Free.end(), m_Used.begin(), m_Used.end());
    m_Used.clear();
  }

  std::size_t Size() const { return m_All.size(); }

 private:
  void Allocate(int count) {
    for (int i = 0; i < count; ++i) {
      m_All.push_back(m_CreateNewSymbol());
      m_Free.push_back(m_All.back().get());
    }
  }

  Factory m_CreateNewSymbol;
  int m_GrowCount;
  std::vector<std::unique_ptr<TSymbol>> m_All;
  std::vector<TSymbol*> m_Free;
  std::vector<TSymbol*> m_Used;
};

}  // namespace velmora
