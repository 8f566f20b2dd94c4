#include "slots/cascade/ZorvathPrototypeProvider.h"

#include "framework/random/ListExtensions.h"
#include "slots/outcome/SlotSettings.h"

namespace velmora {

ZorvathPrototypeProvider::ZorvathPrototypeProvider(const ZorvathPrototypeProviderSettings& settings,
                                                   const SlotSettings& slotSettings)
    : m_ProviderSettings(settings),
      m_GridRules(slotSettings.GridRules()),
      m_Builder(settings, slotSettings, GetAvailableRandomLoseSymbols()) {
  RandomizeSeed();
  GenerateWinList();
}

void ZorvathPrototypeProvider::RandomizeSeed() {
  m_Random = SeedRandom();
  m_NonWinScatterSelector =
      m_ProviderSettings.RandomNonWinScatterCount.GetSelector(m_Random.Seed());
}

void ZorvathPrototypeProvider::GenerateWinList() {
  WinSymbolCombination wins;
  for (const SlotSymbolSettings* symbol : m_GridRules.symbols) {
    if (!Is(symbol->SymbolType, SymbolType::Classic)) continue;
    for (const SymbolOccurence& occurence : symbol->Occurences)
      wins.push_back({symbol, &occurence});
  }
  m_WinComboDict[WinMultiplier::ZERO] = {{}};
  for (const WinSymbolOccurence& first : wins) {
    m_WinComboDict[first.Occurence->Win].push_back({first});
    for (const WinSymbolOccurence& second : wins) {
      if (second.Symbol == first.Symbol) continue;
      m_WinComboDict[first.Occurence->Win + second.Occurence->Win].push_back({first, second});
    }
  }
  for (const auto& [win, combinations] : m_WinComboDict) m_WinList.push_back(win);
}

std::vector<int> ZorvathPrototypeProvider::GetAvailableRandomLoseSymbols() const {
  std::vector<int> counts;
  for (const SlotSymbolSettings* symbol : m_GridRules.symbols) {
    const bool isClassic = Is(symbol->SymbolType, SymbolType::Classic);
    counts.push_back(isClassic ? MaxNonWinOccurence(*symbol) : 0);
  }
  return counts;
}

std::shared_ptr<SymbolGrid> ZorvathPrototypeProvider::GetPrototype(
    WinMultiplier win, int scatterCount, std::span<const WinMultiplier> bombMultipliers) {
  if (scatterCount < 0) scatterCount = m_NonWinScatterSelector->SelectRandomItem();
  const auto listed = m_WinComboDict.find(win);
  const auto& combinations =
      listed == m_WinComboDict.end() ? m_WinComboDict.begin()->second : listed->second;
  constexpr int kTries = 10;
  for (int i = 0; i < kTries; ++i) {
    if (auto grid = m_Builder.Build(SelectRandom(combinations, &m_Random), scatterCount,
                                    bombMultipliers, m_Random)) {
      return grid;
    }
  }
  engine::LogError("{}: found no cascade that pays {}", m_ProviderSettings.Path(), win.ToText());
  return m_Builder.Build({}, scatterCount, {}, m_Random);
}

}  // namespace velmora
