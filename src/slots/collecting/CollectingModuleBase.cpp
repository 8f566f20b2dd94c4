/*
 * Adds coins to a slot's spins, counts them in the meter and wires the way from a full meter
 * through the game and back to idle. InitializeAsync has to have fetched the services before the
 * first result comes to PostProcessSpinResult, which Setup registers. The transitions and the
 * post-processor ask the same meter, so the spin that fills it is also the one that opens the way
 * to the game.
 */
#include "slots/collecting/CollectingModuleBase.h"

#include "engine/log/Log.h"
#include "framework/services/Locator.h"
#include "slots/collecting/PlayCollectingGameState.h"
#include "slots/runtime/states/IdleSlotState.h"
#include "slots/runtime/states/ProcessWinSlotState.h"
#include "slots/runtime/states/SpinFinishedSlotState.h"

namespace velmora {
namespace {

constexpr const char* kDebugGroup = "Collecting";

}  // namespace

CollectingModuleBase::CollectingModuleBase(const SimpleCollectingGameSettings& settings,
                                           std::shared_ptr<CollectingContextBase> context,
                                           std::optional<std::int32_t> seed)
    : m_Settings(settings),
      m_Context(std::move(context)),
      m_Random(seed),
      m_SymbolCountSelector(settings.CollectingSymbolCounts.GetSelector(seed)),
      m_SymbolBetPromileSelector(settings.SymbolBetValuePromile.GetSelector(seed)) {}

void CollectingModuleBase::RegisterDependencies(IDependencyManager& manager) {
  manager.Register(shared_from_this());
}

engine::Task<> CollectingModuleBase::InitializeAsync(engine::Ref<ISlotContext> context) {
  // Comes first, so that the components initialized below find the meter with its data.
  m_Context->InitUserData(context);
  ILocator& services = context->Services();
  m_WinProcessor = services.Get<IWinProcessor>();
  m_SlotAnimations = services.Get<ISlotAnimationsProvider>();
  for (const auto& component : services.GetAll<ISlotWidgetCollectingModuleComponent>()) {
    component->InitComponent(*this);
  }
  const auto providers = services.GetAll<ICollectingAnimationProvider>();
  if (providers.size() > 1) {
    engine::LogError(
        "There is more than one ICollectingAnimationProvider in the module! Using the first one!");
  }
  if (!providers.empty()) m_CollectingAnimations = providers[0];
  return {};
}

void CollectingModuleBase::Setup(ISlot& slot, SlotStateMachine& machine) {
  m_Slot = slot;
  const auto idle = machine.TryGetState<IdleSlotState>();
  const auto spinFinished = machine.TryGetState<SpinFinishedSlotState>();
  const auto win = machine.TryGetState<ProcessWinSlotState>();
  // A machine that lacks one of these states gets neither the transitions nor the post-processor,
  // so its spins bring no coins.
  if (!idle || !spinFinished || !win) return;

  const auto winLines = engine::Make<WinLinesSlotState>(slot);
  const auto play = engine::Make<PlayCollectingGameState>(slot, *this);
  const auto claim = engine::Make<ClaimCollectingGameState>(slot);

  // Holds this, and the conditions below hold their states by reference, so the module and the
  // states must live as long as the transitions are in use.
  const auto isFull = [this] { return m_Context->IsCollectingFull(); };
  const auto add = [&machine](const auto& from, const auto& to, auto condition) {
    AddWay(machine, from, to, std::move(condition));
  };
  idle->AddDetour(isFull);
  add(idle, play, [=, &idle = *idle] { return isFull() && !idle.Spin(); });  // not after a bet
  // A lost spin has no win to show and goes straight to the game; a won one passes through the win
  // and its lines first.
  add(spinFinished, play, [=, &spin = *spinFinished] { return isFull() && spin.Lose(); });
  // A tap on the way out skips the win, and no more.
  add(win, winLines,
      [=, &win = *win] { return isFull() && (win.Finished() || win.BackActionRequested()); });
  add(winLines, play, [=, &lines = *winLines] { return isFull() && lines.Finished(); });
  add(play, claim, [&play = *play] { return play.Finished(); });
  // The game must have emptied the meter by now, or idle would lead straight back into play.
  add(claim, idle, [&claim = *claim] { return claim.Finished(); });
  slot.RegisterPostProcessor(*this);
}

void CollectingModuleBase::TearDown(ISlot& slot, SlotStateMachine&) {
  slot.UnRegisterPostProcessor(*this);
}

bool CollectingModuleBase::IsBusyWithAnimations() const {
  // An empty reference counts as not busy.
  return std::ranges::any_of(m_BusyAnimators,
                             [](const auto& each) { return each && each->IsAsyncBusy(); });
}

std::shared_ptr<SpinResult> CollectingModuleBase::PostProcessSpinResult(
    std::shared_ptr<SpinResult> result) {
  if (!m_Slot->CanRegisterSpinResultProvider()) return result;  // a feature game makes them
  // Cuts the draw to what still fits: with 48 of 50 collected, a draw of 5 becomes 2. A full meter
  // leaves no room, and the result goes back unchanged.
  const int room = m_Settings.TotalCollectingCount - m_Context->CollectedCount();
  const int count = std::min(m_SymbolCountSelector->SelectRandomItem(), room);
  if (count <= 0) return result;

  const int symbol = m_Settings.CollectingSymbolID->SymbolIndex;
  result->EnsureMinSymbolCount(symbol, count, m_Random, false, true);
  const auto grid =
      std::make_shared<SymbolGrid>(result->grid->Width(), result->grid->Height(), true);
  // Takes over the symbols only; the cell data set on the new grid here is that of the coins.
  for (const SymbolCoordinates cell : grid->GetAllSymbolCoordinates()) {
    grid->SetSymbol(cell, result->grid->GetSymbol(cell));
  }
  std::vector<SymbolValue> values;
  // Goes by the symbols on the grid, not by count, so a coin symbol that lay there before gets a
  // value too. Each value is drawn once and used for both the meter and the cell, which keeps the
  // two in agreement.
  for (const SymbolCoordinates cell : grid->GetSymbolCoordinates(symbol)) {
    values.push_back({DrawSymbolValue(), cell});
    grid->SetSymbolData(cell, values.back().CurrencyValue);
  }
  // Evaluated anew, so that the returned result belongs to the grid with the coin values. The
  // meter is filled only afterwards: if the evaluation throws, no coins are counted.
  std::shared_ptr<SpinResult> withCoins = m_WinProcessor->ProcessWinnings(grid);
  m_Context->AddCollectedSymbolValues(values);
  // Asked after the coins are in, so it holds for the very spin that fills the meter.
  if (m_Context->IsCollectingFull()) {
    m_SlotAnimations->SetResultAnimationType(WinLinesAnimationType::SingleIteration);
  }
  return withCoins;
}

CurrencyValue CollectingModuleBase::DrawSymbolValue() {
  const CurrencyValue bet = m_Slot->Data().CurrentBet();
  const int promille = m_SymbolBetPromileSelector->SelectRandomItem();
  // A bet of 250 at 40 per mille makes a coin of 10. A bet of 10 would give less than one unit, so
  // the minimum of 1 keeps a coin from being worth nothing.
  return {bet.Currency, std::max<std::int64_t>(1, ScaleAmount(bet.Value, promille, 1000))};
}

void CollectingModuleBase::DebugFill(int count) {
  // Adds coins one by one in the same way as a spin does, so listeners hear of each; they lie on
  // no cell. A meter that holds count or more stays as it is.
  while (m_Context->CollectedCount() < count) {
    m_Context->AddCollectedSymbolValues({{DrawSymbolValue(), SymbolCoordinates::None}});
  }
}

void CollectingModuleBase::RegisterDebugCommands(IDebugService& debugService) {
  // Cleared first, so that registering again starts from an empty group.
  debugService.RemoveGroup(kDebugGroup);
  const auto add = [&](const char* name, std::function<void()> action) {
    debugService.RegisterGenericKey(kDebugGroup, name, std::move(action));
  };
  add("ResetCollecting", [this] { m_Context->ResetCollectedCount(); });
  add("FillCollecting", [this] { DebugFill(m_Settings.TotalCollectingCount); });
  add("Full - 1", [this] { DebugFill(m_Settings.TotalCollectingCount - 1); });
}

void CollectingModuleBase::UnregisterDebugCommands(IDebugService& debugService) {
  debugService.RemoveGroup(kDebugGroup);
}

}  // namespace velmora
