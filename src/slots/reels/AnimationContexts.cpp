#include "slots/reels/AnimationContexts.h"

#include <algorithm>

#include "engine/data/EnumNames.h"

namespace velmora {

void ReelSpinPhasesTracker::SetPhase(SpinPhase phase) {
  if (m_PreviousPhases.insert(phase).second) m_Current = phase;
}

SymbolSlotAnimationContext::SymbolSlotAnimationContext(const SlotAnimationContext& slot,
                                                       SymbolCoordinates cell,
                                                       std::shared_ptr<const SpinResult> result,
                                                       const WinDefinition* active, bool withSound,
                                                       SpinPhase phase)
    : SlotSpinAnimationContext(slot, phase),
      coordinates(cell),
      result(std::move(result)),
      activeWinDefinition(active),
      withSound(withSound) {
  if (!this->result) return;
  for (const WinDefinition& definition : this->result->winDefinitions) {
    if (definition.winningSymbols.Contains(cell)) winDefinitions.push_back(&definition);
  }
}

WinMultiplier SymbolSlotAnimationContext::MaxWinModificator() const {
  if (winDefinitions.empty()) return WinMultiplier::ONE;
  return std::ranges::max(winDefinitions, {}, &WinDefinition::winModificator)->winModificator;
}

WinMultiplier SymbolSlotAnimationContext::WinModificator() const {
  const bool isOneWin = activeWinDefinition && !showsAllWins;
  return isOneWin ? activeWinDefinition->winModificator : MaxWinModificator();
}

std::string SymbolSlotAnimationContext::ToText() const {
  return fmt::format(
      "Context: SymbolSlotAnimationContext\nAnimationPhase: {}\nSpinPhase {}\nSpeedMultiplier {}\n"
      "AutoSpin: {}MaxWinModificator: {}",
      engine::EnumName(animationPhase), engine::EnumName(spinPhase), speedMultiplier, autoSpin,
      MaxWinModificator().ToText());
}

}  // namespace velmora
