#include "slots/features/freespins/FreeSpinMultiplierFeatureAnimationProvider.h"

#include "framework/animation/ParallelAnimationCommand.h"
#include "framework/services/Locator.h"

namespace velmora {

ENGINE_DESCRIBE(FreeSpinMultiplierFeatureAnimationProvider) {}

void FreeSpinMultiplierFeatureAnimationProvider::Initialize(engine::Ref<ISlotContext> context) {
  m_SlotAnimations = context->Services().Get<SimpleSlotAnimationsProvider>();
  m_HighWins = context->Services().Get<SimpleSlotHighWinAnimationProvider>();
  m_WinState = context->Services().Get<WinStateSimpleSlotAnimationProvider>();
  m_SlotContext = std::move(context);
}

FreeSpinMultiplierFeatureAnimationProvider::Command
FreeSpinMultiplierFeatureAnimationProvider::GetWinAnimation() {
  const SlotAnimationContext context =
      m_SlotAnimations->GetAnimationContext(SlotAnimationPhase::Evaluation);
  const SlotWinType winType = m_SlotContext->CurrentSpin()->WinType();
  return m_WinState->ConstructWinCommand(
      context, {.PreWinAnimationCommand =
                    Together({m_SlotAnimations->GetWinPrepareAnimationCommand(context, winType),
                              GetHighWinBarCommand()})});
}

FreeSpinMultiplierFeatureAnimationProvider::Command
FreeSpinMultiplierFeatureAnimationProvider::GetHighWinBarCommand() const {
  if (!m_HighWins->IsHighWin()) return AnimationCommand::Empty();
  const ISpinData& spin = *m_SlotContext->CurrentSpin();
  return m_HighWins->GetHighWinBottomBarCommand(spin.WinType(), spin.Win());
}

}  // namespace velmora
