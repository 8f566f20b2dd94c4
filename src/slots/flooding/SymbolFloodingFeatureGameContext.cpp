/*
 * Keeps the state of one ride from its promise to its end. BeginNewGame resets everything and
 * hands out a stop token, FillPrototypes takes the finished spins, and from then on Result and the
 * base class serve them. Until that happens ComingWin answers with the win that was promised. Each
 * activation or extension moves on to the next run, which selects the symbol that joins the flood.
 */
#include "slots/flooding/SymbolFloodingFeatureGameContext.h"

#include "engine/log/LogFailure.h"
#include "slots/outcome/WasSelectedRecentlySelectionCondition.h"

namespace velmora {

std::stop_token SymbolFloodingFeatureGameContext::BeginNewGame(
    std::vector<SlotSymbolSettingId> featureSymbols, const CurrencyValue& currentBet,
    WinMultiplier startWin, WinMultiplier rideWin, std::int32_t seed) {
  // The old maker must be stopped before its source is replaced; afterwards this object could no
  // longer reach it.
  m_Making.request_stop();
  m_Making = {};
  FreeSpinsFeatureGameContext::NewFeatureGame({}, currentBet);
  FeatureSymbols = std::move(featureSymbols);
  m_Results.clear();
  m_Ready = false;
  m_StartWin = startWin;
  m_RideWin = rideWin;
  // ActivateFeatureGame adds one, so the first run has index 0.
  m_CurrentFeatureRun = -1;
  m_Seed = seed;
  m_Random = SeedRandom(seed);
  return m_Making.get_token();
}

void SymbolFloodingFeatureGameContext::FillPrototypes(
    std::vector<SymbolFloodingPrototype> featureRide) {
  m_Results = std::move(featureRide);
  m_Ready = true;
  std::vector<RideSpin> spins;
  // Starts with the win of the triggering spin, so the logged sum covers the whole ride.
  WinMultiplier win = m_StartWin;
  for (const SymbolFloodingPrototype& each : m_Results) {
    spins.push_back({each.ToResult(), each.Trigger});
    win += spins.back().result->TotalWinMultiplier();
  }
  engine::LogInfo("Feature Games ({}) = {} win {} start: {}", m_Seed, spins.size(), win.ToText(),
                  m_StartWin.ToText());
  SetPrototypes(std::move(spins));
}

const SymbolFloodingPrototype* SymbolFloodingFeatureGameContext::Result() const {
  // The spin number is one ahead of the index: with ten results, spin 1 reads the first, while 0
  // and 11 give null.
  const int index = CurrentSpin() - 1;
  return index >= 0 && index < std::ssize(m_Results) ? &m_Results[index] : nullptr;
}

SlotSymbolSettingId SymbolFloodingFeatureGameContext::GetCurrentFeatureSymbol() const {
  const int run = m_CurrentFeatureRun;
  // A run beyond the list brings no symbol; with one symbol and two runs, the second gets an empty
  // id, and ActivateSymbol then emits nothing.
  return run >= 0 && run < std::ssize(FeatureSymbols) ? FeatureSymbols[run] : SlotSymbolSettingId();
}

void SymbolFloodingFeatureGameContext::ActivateSymbol() {
  const SlotSymbolSettingId symbol = GetCurrentFeatureSymbol();
  if (!symbol.IsValid()) return;
  engine::LogFailure([&] { OnFeatureSymbolActivation.Emit(symbol, *this); },
                     "A listener of a feature game fails");
}

std::vector<SlotSymbolSettingId> SymbolFloodingFeatureGameContext::CreateFeatureSymbolPickup(
    const SlotSymbolSettingId& symbol, const ISlotContext& slotContext) {
  if (!symbol.IsValid()) return {};
  // All items share this condition with a history of one, so that no symbol is drawn twice in a
  // row. Equal weights ignore those of the settings, as the roll is only for show.
  const auto notTwice = engine::Make<WasSelectedRecentlySelectionCondition>();
  notTwice->HistoryLenght = 1;
  WeightedSelectorSetup<SlotSymbolSettingId, ISlotContext> setup;
  for (const SlotSymbolSettingId& each : Settings.FeatureSymbolSelector.GetItems()) {
    const auto item =
        engine::Make<ConditionalWeightedSelectorItem<SlotSymbolSettingId, ISlotContext>>();
    item->Item = each;
    item->m_Weight = 1;
    item->m_Condition = notTwice;
    setup.Items.push_back(item);
  }
  const auto selector = setup.GetSelector(m_Random.Next());
  std::vector<SlotSymbolSettingId> roll;
  // Starts at 1 to leave room for the chosen symbol: a count of 8 draws seven and appends it.
  for (int i = 1; i < Settings.SymbolsRollCount; ++i) {
    roll.push_back(selector->SelectRandomItem(slotContext));
  }
  roll.push_back(symbol);
  return roll;
}

void SymbolFloodingFeatureGameContext::ActivateFeatureGame() {
  FreeSpinsFeatureGameContext::ActivateFeatureGame();
  ++m_CurrentFeatureRun;
}

void SymbolFloodingFeatureGameContext::Extend() {
  FreeSpinsFeatureGameContext::Extend();
  ++m_CurrentFeatureRun;
}

CurrencyValue SymbolFloodingFeatureGameContext::ComingWin(const CurrencyValue& bet) const {
  return m_Ready ? FreeSpinsFeatureGameContext::ComingWin(bet) : bet * m_RideWin;
}

void SymbolFloodingFeatureGameContext::DropRest() {
  m_Making.request_stop();
  // Without this, ComingWin would go on promising the drawn win of a ride that is dropped.
  m_Ready = true;
  FreeSpinsFeatureGameContext::DropRest();
}

void SymbolFloodingFeatureGameContext::Deactivate() {
  m_Making.request_stop();
  m_Ready = true;
  FreeSpinsFeatureGameContext::Deactivate();
}

}  // namespace velmora
