/*
 * Describes, checks and edits the settings of a flooding ride, and creates its module.
 * CreateModule runs Check first, which refuses tables that could leave a ride without runs,
 * triggers or symbols, so the draws made later can rely on them. The wins can be carried out and
 * back in as tab-separated text through the clipboard. GetScreenAsset tells which asset belongs to
 * each screen of the ride.
 */
#include "slots/flooding/SymbolFloodingFeatureGameSettings.h"

#include <sstream>

#include "platform/IDevice.h"
#include "slots/features/FreeSpinFeatureEndScreen.h"
#include "slots/features/FreeSpinFeatureStartScreen.h"
#include "slots/flooding/SymbolFloodingFeatureGameModule.h"
#include "slots/flooding/SymbolFloodingFeatureGameStartScreen.h"
#include "slots/outcome/evaluation/WinLinesProcessorSettings.h"
#include "slots/outcome/SlotSettings.h"
#include "slots/runtime/SlotContext.h"

namespace velmora {

static const SelectorItemClasses<WinMultiplier, ISlotContext> g_Wins;
static const SelectorItemClasses<std::int32_t, SymbolFloodingSelectionContext> g_Counts;
static const SelectorItemClasses<SlotSymbolSettingId, SymbolFloodingSelectionContext> g_Symbols;

ENGINE_DESCRIBE(SymbolFloodingGameMultiplierCondition) {
  fields.Add("Condition", Condition);
  fields.Add("Value", Value);
}

// Lets a table entry depend on what the ride is to win. Both sides are in percent of the bet, so
// 50 times the bet compares as 5000.
bool SymbolFloodingGameMultiplierCondition::IsTrue(const SymbolFloodingSelectionContext& context,
                                                   const ISelectorState&, int) const {
  return Compare(Condition, static_cast<float>(context.Multiplier.Percent),
                 static_cast<float>(Value.Percent));
}

ENGINE_DESCRIBE(SymbolFloodingFeatureGameSettings) {
  FeatureGameSettings::DescribeTo(fields);
  fields.Add("StartScreenReference", m_StartScreenReference);
  fields.Add("ExtendScreenReference", m_ExtendScreenReference);
  fields.Add("FinishScreenReference", m_FinishScreenReference);
  fields.Add("ScreenComponents", ScreenComponents);
  fields.Add("SymbolSwitchAudioAction", SymbolSwitchAudioAction);
  fields.Add("FullFillAudioAction", FullFillAudioAction);
  fields.Add("FeatureSpins", FeatureSpins);
  fields.Add("TriggerSymbol", TriggerSymbol);
  fields.Add("MinTriggerSymbols", MinTriggerSymbols);
  fields.Add("MultiSymbol", MultiSymbol);
  fields.Add("SymbolsRollCount", SymbolsRollCount);
  fields.Add("MultiplierSelector", MultiplierSelector);
  fields.Add("ConsecutiveGamesSelector", ConsecutiveGamesSelector);
  fields.Add("TriggerSymbolsCountSelector", TriggerSymbolsCountSelector);
  fields.Add("FeatureSymbolSelector", FeatureSymbolSelector);
}

std::shared_ptr<ISlotModule> SymbolFloodingFeatureGameSettings::CreateModule(
    const SlotSettings& slotSettings, std::optional<std::int32_t> seed) const {
  Check(slotSettings);
  return engine::Make<SymbolFloodingFeatureGameModule>(slotSettings, *this, seed);
}

void SymbolFloodingFeatureGameSettings::Check(const SlotSettings& slotSettings) const {
  const auto* lines = slotSettings.Components->GetSettings<WinLinesProcessorSettings>();
  if (!lines || lines->WinLines.empty()) Refuse("FeatureSpins", "needs a slot with pay lines");
  if (MultiplierSelector.GetItems().empty()) Refuse("MultiplierSelector", "is empty");

  const std::vector<std::int32_t> runs = ConsecutiveGamesSelector.GetItems();
  // Refuse must not return here, since minmax needs at least one element.
  if (runs.empty()) Refuse("ConsecutiveGamesSelector", "is empty");
  const auto [fewestRuns, mostRuns] = std::ranges::minmax(runs);
  if (fewestRuns < 1) Refuse("ConsecutiveGamesSelector", "must be at least 1");
  if (FeatureSpins < 2) Refuse("FeatureSpins", "must be at least 2");
  // A single run needs two spins at least, several runs three: 2 spins with runs of {1} pass, with
  // {1, 2} they don't.
  if (FeatureSpins < 3 && mostRuns > 1) {
    Refuse("FeatureSpins", "must be at least 3 where there are several runs");
  }

  const int reels = slotSettings.SlotLayout.Size.x;
  if (slotSettings.GetSymbolIndex(TriggerSymbol) < 0) {
    Refuse("TriggerSymbol", "names no symbol of the slot");
  }
  const std::vector<std::int32_t> triggers = TriggerSymbolsCountSelector.GetItems();
  if (triggers.empty()) Refuse("TriggerSymbolsCountSelector", "is empty");
  if (MinTriggerSymbols < 1) Refuse("MinTriggerSymbols", "must be at least 1");
  // Each reel shows at most one of the drawn triggers. With five reels and a minimum of 3, the
  // table may hold 3, 4 and 5. The emptiness check above has to come first, as min and max need an
  // element.
  if (std::ranges::min(triggers) < MinTriggerSymbols || std::ranges::max(triggers) > reels) {
    Refuse("TriggerSymbolsCountSelector", "must be from MinTriggerSymbols to the number of reels");
  }

  for (const SlotSymbolSettingId& symbol : FeatureSymbolSelector.GetItems()) {
    if (slotSettings.GetSymbolIndex(symbol) < 0) {
      Refuse("FeatureSymbolSelector", "names a symbol that is not the slot's");
    }
    // A flood fills whole reels, so the symbol must pay at the full number of reels.
    if (!symbol->GetBestWinOccurenceWin(reels).IsWin()) {
      Refuse("FeatureSymbolSelector", symbol->Name + " doesn't pay");
    }
  }
  for (const WinMultiplier win : MultiplierSelector.GetItems()) {
    // Every win is tried by itself, since conditions may shut out entries for some wins only. With
    // MultiSymbol each run brings its own symbol, so the longest ride sets how many are needed.
    CheckDraws({win}, MultiSymbol ? mostRuns : 1);
  }
}

// Whatever a ride is to win, the conditions must leave something to draw.
void SymbolFloodingFeatureGameSettings::CheckDraws(const SymbolFloodingSelectionContext& context,
                                                   int symbolCount) const {
  const auto check = [&](const char* table, const auto& drawn) {
    // A draw that finds nothing gives the default value, a zero count or an empty id, which is how
    // a lack shows.
    if (drawn != std::decay_t<decltype(drawn)>()) return;
    Refuse(table, "has too little for a ride that wins " + context.Multiplier.ToText());
  };
  // The fixed seed makes the check give the same answer each time it runs.
  check("ConsecutiveGamesSelector",
        ConsecutiveGamesSelector.GetSelector(1)->SelectRandomItem(context));
  check("TriggerSymbolsCountSelector",
        TriggerSymbolsCountSelector.GetSelector(1)->SelectRandomItem(context));
  const auto symbols = FeatureSymbolSelector.GetSelector(1);
  // While this batch lives, no symbol is drawn twice, so it must be held through the loop. If
  // three are needed and the conditions leave two, the third draw comes back empty and is refused.
  const auto unique = symbols->RequestUniqueSelectionBatch();
  for (int i = 0; i < symbolCount; ++i) {
    check("FeatureSymbolSelector", symbols->SelectRandomItem(context));
  }
}

// Counts triggers anywhere on the grid; their reels don't matter here.
bool SymbolFloodingFeatureGameSettings::IsStartPrototype(const SymbolGrid& prototype) const {
  return std::ranges::count(prototype.Symbols(), TriggerSymbol->SymbolIndex) >= MinTriggerSymbols;
}

void SymbolFloodingFeatureGameSettings::UpLoad() const {
  std::string rows;
  for (const auto& win : MultiplierSelector.Items) {
    // One row for each win, the multiple of the bet, a tab and the weight, in the form that Load
    // reads.
    rows += fmt::format("{}\t{}\n", win->GetItem().Multiplier(), win->Weight());
  }
  Device()->CopyToClipboard(rows);
}

void SymbolFloodingFeatureGameSettings::Load() {
  // The table is built aside and moved in at the end, so a bad row leaves the old wins as they
  // were.
  decltype(MultiplierSelector) wins;
  std::istringstream rows(Device()->ReadClipboard());
  for (std::string row; std::getline(rows, row);) {
    // Rows without exactly one tab, such as blank lines, are passed over; a row that has one must
    // hold two numbers.
    if (std::ranges::count(row, '\t') != 1) continue;
    const auto win = engine::Make<ConditionalWeightedSelectorItem<WinMultiplier, ISlotContext>>();
    std::istringstream fields(row);
    if (!(fields >> win->Item.Percent) || fields.get() != '\t' || !(fields >> win->m_Weight)) {
      throw std::invalid_argument("no whole multiple of the bet with its weight: " + row);
    }
    // The text gives multiples of the bet, the setting holds percent: "50", a tab and "3" become
    // 5000 with weight 3.
    win->Item.Percent *= 100;
    wins.Items.push_back(win);
  }
  if (wins.Items.empty()) throw std::invalid_argument("no row has a win and its weight");
  MultiplierSelector = std::move(wins);
}

std::string SymbolFloodingFeatureGameSettings::GetScreenAsset(ScreenType type,
                                                              const std::string& prefabKey) {
  // An empty key fits this ride; the key of another one gets an empty answer.
  if (!prefabKey.empty() && prefabKey != FeatureGamePrefabKey) return {};
  if (type == SymbolFloodingFeatureGameStartScreen::ID) return m_StartScreenReference.Key();
  // The common start screen of free spins serves for extensions here, as the ride's beginning has
  // a screen of its own.
  if (type == FreeSpinFeatureStartScreen::ID) return m_ExtendScreenReference.Key();
  if (type == FreeSpinFeatureEndScreen::ID) return m_FinishScreenReference.Key();
  return {};
}

}  // namespace velmora
