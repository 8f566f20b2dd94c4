#include "slots/flooding/SymbolFloodingFeatureRideGenerator.h"

#include "engine/task/Waits.h"
#include "framework/services/Locator.h"
#include "slots/features/buying/FeatureGamePurchase.h"
#include "slots/outcome/SlotSettings.h"

namespace velmora {
namespace {

constexpr int kRandomGrids = 25;  // that are tried when the spin's own can't bring the ride

}  // namespace

void SymbolFloodingFeatureRideGenerator::Initialize(engine::Ref<ISlotContext> context) {
  m_WinProcessor = context->Services().Get<IWinProcessor>();
  m_SlotContext = std::move(context);
}

std::shared_ptr<SpinResult> SymbolFloodingFeatureRideGenerator::GenerateFeatureRide(
    std::shared_ptr<SpinResult> spin, std::optional<std::int32_t> seed) {
  const SymbolFloodingFeatureGameSettings& settings = m_FeatureGameContext.Settings;
  const std::int32_t rideSeed = seed ? *seed : m_Random.Next();
  SeedRandom random(rideSeed);
  const WinMultiplier finalWin =
      settings.MultiplierSelector.GetSelector(random.Next())->SelectRandomItem(*m_SlotContext);
  const SelectionContext context{finalWin};
  const int triggerSymbols =
      settings.TriggerSymbolsCountSelector.GetSelector(random.Next())->SelectRandomItem(context);
  std::shared_ptr<SpinResult> trigger = CreateTrigger(*spin, random, triggerSymbols, finalWin);
  if (!trigger) {
    engine::LogError("Failed to create trigger prototype");
    return spin;
  }

  FloodingRidePlan plan{
      .win = std::max(finalWin - trigger->winMultiplier, WinMultiplier::ZERO),
      .spinsPerRun = settings.FeatureSpins,
  };
  std::vector<SlotSymbolSettingId> symbols =
      SelectConsecutiveGames(random.Next(), context, plan.runs);
  for (const auto& symbol : symbols) plan.symbols.push_back(symbol->SymbolIndex);
  plan.seed = random.Next();
  std::stop_token stop = m_FeatureGameContext.BeginNewGame(
      std::move(symbols), m_SlotContext->CurrentBet(), trigger->winMultiplier, plan.win, rideSeed);
  engine::LogInfo("Feature Games {} ({})", finalWin.ToText(), rideSeed);
  Forget(MakeRide(*this,
                  std::make_shared<FloodingRideBuilder>(settings, m_Settings, std::move(plan)),
                  std::move(stop), rideSeed));
  return trigger;
}

std::shared_ptr<SpinResult> SymbolFloodingFeatureRideGenerator::CreateTrigger(
    const SpinResult& spin, IRandom& random, int count, WinMultiplier finalWin) {
  const FloodingTriggers triggers(m_FeatureGameContext.Settings, m_Settings);
  SeedRandom first(random.Next());
  if (auto trigger = triggers.TryCreate(first, spin, count, finalWin, *m_WinProcessor)) {
    return trigger;
  }
  for (int i = 0; i < kRandomGrids; ++i) {
    RandomPrototypeGenerator grids(m_Settings.GridRules(), random.Next());
    const auto other = m_WinProcessor->ProcessWinnings(grids.GetPrototype(1.0f));
    SeedRandom next(random.Next());
    if (auto trigger = triggers.TryCreate(next, *other, count, finalWin, *m_WinProcessor)) {
      return trigger;
    }
  }
  return nullptr;
}

std::vector<SlotSymbolSettingId> SymbolFloodingFeatureRideGenerator::SelectConsecutiveGames(
    std::int32_t seed, const SelectionContext& context, int& runs) const {
  const SymbolFloodingFeatureGameSettings& settings = m_FeatureGameContext.Settings;
  runs = settings.ConsecutiveGamesSelector.GetSelector(seed)->SelectRandomItem(context);
  const auto selector = settings.FeatureSymbolSelector.GetSelector(seed);
  const auto unique = selector->RequestUniqueSelectionBatch();
  std::vector<SlotSymbolSettingId> symbols(settings.MultiSymbol ? runs : 1);
  for (SlotSymbolSettingId& symbol : symbols) symbol = selector->SelectRandomItem(context);
  return symbols;
}

engine::Task<> SymbolFloodingFeatureRideGenerator::MakeRide(
    engine::Ref<SymbolFloodingFeatureRideGenerator> generator,
    std::shared_ptr<FloodingRideBuilder> builder, std::stop_token stop, std::int32_t seed) {
  std::vector<SymbolFloodingPrototype> ride;
  try {
    ride = co_await engine::RunOnPool([builder, stop] { return builder->Build(stop); });
  } catch (const std::exception& error) {
    engine::LogError("The ride of seed {} can't be made: {}", seed, error.what());
  }
  if (generator && !stop.stop_requested()) generator->OnRide(std::move(ride));
}

void SymbolFloodingFeatureRideGenerator::OnRide(std::vector<SymbolFloodingPrototype> ride) {
  m_FeatureGameContext.FillPrototypes(std::move(ride));
  // Unless the spin that was to bring it has failed.
  if (!m_FeatureGameContext.GameActive() && !m_FeatureGameContext.ShouldTrigger()) return;
  m_SlotContext->Win().SetComingWin(
      m_FeatureGameContext.ComingWin(m_FeatureGameContext.FreeSpins()->BetValue()));
  if (m_FeatureGameContext.GetCurrentFeaturePrototype()) return;
  // Only that of this game holds a price.
  for (const auto& purchase : m_SlotContext->Services().GetAll<FeatureGamePurchase>()) {
    purchase->GiveBack();
  }
}

}  // namespace velmora
