/*
 * Builds the spin animation of reels that stand still: one flip command for each reel, all started
 * together, each with its own delay before it begins.
 */
#include "slots/features/flip/MarivelleFeatureGameAnimationProvider.h"

#include "framework/animation/ParallelAnimationCommand.h"
#include "framework/services/Locator.h"
#include "slots/features/flip/MarivelleFeatureSymbolFlipCommand.h"
#include "slots/reels/SimpleSlotWidget.h"

namespace velmora {

ENGINE_DESCRIBE(MarivelleFeatureGameAnimationProvider) {
  FreeSpinMultiplierFeatureAnimationProvider::DescribeTo(fields);
  fields.Add("OneSymbolFlipTime1x", m_OneSymbolFlipTime1x);
  fields.Add("FeatureParalelCylinderWaveSymbolsFlip", m_FeatureParalelCylinderWaveSymbolsFlip);
}

void MarivelleFeatureGameAnimationProvider::Initialize(engine::Ref<ISlotContext> context) {
  m_Slot = context->Services().Get<SimpleSlotWidget>();
  // Comes last, as the context is moved away here.
  FreeSpinMultiplierFeatureAnimationProvider::Initialize(std::move(context));
}

std::shared_ptr<AnimationCommand> MarivelleFeatureGameAnimationProvider::GetSpinAnimation() {
  const SlotAnimationContext context =
      m_SlotAnimations->GetAnimationContext(SlotAnimationPhase::Spin);
  m_SlotAnimations->Reset();
  // At speed 2, 0.3 seconds become 0.15.
  const double flipTime = double(m_OneSymbolFlipTime1x) / context.speedMultiplier;
  double startDelay = 0;
  AnimationCommands flips;
  for (int i = 0; const auto& reel : m_Slot->GetReels()) {
    flips.push_back(
        engine::Make<MarivelleFeatureSymbolFlipCommand>(i++, reel, context, flipTime, startDelay));
    const int symbols = reel->GetCells().GetInnerCellCount();
    // With three symbols a reel and 0.3 seconds a flip, the wave starts the reels at 0, 0.3 and
    // 0.6; otherwise each waits for the full reel before it, at 0, 0.9 and 1.8.
    startDelay += m_FeatureParalelCylinderWaveSymbolsFlip ? flipTime : flipTime * symbols;
  }
  return Together(std::move(flips));
}

}  // namespace velmora
