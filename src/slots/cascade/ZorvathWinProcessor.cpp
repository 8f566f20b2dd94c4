/*
 * Turns a chain of cascade grids into one sequence of results. Each grid is paid by its symbol
 * counts and its win goes into a running total; after that the last grid gets its scatter win, and
 * its bombs multiply the total. The settings are read once, in the constructor, and an evaluation
 * changes no member.
 */
#include "slots/cascade/ZorvathWinProcessor.h"

#include "engine/log/Log.h"
#include "slots/cascade/ZorvathPrototypeProviderSettings.h"
#include "slots/outcome/prototypes/ChainedPrototype.h"
#include "slots/outcome/SlotSettings.h"

namespace velmora {

ENGINE_DESCRIBE(ZorvathWinProcessorSettings) { SettingObject::DescribeTo(fields); }

std::shared_ptr<ISlotComponent> ZorvathWinProcessorSettings::CreateComponent(
    const SlotSettings& slotSettings) const {
  return engine::Make<ZorvathWinProcessor>(slotSettings);
}

ZorvathWinProcessor::ZorvathWinProcessor(const SlotSettings& slotSettings)
    : m_GridRules(slotSettings.GridRules()) {
  const auto* settings = slotSettings.Components->GetSettings<ZorvathPrototypeProviderSettings>();
  if (!settings) {
    throw std::runtime_error(
        "ZorvathWinProcessor: ZorvathPrototypeProviderSettings not found in SlotSettings "
        "components!");
  }
  m_Scatter = settings->ScatterSymbolID.GetSettings();
  m_Bomb = slotSettings.GetSymbolIndex(settings->BombSymbolID);
}

std::shared_ptr<SpinResult> ZorvathWinProcessor::ProcessWinnings(std::shared_ptr<SymbolGrid> grid) {
  auto chain = std::dynamic_pointer_cast<ChainedPrototype>(grid);
  if (!chain) {
    engine::LogError("ZorvathWinProcessor: Prototype is not a ChainedPrototype!");
    return ProcessWinningsStep(std::move(grid));
  }
  // Made from the first grid, before the loop moves chain on. As chain is not null here, the loop
  // runs at least once, and ProcessLastWinningsStep has a last result to work on.
  const auto sequence = std::make_shared<SpinResultSequence>(chain);
  for (; chain; chain = chain->nextPrototype) {
    sequence->sequence.push_back(ProcessWinningsStep(chain));
    sequence->winMultiplier += sequence->Last().winMultiplier;
  }
  ProcessLastWinningsStep(*sequence);
  return sequence;
}

std::shared_ptr<SpinResult> ZorvathWinProcessor::ProcessWinningsStep(
    std::shared_ptr<SymbolGrid> grid) const {
  const auto result = std::make_shared<SpinResult>(std::move(grid));
  for (const SlotSymbolSettings* symbol : m_GridRules.symbols) {
    if (Is(symbol->SymbolType, SymbolType::Classic)) AddWin(*result, *symbol);
  }
  return result;
}

void ZorvathWinProcessor::AddWin(SpinResult& result, const SlotSymbolSettings& symbol) const {
  const auto count = std::ranges::count(result.grid->Symbols(), symbol.SymbolIndex);
  // With rows for 8 and 10 symbols, say, 9 of them match no row and leave the result as it was.
  const auto row = std::ranges::find(symbol.Occurences, count, &SymbolOccurence::Count);
  if (row == symbol.Occurences.end()) return;
  WinDefinition& win = result.winDefinitions.emplace_back();
  win.basicWin = row->Win;
  win.winningSymbols = result.grid->GetSymbolCoordinates(symbol.SymbolIndex);
  result.winMultiplier += row->Win;
}

void ZorvathWinProcessor::ProcessLastWinningsStep(SpinResultSequence& sequence) const {
  SpinResult& last = sequence.Last();
  // The last grid's win is in the total already, so only what the scatters add may follow. If the
  // grid had won 5 and they pay 3, it goes to 8 and the total grows by 3.
  const WinMultiplier before = last.winMultiplier;
  AddWin(last, *m_Scatter);
  sequence.winMultiplier += last.winMultiplier - before;

  std::vector<SymbolCoordinates> bombs;
  std::vector<WinMultiplier> multipliers;
  for (const SymbolCoordinates cell : last.grid->GetSymbolCoordinates(m_Bomb)) {
    bombs.push_back(cell);
    // Each bomb's cell has to carry a WinMultiplier as its data; any_cast throws on another type
    // or on none.
    multipliers.push_back(std::any_cast<WinMultiplier>(last.grid->GetSymbolData(cell)));
  }
  // Asked after the scatters are in, so a scatter win alone is enough for the bombs to count.
  if (bombs.empty() || !sequence.winMultiplier.IsWin()) return;
  const auto modifier = std::make_shared<WinModifierSumMultiplier>(
      sequence.winMultiplier, std::move(bombs), std::move(multipliers));
  sequence.winMultiplier = modifier->resultWin;
  sequence.winModifiers = {modifier};
}

}  // namespace velmora
