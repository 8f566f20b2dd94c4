#pragma once

#include <map>
#include <span>

#include "slots/cascade/CascadeBuilder.h"
#include "slots/outcome/SlotComponents.h"

namespace velmora {

class SlotSettings;

// Makes cascades that pay a win: the symbols that won vanish, others fall, and new ones drop in,
// until a grid wins nothing. It knows all wins of one or two symbols that the pay table allows.
class ZorvathPrototypeProvider final : public engine::Object,
                                       public ISlotWinListProvider,
                                       public ISlotPrototypeProvider {
 public:
  ZorvathPrototypeProvider(const ZorvathPrototypeProviderSettings& settings,
                           const SlotSettings& slotSettings);

  const std::vector<WinMultiplier>& GetWinList() const override { return m_WinList; }

  // The first grid of a ChainedPrototype. One that wins nothing stands for a win that is not
  // listed.
  std::shared_ptr<SymbolGrid> GetPrototype(WinMultiplier win) override {
    return GetPrototype(win, -1, {});
  }
  // The last grid shows so many scatters, at most one on a reel (-1: as the settings draw it), and
  // a bomb with each multiplier.
  std::shared_ptr<SymbolGrid> GetPrototype(WinMultiplier win, int scatterCount,
                                           std::span<const WinMultiplier> bombMultipliers);

  // Begins anew with a fresh seed.
  void RandomizeSeed();

  // By the symbols' indexes: how many of each a grid may show without a win of theirs.
  std::vector<int> GetAvailableRandomLoseSymbols() const;

 private:
  void GenerateWinList();

  const ZorvathPrototypeProviderSettings& m_ProviderSettings;
  const SlotGridRules& m_GridRules;
  std::map<WinMultiplier, std::vector<WinSymbolCombination>> m_WinComboDict;
  std::vector<WinMultiplier> m_WinList;
  SeedRandom m_Random;
  std::unique_ptr<IRandomSelector<std::int32_t>> m_NonWinScatterSelector;
  CascadeBuilder m_Builder;
};

}  // namespace velmora
