#include "slots/presentation/symbols/SimpleSlotSymbolAnimationProvider.h"

#include "framework/animation/ParallelAnimationCommand.h"
#include "framework/animation/PlayAudioActionAnimationCommand.h"
#include "framework/animation/SequenceAnimationCommand.h"
#include "slots/reels/SimpleSlotWidget.h"

namespace velmora {

using engine::Make;
using Command = std::shared_ptr<AnimationCommand>;

Command SimpleSlotSymbolAnimationProvider::GetSymbolTask(
    const SymbolSlotAnimationContext& context) const {
  const auto symbol = m_Presentation->setup.SlotWidget->GetSymbolWidget(context.coordinates);
  return symbol ? symbol->GetAnimationTask(context) : nullptr;
}

Command SimpleSlotSymbolAnimationProvider::GetSymbolEvaluationCommand(
    const SlotAnimationContext& context, const Result& result, Sounds sounds,
    const SymbolCoordinatesSet* highlighted) const {
  AnimationCommands tasks;
  for (const SymbolCoordinates cell : result->grid->GetAllSymbolCoordinates()) {
    const bool isHighlighted = highlighted && highlighted->Contains(cell);
    SymbolSlotAnimationContext symbol(context, cell,
                                      !highlighted || isHighlighted ? result : nullptr);
    symbol.isHighlighted = isHighlighted;
    tasks.push_back(GetSymbolTask(symbol));
  }
  if (sounds == Sounds::On) {
    tasks.push_back(Make<PlayAudioActionAnimationCommand>(
        m_Presentation->setup.SlotSoundSetup.PreWinSounds.GetAudioAction(
            m_Presentation->WinTypeOf(*result), result->winMultiplier)));
  }
  return Together(std::move(tasks));
}

Command SimpleSlotSymbolAnimationProvider::CreateWinLineSymbolsAnimationTask(
    const SlotAnimationContext& context, const Result& result, const WinDefinition& win,
    bool withSound) const {
  AnimationCommands tasks;
  for (const SymbolCoordinates cell : win.winningSymbols) {
    tasks.push_back(GetSymbolTask({context, cell, result, &win, withSound}));
  }
  if (m_Presentation->winLines.WinLineSymbolsAnimationType == WinLineAnimationType::Parallel) {
    return Together(std::move(tasks));
  }
  const auto sequence = Make<SequenceAnimationCommand>(std::move(tasks));
  sequence->OnForceCompleteEarlyOut();
  return sequence;
}

Command SimpleSlotSymbolAnimationProvider::CreateWinSymbolsWinAnimationTask(
    const SlotAnimationContext& context, const Result& result) const {
  std::map<SymbolCoordinates, const WinDefinition*> longestWins;
  for (const WinDefinition& win : result->winDefinitions) {
    for (const SymbolCoordinates cell : win.winningSymbols) {
      const WinDefinition*& longest = longestWins[cell];
      if (!longest || win.winningSymbols.size() > longest->winningSymbols.size()) longest = &win;
    }
  }
  AnimationCommands tasks;
  for (const auto& [cell, win] : longestWins) {
    SymbolSlotAnimationContext symbol(context, cell, result, win);
    symbol.showsAllWins = true;
    tasks.push_back(GetSymbolTask(symbol));
  }
  return Together(std::move(tasks));
}

}  // namespace velmora
