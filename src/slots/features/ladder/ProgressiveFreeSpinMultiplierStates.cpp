#include "slots/features/ladder/ProgressiveFreeSpinMultiplierStates.h"

#include "framework/services/Locator.h"

namespace velmora {

void ProgressiveFreeSpinMultiplierGameStartState::Initialize(engine::Ref<ISlotContext> context) {
  FeatureGameState::Initialize(context);
  m_FeatureAnimationProvider = context->Services().Get<Animations>();
}

engine::Task<> ProgressiveFreeSpinMultiplierGameStartState::Play() {
  if (!m_FeatureAnimationProvider) return {};
  return Show([this] {
    return SlotState::Play(GetAnimation(*m_FeatureAnimationProvider))->WaitForComplete();
  });
}

}  // namespace velmora
