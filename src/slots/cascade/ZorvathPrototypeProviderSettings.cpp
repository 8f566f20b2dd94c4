#include "slots/cascade/ZorvathPrototypeProviderSettings.h"

#include <numeric>

#include "slots/cascade/ZorvathPrototypeProvider.h"
#include "slots/outcome/SlotSettings.h"

namespace velmora {
namespace {

// Whatever wins: the rest of a grid can't show the two symbols that do.
bool CanFill(int cellCount, std::vector<int> losingCounts) {
  std::ranges::sort(losingCounts, std::greater());
  losingCounts.erase(losingCounts.begin(),
                     losingCounts.begin() + std::min<std::ptrdiff_t>(2, losingCounts.size()));
  return std::accumulate(losingCounts.begin(), losingCounts.end(), 0) >= cellCount;
}

}  // namespace

void ZorvathPrototypeProviderSettings::Ratio::DescribeTo(engine::Fields& fields) {
  fields.Add("x", x);
  fields.Add("y", y);
}

void ZorvathPrototypeProviderSettings::Ratio::OnRead() {
  if (0 <= x && x <= y && y <= 1) return;
  *this = {};
  throw std::invalid_argument("must rise, from 0 to 1 at most");
}

ENGINE_DESCRIBE(ZorvathPrototypeProviderSettings) {
  SettingObject::DescribeTo(fields);
  fields.Add("OptimalSymbolGrouping", OptimalSymbolGrouping);
  fields.Add("MaxSymbolWinComboCount", MaxSymbolWinComboCount);
  fields.Add("SymbolComboChance", SymbolComboChance);
  fields.Add("MinMaxDropNewSymbolsRatio", MinMaxDropNewSymbolsRatio);
  fields.Add("ScatterSymbolID", ScatterSymbolID);
  fields.Add("BombSymbolID", BombSymbolID);
  fields.Add("RandomNonWinScatterCount", RandomNonWinScatterCount);
}

std::shared_ptr<ISlotComponent> ZorvathPrototypeProviderSettings::CreateComponent(
    const SlotSettings& slotSettings) const {
  if (slotSettings.GetSymbolIndex(ScatterSymbolID) < 0) Refuse("ScatterSymbolID", "is no symbol");
  if (slotSettings.GetSymbolIndex(BombSymbolID) < 0) Refuse("BombSymbolID", "is no symbol");
  if (!(RandomNonWinScatterCount.GetWeightSum() > 0)) {
    Refuse("RandomNonWinScatterCount", "the weights sum to nothing");
  }
  auto provider = engine::Make<ZorvathPrototypeProvider>(*this, slotSettings);
  if (!CanFill(slotSettings.GridRules().CellCount(), provider->GetAvailableRandomLoseSymbols())) {
    throw std::runtime_error(slotSettings.Symbols->Path() +
                             ": too few symbols to fill a grid without a win");
  }
  return provider;
}

}  // namespace velmora
