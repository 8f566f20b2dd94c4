/*
 * Turns over the symbols of one reel: waits for its turn, plays the old symbols out together,
 * exchanges the widgets and reveals the new ones one after another. Delays and the playing out go
 * through Skippable, so that ForceComplete can cut them short; of the reveals only the delays do.
 */
#include "slots/features/flip/MarivelleFeatureSymbolFlipCommand.h"

#include "framework/animation/DelayAnimationCommand.h"
#include "framework/animation/ParallelAnimationCommand.h"
#include "framework/animation/RunningAnimation.h"
#include "framework/animation/SequenceAnimationCommand.h"
#include "slots/reels/ReelSpinAnimator.h"

namespace velmora {

using engine::Make;
using Command = std::shared_ptr<AnimationCommand>;

MarivelleFeatureSymbolFlipCommand::MarivelleFeatureSymbolFlipCommand(
    int reelIndex, engine::Ref<ReelSpinAnimator> reel, const SlotAnimationContext& context,
    double revealDelay, double startDelay)
    : m_ReelIndex(reelIndex),
      m_Reel(std::move(reel)),
      m_SlotAnimationContext(context),
      m_RevealSymbolDelay(revealDelay),
      m_CylinderStartDelay(startDelay) {}

engine::Task<> MarivelleFeatureSymbolFlipCommand::PlayInternal() {
  co_await Skippable(Make<DelayAnimationCommand>(m_CylinderStartDelay))->PlayAsync();
  // The reel may be gone after a wait, so it is tested again before each further use.
  if (!m_Reel) co_return;
  co_await Skippable(Together(GetSymbolAnimations(SpinPhase::Start)))->PlayAsync();
  if (!m_Reel) co_return;
  // Belongs between the two phases: the old symbols are out of sight and the reveals must be made
  // from the new widgets.
  PutNewSymbols();
  AnimationCommands reveals;
  double delay = 0;
  for (const Command& reveal : GetSymbolAnimations(SpinPhase::End)) {
    reveals.push_back(InTurn({Skippable(Make<DelayAnimationCommand>(delay)), reveal}));
    // Grows by one step for each reveal: at 0.3 seconds they begin after 0, 0.3 and 0.6.
    delay += m_RevealSymbolDelay;
  }
  co_await Together(std::move(reveals))->PlayAsync();
}

void MarivelleFeatureSymbolFlipCommand::PutNewSymbols() {
  for (int row = 0; const ReelSymbol& symbol : m_Reel->GetCylinder().GetSymbols()) {
    const auto widget = m_Reel->GetCells().ReplaceSymbolWidget(row, symbol.index, symbol.data);
    if (widget) {
      // It comes as hidden as the one before it.
      const Command hide = GetSymbolAnimation(*widget, row, SpinPhase::Start);
      // Completed before it is played, so that the new symbol doesn't visibly play its way out.
      hide->ForceComplete();
      RunningAnimation::Play(hide);
    }
    // Counts rows without a new widget too, to keep in step with the cylinder's symbols.
    ++row;
  }
}

AnimationCommands MarivelleFeatureSymbolFlipCommand::GetSymbolAnimations(SpinPhase phase) const {
  AnimationCommands animations;
  const CylinderCellsController& cells = m_Reel->GetCells();
  // Runs from the highest row down, which sets the order of the reveals. A row without a widget is
  // left out and costs no delay.
  for (int row = cells.GetInnerCellCount() - 1; row >= 0; --row) {
    const auto symbol = cells.GetSymbolWidget(row);
    if (symbol) animations.push_back(GetSymbolAnimation(*symbol, row, phase));
  }
  return animations;
}

Command MarivelleFeatureSymbolFlipCommand::GetSymbolAnimation(SymbolWidget& symbol, int row,
                                                              SpinPhase phase) const {
  SymbolSlotAnimationContext context(m_SlotAnimationContext, {m_ReelIndex, row}, nullptr, nullptr,
                                     false, phase);
  context.isVisible = true;
  return symbol.GetAnimationTask(context);
}

Command MarivelleFeatureSymbolFlipCommand::Skippable(Command command) {
  // ForceComplete reaches only commands already in the list. One made after the skip is completed
  // here, or the rest would still play at full length.
  if (m_Cancellation) command->ForceComplete();
  m_Skippable.push_back(command);
  return command;
}

void MarivelleFeatureSymbolFlipCommand::ForceComplete() {
  AnimationCommand::ForceComplete();
  for (const Command& command : m_Skippable) command->ForceComplete();
}

}  // namespace velmora
