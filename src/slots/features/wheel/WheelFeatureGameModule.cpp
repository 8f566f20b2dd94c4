#include "slots/features/wheel/WheelFeatureGameModule.h"

#include "framework/random/ListExtensions.h"
#include "framework/services/Locator.h"
#include "slots/features/wheel/ShowWheelFeatureGameState.h"
#include "slots/outcome/SlotSettings.h"
#include "slots/runtime/states/IdleSlotState.h"
#include "slots/runtime/states/ProcessWinSlotState.h"
#include "slots/runtime/states/SpinFinishedSlotState.h"

namespace velmora {

using engine::Make;

WheelFeatureGameModule::WheelFeatureGameModule(const WheelFeatureGameSettings& settings,
                                               const SlotSettings& slotSettings,
                                               std::optional<std::int32_t> seed)
    : WheelFeatureGameModule(Make<WheelFeatureGameContext>(settings, seed), slotSettings, seed) {}

WheelFeatureGameModule::WheelFeatureGameModule(std::shared_ptr<WheelFeatureGameContext> wheel,
                                               const SlotSettings& slotSettings,
                                               std::optional<std::int32_t> seed)
    : FeatureSlotModule(wheel->Settings, wheel, seed),
      m_Wheel(std::move(wheel)),
      m_Random(seed),
      m_StartPrototypeSelector(m_Random.Next()) {
  const WheelFeatureGameSettings& settings = m_Wheel->Settings;
  for (std::size_t i = 0; i < settings.PrototypeMaskWheelConfigs.size(); ++i) {
    m_StartPrototypeSelector.Add(static_cast<int>(i),
                                 settings.PrototypeMaskWheelConfigs[i].m_Weight);
  }
  m_StartPrototypeSelector.Build();
  if (settings.NonWinningTriggerSymbolCount.GetWeightSum() > 0) {
    m_NonWinningSymbolCountRandomizer =
        settings.NonWinningTriggerSymbolCount.GetSelector(m_Random.Next());
  }
  for (const SlotSymbolSettings* symbol : slotSettings.Symbols->GetAll()) {
    const bool isTrigger = std::ranges::any_of(settings.TriggerSymbols, [&](const auto& trigger) {
      return trigger->SymbolIndex == symbol->SymbolIndex;
    });
    if (symbol->SymbolType == SymbolType::Classic && !isTrigger) {
      m_OrdinarySymbols.push_back(symbol->SymbolIndex);
    }
  }
}

engine::Task<> WheelFeatureGameModule::InitializeAsync(engine::Ref<ISlotContext> context) {
  m_SlotContext = context;
  m_WinProcessor = context->Services().Get<IWinProcessor>();
  return FeatureSlotModule::InitializeAsync(context);
}

void WheelFeatureGameModule::Setup(ISlot& slot, SlotStateMachine& machine) {
  FeatureSlotModule::Setup(slot, machine);
  const auto idle = machine.TryGetState<IdleSlotState>();
  const auto spinFinished = machine.TryGetState<SpinFinishedSlotState>();
  const auto slotWin = machine.TryGetState<ProcessWinSlotState>();
  if (!idle || !spinFinished || !slotWin) return;

  WheelFeatureGameContext& wheel = *m_Wheel;
  const auto startLines = Make<FeatureStartWinlinesSlotState>(slot);
  const auto show = Make<ShowWheelFeatureGameState>(slot, wheel);
  const auto claim = Make<FeatureGameFinishClaimState>(slot, wheel);

  const auto isBrought = [&wheel] { return wheel.ShouldTrigger(); };
  const auto add = [&machine](const auto& from, const auto& to, auto condition) {
    AddWay(machine, from, to, std::move(condition));
  };
  add(spinFinished, show, [=, &spin = *spinFinished] { return isBrought() && spin.Lose(); });
  // A tap on the way out skips the win, and no more.
  add(slotWin, startLines, [=, &win = *slotWin] {
    return isBrought() && (win.Finished() || win.BackActionRequested());
  });
  add(startLines, show, [=, &lines = *startLines] { return isBrought() && lines.Finished(); });
  add(show, claim, [&show = *show] { return show.Finished(); });
  add(claim, idle, [&claim = *claim] { return claim.Finished(); });

  GoOnFromIdle(machine, show, [=, &wheel] { return isBrought() || wheel.GameActive(); });
}

std::shared_ptr<SpinResult> WheelFeatureGameModule::GetSpinResult() {
  const WheelMaskSymbolGridConfig& start =
      m_Wheel->Settings.PrototypeMaskWheelConfigs[m_StartPrototypeSelector.SelectRandomItem()];
  auto trigger = SetupFeatureStartPrototype(*GetFeatureStartSpinResult(), start.Mask);
  m_Wheel->StartFeatureGame(start.SpinCount, m_SlotContext);
  GetAnimationProvider().SetResultAnimationType(WinLinesAnimationType::SingleIteration);
  return trigger;
}

std::shared_ptr<SpinResult> WheelFeatureGameModule::SetupFeatureStartPrototype(
    const SpinResult& spin, const SymbolGridMask& figure) {
  const SlotSymbolSettingId symbol = SelectRandom(m_Wheel->Settings.TriggerSymbols, &m_Random);
  for (const SymbolCoordinates cell : spin.grid->GetSymbolCoordinates(symbol->SymbolIndex)) {
    spin.grid->SetSymbol(cell, SelectRandom(m_OrdinarySymbols, &m_Random));
  }
  figure.SetSymbol(*spin.grid, symbol->SymbolIndex);
  std::shared_ptr<SpinResult> trigger = m_WinProcessor->ProcessWinnings(spin.grid);
  figure.EnsureExistingWinDefinition(*trigger, *symbol.operator->());
  return trigger;
}

std::shared_ptr<SpinResult> WheelFeatureGameModule::PostProcessSpinResult(
    std::shared_ptr<SpinResult> result) {
  if (!m_NonWinningSymbolCountRandomizer || m_Wheel->IsDrawn()) return result;
  const int count = m_NonWinningSymbolCountRandomizer->SelectRandomItem();
  if (count <= 0) return result;
  const SlotSymbolSettingId symbol = SelectRandom(m_Wheel->Settings.TriggerSymbols, &m_Random);
  result->EnsureMinSymbolCount(symbol->SymbolIndex, count, m_Random, true, true);
  return m_WinProcessor->ProcessWinnings(result->grid);
}

}  // namespace velmora
