/*
 * Forces the grid of a spin by standing in as a post-processor. Spin stores a function that makes
 * the grid, registers this object and publishes SPIN. When the slot decides the spin,
 * PostProcessSpinResult swaps the drawn result for one worked out from that grid. The debug
 * buttons all end in Spin or AddFreeSpins.
 */
#include "slots/runtime/SlotDebugSpins.h"

#include "engine/task/Waits.h"
#include "framework/services/Locator.h"
#include "slots/runtime/SimpleSlot.h"
#include "slots/runtime/SlotChannels.h"

namespace velmora {
namespace {

constexpr const char* kSpinGroup = "DEBUG\nSPIN";
constexpr const char* kSymbolGroup = "Exact\nSymbol";
constexpr std::size_t kMostWins = 100;  // of longer lists some of each size
constexpr int kFreeSpins = 5;

}  // namespace

SlotDebugSpins::SlotDebugSpins(SimpleSlot& slot, const SlotSettings& settings)
    : m_Slot(slot), m_SlotSettings(settings) {}

void SlotDebugSpins::Initialize(engine::Ref<IContext> context) {
  m_Messages = context->Services().Get<MessageBroker>();
}

void SlotDebugSpins::Spin(std::function<std::shared_ptr<SymbolGrid>()> makeGrid) {
  // A stored function means that this object is registered already. A second request before the
  // spin only replaces the grid, and the last one counts.
  if (!m_MakeGrid) m_Slot->RegisterPostProcessor(*this);
  m_MakeGrid = std::move(makeGrid);
  // Published last, so the grid is in place even if the spin is decided during this call.
  m_Messages->Publish(SlotChannelChannelId::Input::SPIN);
}

void SlotDebugSpins::SpinWin(WinMultiplier win) {
  Spin([this, win] { return m_Slot->Seats().prototypeProvider->GetPrototype(win); });
}

void SlotDebugSpins::SpinExactSymbol(const SlotSymbolSettings& symbol, int count) {
  Spin([this, index = symbol.SymbolIndex, count] {
    // Starts from a grid without a win, so that the columns left alone add none of their own.
    auto grid = m_Slot->Seats().prototypeProvider->GetPrototype(WinMultiplier::ZERO);
    // Whole columns are filled from the left: a count of 3 on a grid 5 wide fills columns 0 to 2,
    // and a count of 7 stops at 5.
    for (int x = 0; x < std::min(count, grid->Width()); ++x) {
      for (int y = 0; y < grid->Height(); ++y) grid->SetSymbol({x, y}, index);
    }
    return grid;
  });
}

void SlotDebugSpins::SpinGrid(const SymbolGrid& grid) {
  Spin([grid] { return std::make_shared<SymbolGrid>(grid); });
}

void SlotDebugSpins::AddFreeSpins(int count) {
  if (m_FreeSpins && m_FreeSpins->IsActive()) return;
  // The bet is fixed now and holds for all these spins.
  m_FreeSpins = engine::Make<FreeSpinSource>(count, m_Slot->Data().CurrentBet());
  m_Slot->AddFreeSpinSource(*m_FreeSpins);
}

std::shared_ptr<SpinResult> SlotDebugSpins::PostProcessSpinResult(
    std::shared_ptr<SpinResult> result) {
  m_Slot->UnRegisterPostProcessor(*this);
  // Emptying the function makes the grid count for one spin. A call without one passes the result
  // on unchanged.
  const auto makeGrid = std::exchange(m_MakeGrid, nullptr);
  return makeGrid ? m_Slot->Seats().winProcessor->ProcessWinnings(makeGrid()) : result;
}

engine::Task<> SlotDebugSpins::SpinAllSymbols() {
  for (const SlotSymbolSettings* symbol : m_SlotSettings.GridRules().symbols) {
    for (const SymbolOccurence& occurence : symbol->Occurences) {
      SpinExactSymbol(*symbol, occurence.Count);
      // Leaves each spin time to play out before the next request.
      co_await engine::Delay(15);
      if (IsDestroyed()) co_return;  // the slot was left
    }
  }
}

void SlotDebugSpins::RegisterDebugCommands(IDebugService& debugService) {
  const auto& wins = m_Slot->Seats().winListProvider->GetWinList();
  // 250 wins give a step of 12 and so 21 buttons, for the indices 0 to 240; up to 100 wins get a
  // button each.
  const std::size_t step = wins.size() > kMostWins ? wins.size() / 20 : 1;
  for (std::size_t i = 0; i < wins.size(); i += step) {
    debugService.RegisterGenericKey(kSpinGroup, wins[i].ToText("0.00"),
                                    [this, win = wins[i]] { SpinWin(win); });
  }
  debugService.RegisterGenericKey(kSpinGroup, "Free spins", [this] { AddFreeSpins(kFreeSpins); });
  for (const SlotSymbolSettings* symbol : m_SlotSettings.GridRules().symbols) {
    for (const SymbolOccurence& occurence : symbol->Occurences) {
      const int count = occurence.Count;
      debugService.RegisterGenericKey(kSymbolGroup, fmt::format("{}\n{}", symbol->GetName(), count),
                                      [this, symbol, count] { SpinExactSymbol(*symbol, count); });
    }
  }
  debugService.RegisterGenericKey(kSymbolGroup, "AllSymbols",
                                  [this] { engine::Forget(SpinAllSymbols()); });
}

void SlotDebugSpins::UnregisterDebugCommands(IDebugService& debugService) {
  // Removal goes by group name, so a button registered under another group would stay behind.
  debugService.RemoveGroup(kSpinGroup);
  debugService.RemoveGroup(kSymbolGroup);
}

}  // namespace velmora
