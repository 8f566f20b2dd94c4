#include "slots/presentation/wins/WinStateSimpleSlotAnimationProvider.h"

#include "framework/animation/CallbackCommand.h"
#include "framework/animation/ParallelAnimationCommand.h"
#include "framework/animation/SequenceAnimationCommand.h"

namespace velmora {

using engine::Make;
using Command = std::shared_ptr<AnimationCommand>;

Command WinStateSimpleSlotAnimationProvider::ConstructWinCommand(
    const SlotAnimationContext& context, OptionalCommands optional,
    std::shared_ptr<const SpinResult> result) const {
  if (!result) result = m_Presentation->Spin().Result();
  return InTurn({
      m_Order.GetSymbolsSortingOrderCommand(*result),
      optional.PreWinAnimationCommand,
      Together({GetWinMainAnimationCommand(context, result), optional.OptionalWinAnimationCommand}),
      optional.PostWinAnimationCommand,
      Make<CallbackCommand>(*this,
                            [this] { m_Presentation->slotContext->Win().ProcessCurrentWin(); }),
  });
}

Command WinStateSimpleSlotAnimationProvider::GetWinMainAnimationCommand(
    const SlotAnimationContext& context, const std::shared_ptr<const SpinResult>& result) const {
  return Together({m_Symbols.GetSymbolEvaluationCommand(context, result),
                   ShowsAllLines(context) ? m_Lines.ShowAllLinesAtOnceCommand(*result) : nullptr});
}

bool WinStateSimpleSlotAnimationProvider::ShowsAllLines(const SlotAnimationContext& context) const {
  const SlotFlowProfilesSettings& flow = m_Presentation->flow;
  if (context.autoSpin) {
    return !flow.SkipWinPhaseForAutoSpin || IsHighWin(m_Presentation->Spin().WinType());
  }
  const ConditionSettings* condition = flow.ShowAllWinLinesInProcessWinCondition.GetSettings();
  return condition && condition->Evaluate(context);
}

}  // namespace velmora
