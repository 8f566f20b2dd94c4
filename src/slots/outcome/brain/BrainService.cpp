#include "slots/outcome/brain/BrainService.h"

#include "engine/log/Log.h"
#include "framework/random/ListExtensions.h"
#include "framework/services/Locator.h"
#include "slots/outcome/GeneralSlotSettings.h"
#include "slots/outcome/SlotSettings.h"

namespace velmora {
namespace {

// Shared by the services of all slots.
struct BrainState {
  BrainArchetypeID current;
  BrainArchetypeID debugForced;
  std::vector<BrainArchetypeID> ride;  // the last entry is the next spin's
};

BrainState& State() {
  static BrainState state;
  return state;
}

constexpr const char* kDebugGroup = "Brains";

bool IsSet(const BrainArchetypeID& archetype) { return !archetype.GetID().IsEmpty(); }

}  // namespace

void BrainService::Initialize(engine::Ref<IContext> context) {
  m_CurrencyService = context->Services().Get<ICurrencyBalances>();
  m_ConversionService = context->Services().Get<ICurrencyConversionService>();
  m_LevelProgressService = context->Services().Get<ILevelProgress>();
  m_CoinID = context->Settings().Get<CurrencySettingsCollection>()->CoinID;
  m_BrainCollection = context->Settings().Get<BrainSettingsCollection>();
  m_BrainIntervalsCollection = context->Settings().Get<BrainIntervalsSettingsCollection>();
  m_BrainIntervalSettings = m_SlotSettings.GetBrainIntervalSettingsID().GetSettings();
  engine::LogInfo("PICKED BRAIN INTERVAL SETTING: {}", m_BrainIntervalSettings->GetName());
  RefreshCurrentBrain();
}

const BrainArchetypeID& BrainService::CurrentBrainID() { return State().current; }

void BrainService::OnPrepareSpin() {
  RefreshCurrentBrain();
  BrainState& state = State();
  if (!state.ride.empty()) state.current = PopLast(state.ride);
}

void BrainService::RefreshCurrentBrain() {
  BrainState& state = State();
  if (IsSet(state.debugForced)) {
    state.current = state.debugForced;
    return;
  }
  if (IsSet(state.current) && !state.ride.empty()) return;
  const BrainIntervalsSettingsCollection& intervals = *m_BrainIntervalsCollection;
  if (intervals.ForcedBrainUntilLevel >= m_LevelProgressService->GetLevel()) {
    state.current = intervals.ForcedBrainID;
    return;
  }
  state.ride.clear();
  for (const BrainCountRange& range : GetActiveBrainIntervalConfig().BrainCounts) {
    const int count = m_Random.Range(range.Range.x, range.Range.y + 1);
    state.ride.insert(state.ride.end(), std::max(count, 0), range.BrainID);
  }
  state.ride = Shuffle(state.ride);
  // A ride may come out empty; the spin needs an archetype all the same.
  state.current = state.ride.empty() ? intervals.ForcedBrainID : state.ride.back();
}

const BrainIntervalConfig& BrainService::GetActiveBrainIntervalConfig(
    std::optional<std::int64_t> coinsAmount) const {
  const std::vector<BrainIntervalConfig>& configs = m_BrainIntervalSettings->BrainIntervals;
  if (configs.empty()) {
    throw std::runtime_error(m_BrainIntervalSettings->GetName() + ": BrainIntervals: is empty");
  }
  const std::int64_t balance = coinsAmount ? *coinsAmount : m_CurrencyService->GetValue(m_CoinID);
  const auto holds = [&](const BrainIntervalConfig& config) {
    return m_LevelProgressService->GetLevel() >= config.LevelFrom &&
           balance >= m_ConversionService->GetValue(config.UserCurrencyFrom, -1).Value();
  };
  std::size_t active = 0;
  while (active + 1 < configs.size() && holds(configs[active + 1])) ++active;
  return configs[active];
}

void BrainService::Debug_SetBrain(const BrainSettings& brain) {
  State().debugForced = brain.BrainID;
  State().ride.clear();
  RefreshCurrentBrain();
}

void BrainService::Debug_ClearDebugBrain() {
  State() = {};
  RefreshCurrentBrain();
}

void BrainService::RegisterDebugCommands(IDebugService& debugService) {
  for (const BrainSettings* brain : m_BrainCollection->GetAll()) {
    debugService.RegisterGenericKey(kDebugGroup, "Set Brain" + brain->GetName(),
                                    [this, brain] { Debug_SetBrain(*brain); });
  }
  debugService.RegisterGenericKey(kDebugGroup, "Clear\nDebug\nBrain",
                                  [this] { Debug_ClearDebugBrain(); });
}

void BrainService::UnregisterDebugCommands(IDebugService& debugService) {
  debugService.RemoveGroup(kDebugGroup);
}

void BrainService::Reset(std::int32_t seed) {
  State() = {};
  SeedRandom::SeedFreshSeeds(seed);
}

}  // namespace velmora
